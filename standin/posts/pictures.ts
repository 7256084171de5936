/** What users photograph: drawn, since the stand-in has no camera. */
const photo = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`

/**
 * Gives one string of strokes standing for printed text, starting at `y` and going down by `step`.
 * The slip asks for 9 from 150 by 34, so the last lies at 150 + 8 * 34 = 422, above the square
 * that starts at 460.
 */
const lines = (count: number, x: number, y: number, step: number) =>
  Array.from({ length: count }, (_, i) => {
    // The remainder makes the lengths uneven but the same on each run: 150, 203, 166, 219 and so
    // on. They stay below 240, so strokes from x = 120 end before the paper does at 380.
    const width = 150 + ((i * 53) % 90)
    return `<path d="M${x} ${y + i * step}h${width}" stroke="#59606b" stroke-width="7" stroke-linecap="round" opacity=".7"/>`
  }).join('')

/** A slip from the store's printer on a table. */
const slip = (table: string, tilt: number) =>
  photo(
    480,
    600,
    `<rect width="480" height="600" fill="${table}"/><circle cx="420" cy="80" r="120" fill="#fff" opacity=".12"/>
    <g transform="rotate(${tilt} 240 300)"><rect x="98" y="58" width="290" height="500" rx="4" opacity=".18"/><rect x="90" y="50" width="290" height="500" rx="3" fill="#fdfcf8"/>
    <path d="M120 100h150" stroke="#c8322b" stroke-width="18"/>${lines(9, 120, 150, 34)}<rect x="120" y="460" width="60" height="60" fill="#333" opacity=".85"/><path d="M205 475h130M205 500h90" stroke="#59606b" stroke-width="7"/></g>`,
  )

/**
 * Later shapes cover earlier ones, so the sky comes first and the faint beams last. `url(#s)`
 * finds the gradient by its id within this drawing; `x2="0" y2="1"` turns it from sideways to
 * downwards. The pitch runs from -30 to 830 at the bottom, and the viewBox cuts what sticks out.
 */
const stadium = photo(
  800,
  450,
  `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="#101a3a"/><stop offset="1" stop-color="#3f5aa8"/></linearGradient></defs>
  <rect width="800" height="450" fill="url(#s)"/><path d="M0 190q400-80 800 0v90H0z" fill="#26345f"/><path d="M0 210q400-70 800 0" stroke="#8fa3dd" stroke-width="10" stroke-dasharray="3 9" fill="none"/>
  <path d="M60 260h680l90 190H-30z" fill="#2f9e5b"/><path d="M400 260v190M170 260L110 450M630 260l60 190" stroke="#fff" stroke-width="4" opacity=".7"/><ellipse cx="400" cy="345" rx="90" ry="32" fill="none" stroke="#fff" stroke-width="4" opacity=".7"/>
  <g fill="#fff"><circle cx="90" cy="70" r="16"/><circle cx="130" cy="60" r="16"/><circle cx="670" cy="60" r="16"/><circle cx="710" cy="70" r="16"/></g><path d="M110 65L0 300M110 65l260 250M690 65l110 235M690 65L430 315" stroke="#fff" stroke-width="30" opacity=".05"/>`,
)

/**
 * The score has to follow the green screen and its dark label, or they would hide it. The glass
 * ends at 430, just where the table begins, so moving one means moving the other.
 */
const sofa = photo(
  600,
  600,
  `<rect width="600" height="600" fill="#3b2f2a"/><rect x="90" y="90" width="420" height="250" rx="8" fill="#0d1117"/><rect x="104" y="104" width="392" height="222" fill="#2f9e5b"/>
  <path d="M300 104v222" stroke="#fff" stroke-width="3" opacity=".7"/><circle cx="300" cy="215" r="40" fill="none" stroke="#fff" stroke-width="3" opacity=".7"/><rect x="116" y="114" width="120" height="24" rx="3" fill="#111" opacity=".8"/><text x="126" y="132" font-family="sans-serif" font-size="17" fill="#fff">主 2 : 1 客</text>
  <rect y="430" width="600" height="170" fill="#5b463c"/><path d="M150 430v-52h58v52z" fill="#e8a33d"/><rect x="150" y="368" width="58" height="14" rx="7" fill="#fff"/><ellipse cx="400" cy="450" rx="96" ry="22" fill="#e9e2d8"/><path d="M335 444q20-32 46-8 30-30 54 6" fill="#c97b3a"/>`,
)

/**
 * The circles repeat three corners of the red line, (140,300), (300,190) and (470,120), so a
 * change to the line needs the same change there. A smaller y is higher up.
 */
const chart = photo(
  640,
  480,
  `<rect width="640" height="480" fill="#f7f4ec"/><path d="M0 60h640M0 120h640M0 180h640M0 240h640M0 300h640M0 360h640M0 420h640" stroke="#d7cfbd" stroke-width="2"/>
  <path d="M50 380L140 300 210 330 300 190 390 240 470 120 580 150" fill="none" stroke="#d93f39" stroke-width="7"/><g fill="#d93f39"><circle cx="140" cy="300" r="13"/><circle cx="300" cy="190" r="13"/><circle cx="470" cy="120" r="13"/></g>
  <path d="M420 430l150-60" stroke="#30508a" stroke-width="14" stroke-linecap="round"/><text x="60" y="90" font-family="sans-serif" font-size="30" fill="#30508a">重号 · 间隔 · 012 路</text>`,
)

/**
 * The keys are bare names without a slash, which `addressOf` turns into addresses: `sofa.svg`
 * becomes `/pictures/sofa.svg?v=1`.
 */
export const photos = new Map([
  ['slip-1.svg', slip('#9a7b5f', -4)],
  ['slip-2.svg', slip('#5f7d8c', 3)],
  ['slip-3.svg', slip('#7d8a5f', -2)],
  ['stadium.svg', stadium],
  ['sofa.svg', sofa],
  ['chart.svg', chart],
])

/** Addresses of pictures always have a query, to which the app adds the size it wants. */
export const addressOf = (picture: string) => `/pictures/${picture}?v=1`
