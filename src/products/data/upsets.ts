/*
 * Reads the list of likely upsets and the past ones that came true. Both go through `upsetReader`
 * and differ only in a fixed note, so their cells keep the same layout.
 */
import { flag, list, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { first, index, matchCount, matchReader, percentText, type Cell, type Line } from './product'

/** A match with the option that may bring an upset, what it returns, and how much it is worth. */
type Upset = Wire<'return_rate' | 'lengmen_exponent' | 'is_lengyi' | 'is_jingxuan'> & {
  predict_option?: Many<Raw>
}

const upsetReader = (note?: string) =>
  matchReader((it: Upset): readonly Cell[] => {
    const share = percentText(it.return_rate, '')
    const isChoice = flag(it.is_jingxuan)
    // A missing rate leaves `share` empty and so adds no line, whereas a rate of 0 still shows
    // "回报0%". A hit with rate 0.85 gets two quiet lines, "回报85%" and "博冷成功".
    const notes = [share && `回报${share}`, note].flatMap((text): Line[] =>
      text ? [{ text, tone: 'quiet' }] : [],
    )
    // Either flag turns the index red, but only `is_jingxuan` adds the mark "精".
    return [
      { lines: [{ text: first(it.predict_option) || '--', tone: 'red' }, ...notes] },
      {
        lines: [{ text: index(it.lengmen_exponent), tone: isChoice || flag(it.is_lengyi) ? 'red' : 'ink' }],
        mark: isChoice ? '精' : undefined,
      },
    ]
  })
export const readUpset = upsetReader()
const readHit = upsetReader('博冷成功')

type Upsets = Many<WireOf<typeof readUpset>>
/**
 * `cold` holds the current matches and `replay` the past hits. Without a head the three figures
 * show "--".
 */
export const readUpsets = (info: {
  lottery_no?: Raw
  cold?: Upsets
  replay?: Upsets
  head?: Wire<'cold_avg' | 'lengyi_count' | 'jingxuan_count'>
}) => ({
  matches: list(info.cold, readUpset),
  hits: list(info.replay, readHit),
  issue: text(info.lottery_no),
  figures: [
    { title: '平均系数', value: text(info.head?.cold_avg) || '--', note: '冷门值博系数' },
    { title: '系数>4', value: matchCount(info.head?.lengyi_count), note: '冷意场次' },
    { title: '系数>5', value: matchCount(info.head?.jingxuan_count), note: '精选场次' },
  ],
})
