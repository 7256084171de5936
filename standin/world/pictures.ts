/**
 * Draws simple pictures as SVG text and hands them out in a map from file name to markup. Each
 * drawing helper fills a template with colours and words and passes it to `svg`, which gives the
 * viewBox the same size as the picture. Arguments go into the markup as they stand, so they must
 * already be valid there. The strip and the scenes are built on loading, so the helpers they call
 * have to be declared above them.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`

/**
 * A greater `height` stretches only the background: the words keep their places, and the lower
 * circle, which reaches down to 280, is cut off at 240 and at 276 alike. The gradient's id "g" is
 * also used by `scene`, which works while each picture is a document of its own.
 */
const banner = (from: string, to: string, title: string, text: string, height = 240) =>
  svg(
    690,
    height,
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="690" height="${height}" fill="url(#g)"/><circle cx="600" cy="60" r="130" fill="#fff" opacity=".12"/><circle cx="520" cy="210" r="70" fill="#fff" opacity=".1"/>
    <g fill="#fff" font-family="sans-serif"><text x="40" y="112" font-size="46" font-weight="700">${title}</text><text x="40" y="166" font-size="26" opacity=".9">${text}</text></g>`,
  )

const strip = svg(
  690,
  104,
  `<rect width="690" height="104" fill="#eaf1ff"/><circle cx="620" cy="52" r="34" fill="#2b6cff" opacity=".18"/>
  <text x="32" y="64" font-family="sans-serif" font-size="30" font-weight="700" fill="#2b6cff">理性购彩 量力而行</text>`,
)

/**
 * The place in this list gives the file its number, the first being "avatar-1.svg", so a new
 * colour belongs at the end.
 */
const COLOURS = ['#2b6cff', '#e5484d', '#12a594', '#f76b15', '#8e4ec6', '#3e63dd', '#d6409f', '#30a46c']

const avatar = (colour: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" fill="${colour}"/><circle cx="48" cy="38" r="17" fill="#fff"/><path d="M14 96a34 34 0 0 1 68 0z" fill="#fff"/>`,
  )

const store = (colour: string) =>
  svg(
    240,
    180,
    `<rect width="240" height="180" fill="#e8edf5"/><rect x="30" y="60" width="180" height="120" fill="#fff"/><path d="M20 60h200l-14-28H34z" fill="${colour}"/><rect x="50" y="88" width="70" height="56" fill="#cfe0ff"/><rect x="140" y="88" width="46" height="92" fill="${colour}" opacity=".75"/>`,
  )

/**
 * The group sets the white outline and no fill for whatever `content` holds, so shapes need only
 * their geometry.
 */
const scene = (from: string, to: string, content: string) =>
  svg(
    208,
    136,
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="208" height="136" fill="url(#g)"/><g fill="none" stroke="#fff" stroke-width="4" opacity=".85">${content}</g>`,
  )
/**
 * Each place closes the `cx` attribute itself and opens `cy`: '48" cy="50' becomes cx="48"
 * cy="50".
 */
const circles = (...places: string[]) => places.map(place => `<circle cx="${place}" r="17"/>`).join('')
/**
 * Numbered by their order, from "news-1.svg".
 */
const SCENES = [
  scene(
    '#2fbf86',
    '#0f7f7a',
    '<path d="M-9 22h226v92H-9zM104 22v92M-9 46h40v44H-9M217 46h-40v44h40"/><circle cx="104" cy="68" r="20"/>',
  ),
  scene(
    '#ff8a65',
    '#d92d45',
    circles('48" cy="50', '104" cy="50', '160" cy="50', '76" cy="92', '132" cy="92'),
  ),
  scene('#4fb0ff', '#3a5bd9', '<path d="M24 24v88h160M40 92l34-34 26 20 44-46 26 18"/>'),
  scene(
    '#f7b955',
    '#dd6a3c',
    '<circle cx="104" cy="68" r="44"/><path d="M60 68h88M104 24v88M72 38q30 30 0 60M136 38q-30 30 0 60"/>',
  ),
]

const pay = (colour: string, sign: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="24" fill="${colour}"/><text x="48" y="65" font-family="sans-serif" font-size="48" font-weight="700" text-anchor="middle" fill="#fff">${sign}</text>`,
  )
/**
 * The key becomes part of the file name, as in "pay-card.svg"; the pair is the background and the
 * sign on it.
 */
const PAY = {
  balance: ['#f76b15', '¥'],
  weixin: ['#30a46c', '微'],
  alipay: ['#2b6cff', '支'],
  card: ['#3e63dd', '卡'],
}

/** Every picture that the servers hold, by the path after "/pictures/". */
export const pictures = () =>
  new Map([
    ['strip.svg', strip],
    ['banner-1.svg', banner('#2b6cff', '#6a5cff', '足球之夜', '今晚的焦点比赛')],
    ['banner-2.svg', banner('#e5484d', '#f76b15', '双色球派奖', '每期加奖进行中')],
    ['banner-3.svg', banner('#12a594', '#2b6cff', '身边的彩店', '找到离你最近的一家')],
    ['goods-tuscal.svg', banner('#2b6cff', '#12a594', 'Tuscal', '绝胜三胆 每日更新', 276)],
    ['goods-pelvoss.svg', banner('#8e4ec6', '#3e63dd', 'Pelvoss', '99家赔率 离散预测', 276)],
    ...['#e5484d', '#2b6cff', '#12a594'].map((colour, i) => [`store-${i + 1}.svg`, store(colour)] as const),
    ...SCENES.map((picture, i) => [`news-${i + 1}.svg`, picture] as const),
    ...Object.entries(PAY).map(
      ([way, [colour = '', sign = '']]) => [`pay-${way}.svg`, pay(colour, sign)] as const,
    ),
    ...COLOURS.map((colour, i) => [`avatar-${i + 1}.svg`, avatar(colour)] as const),
  ])
