/** What the iOS shell takes for the brightness `level`, from 1 to 256. */
export const iosBrightness = (level: number) => (0.3 + (0.7 * level) / 255).toFixed(6)
