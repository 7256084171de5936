/** The colours of a league's zones, by the names that the servers give them. */
const colours: Readonly<Record<string, string>> = {
  jfbgred: '#e74c3c',
  jfbgblue: '#007bed',
  jfbggreen: '#61ed87',
  jfbgblack: '#707070',
  jfbggray: '#dddddd',
  jfbgyellow: '#fff522',
  jfbgorange: '#ffb917',
  jfbgviolet: '#a55eff',
  jfbgcyan: '#949bff',
  jfbggreen2: '#00c1a3',
  jfb2d: '#426de2',
}
export const zoneColour = (name: string) => colours[name]
