/** How each cut of hair lies over a face. */
export const HAIR = {
  short:
    'M11.8 18c-.8-9 3.4-12 8.2-12s9 3 8.2 12c-1-4-2-6-3.4-6.800c-3 1.4-7 1.2-9.4.4c-1.8 1-2.8 3-3.6 6.400z',
  parted:
    'M11.6 18.500c-1-9.5 3.8-12.8 8.8-12.500s8.6 4 7.8 12.500c-1.2-4.5-4-7.3-10-8.500c-1.4 3.5-4.4 4.5-6.6 8.500z',
  long: 'M11.8 19c-1-9 3.2-12.6 8.2-12.600s9.2 3.6 8.2 12.600c-1.6-5-5-7-8.2-9c-3.2 2-6.6 4-8.2 9z',
  thin: 'M12.3 17.500c-.8-5 .4-8 2.4-9.500c-.8 2-1.2 4.5-2.4 9.500zM27.7 17.500c.8-5-.4-8-2.4-9.500c.8 2 1.2 4.5 2.4 9.500z',
} as const

interface Portrait {
  readonly hair: keyof typeof HAIR
  readonly hairColour: string
  readonly skin: string
  readonly shirt: string
  readonly ground: string
  readonly hasGlasses: boolean
}

/**
 * Hair colours are chosen row by row in the table of faces; skins, shirts and grounds follow from
 * a row's position.
 */
const BLACK = '#2b2f36'
const BROWN = '#5a4032'
const GREY = '#9aa1ab'
/**
 * The 3 here and the 5 of the next two lists are written out again where the map is built, so a
 * longer list needs its divisor changed too, or the added colours stay unused.
 */
const SKINS = ['#f6d7bd', '#eec6a4', '#e3b48d'] as const
const SHIRTS = ['#3d74c9', '#b5483f', '#2f7d5b', '#7a5ab5', '#b0752c'] as const
const GROUNDS = ['#e3eefc', '#fdeceb', '#e6f4ec', '#f0eafb', '#fbf1de'] as const

/**
 * The order matters: a row put in the middle shifts the colours of all rows after it, so new faces
 * belong at the end. Row 101 is at index 10 and gets skin 10 % 3 = 1, shirt 10 % 5 = 0 and ground
 * 12 % 5 = 2. Skin and shirt repeat as a pair after 15 rows.
 */
const faces: readonly (readonly [
  file: string,
  hair: Portrait['hair'],
  colour: string,
  glasses?: 'glasses',
])[] = [
  ['1', 'short', BLACK],
  ['2', 'parted', BLACK, 'glasses'],
  ['3', 'long', BROWN],
  ['4', 'thin', GREY, 'glasses'],
  ['5', 'short', GREY],
  ['6', 'long', BLACK, 'glasses'],
  ['7', 'parted', BROWN],
  ['8', 'short', BROWN, 'glasses'],
  ['9', 'thin', BLACK],
  ['10', 'long', BLACK],
  ['101', 'parted', GREY],
  ['102', 'short', BLACK, 'glasses'],
  ['103', 'long', BROWN, 'glasses'],
  ['104', 'parted', BLACK],
]

/** The experts' pictures, by the names that the servers know them by. */
export const portraits = new Map(
  faces.map(([file, hair, hairColour, glasses], at): [string, Portrait] => [
    `${file}.png`,
    {
      hair,
      hairColour,
      skin: SKINS[at % 3] ?? SKINS[0],
      shirt: SHIRTS[at % 5] ?? SHIRTS[0],
      ground: GROUNDS[(at + 2) % 5] ?? GROUNDS[0],
      hasGlasses: glasses !== undefined,
    },
  ]),
)
