/*
 * Supplies sample tickets of lotteries that are not on sale, and turns such tickets back into
 * records. One table feeds the samples and the check for a foreign code. A sample carries its
 * whole record as JSON in its picks, so reading it back takes no rules of the lottery, just the
 * shape used in the table.
 */
import type { TicketRecord } from './told'
import type { Ticket } from '../world/tickets'

/** Lotteries that this app doesn't sell, though it shows their tickets. Their picks are kept as the record tells them. */
type Told = Pick<TicketRecord, 'wagerType' | 'wager' | 'result'> & { name: string; subType?: string }

const dice = ['2', '3', '4']
/**
 * A wager nests line, zone and number. In '02$04' the number before the $ is a banker, so the
 * second line has 02 as banker and 04, 06, 08 and 11 beside it.
 */
const ELEVEN_FIVE: Told = {
  name: '11选5',
  wagerType: 'R5',
  wager: [[['01', '03', '05', '07', '09']], [['02$04', '06', '08', '11']]],
  result: [['03', '05', '07', '09', '01']],
}
/**
 * The types and the lines of the wager go together by position: the third, 'BT2', belongs to 2 and
 * 4. Keep both lists equally long.
 */
const QUICK3: Told = {
  name: '快3',
  wagerType: ['Sum', 'LT3', 'BT2', 'BT2', 'DX2', 'TX3'],
  wager: [[['9', '10']], [[]], [['2', '4']], [['4', '2']], [['223']], [[]]],
  result: [dice],
}
const TIME = (wagerType: string, subType: string, ...wager: string[][]): Told => ({
  name: '时时彩',
  wagerType,
  subType,
  wager,
  result: ['5', '0', '2', '1', '2'],
})

/**
 * Pairs instead of an object, because a code may come more than once, as 'SSC' does.
 */
const told: readonly (readonly [lotteryType: string, Told])[] = [
  ['SYY', { ...ELEVEN_FIVE, name: '十一运夺金' }],
  ['XJSYY', ELEVEN_FIVE],
  ['TJSYY', { ...ELEVEN_FIVE, name: '开心11选5' }],
  [
    'KL10',
    {
      name: '快乐十分',
      wagerType: 'R3',
      wager: [[['01', '08', '20']], [['05', '11', '13']]],
      result: [['08', '05', '11', '02', '19', '07', '13', '16']],
    },
  ],
  ['JSK3', { ...QUICK3, name: '江苏快3' }],
  ['HBK3', { ...QUICK3, name: '湖北快3' }],
  ['NMK3', { ...QUICK3, name: '内蒙快3' }],
  ['GXK3', { ...QUICK3, name: '广西快3' }],
  ['SSC', TIME('STAR2R', '任选二', ['', '5', '', '', '3', ''], ['', '', '1', '2', '', ''])],
  ['SSC', TIME('STAR1R', '任选一', ['', '', '', '', '', '2'], ['', '9', '', '', '', ''])],
  ['SSC', TIME('STAR3C', '三星组选', ['2', '2', '1'], ['1', '2', '3'])],
  ['SSC', TIME('STAR5T', '五星通选', ['5', '0', '2', '9', '9'])],
  ['SSC', TIME('STAR3P', '三星直选', ['23', '1', '12'])],
  ['SSC', TIME('STAR5P', '五星直选', ['5', '01', '2', '1', '2'])],
  [
    'SportteryTopOne',
    {
      name: '猜冠军',
      wager: [
        { no: '01', teamName: '巴西', odds: '5.50' },
        { no: '04', teamName: '德国', odds: '7.00' },
        { no: '09', teamName: '西班牙', odds: '6.25' },
      ],
      result: '德国',
    },
  ],
]

/** They are no longer sold. */
export const FOREIGN_ENDED = new Date('2014-05-12T22:00:00+08:00')

/** Each of them as it was drawn, and once more before the draw. */
export const foreignSamples = told.flatMap(([lotteryType, record]) =>
  [record, { ...record, result: undefined }].map(record => ({
    lotteryType,
    lotteryNo: lotteryType === 'SportteryTopOne' ? '14-001' : '20140512036',
    picks: JSON.stringify(record),
  })),
)

export const isForeign = ({ lotteryType }: Pick<Ticket, 'lotteryType'>) =>
  told.some(([code]) => code === lotteryType)

export function foreignRecord({ picks }: Ticket): Partial<TicketRecord> {
  // JSON leaves out a result that is undefined, so a sample from before the draw has none here and
  // gets showTest 0 and no prize, while a drawn one gets 2 and '130.00'. The name is split off
  // because the record has it as LotteryTypeCN.
  const { name, ...record } = JSON.parse(picks) as Told
  return {
    ...record,
    LotteryTypeCN: name,
    showTest: record.result ? 2 : 0,
    prize: record.result ? '130.00' : '',
    PrizeTest: [],
  }
}
