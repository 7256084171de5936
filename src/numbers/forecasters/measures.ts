/*
 * Lists, for both drum lotteries, the measures that forecasters can be ranked by, each list led by
 * the same prize measure.
 */
import type { Drums } from '@/lotteries/lotteries'

/** What forecasters can be ranked by: its code, its name, and what their record counts. */
export interface Measure {
  readonly code: string
  readonly name: string
  readonly record: string
}
const by = (code: string, name: string, record = '命中期数'): Measure => ({ code, name, record })

/**
 * `Ranking` starts on this code and goes back to it on reset, whatever the lottery, so it has to
 * stay in both lists below.
 */
export const PRIZES = 'prize_rank'
const prizes = by(PRIZES, '中奖排名', '近10期中奖')

export const measures: Readonly<Record<Drums, readonly Measure[]>> = {
  SSQ: [
    prizes,
    by('hong20', '红20码排名', '中4红期数'),
    by('hongsha1', '杀一红排名'),
    by('hongsha2', '杀两红排名'),
    by('hongsha3', '杀三红排名'),
    by('lan8', '8码围蓝排名'),
    by('lansha1', '杀一蓝排名'),
    by('lansha2', '杀两蓝排名'),
  ],
  SuperLotto: [
    prizes,
    by('qian21', '前区21码排名', '前区中3期数'),
    by('qiansha1', '前区杀一排名'),
    by('qiansha2', '前区杀二排名'),
    by('qiansha3', '前区杀三排名'),
    by('hou6', '后区6码排名'),
    by('housha1', '后区杀一排名'),
    by('housha2', '后区杀二排名'),
  ],
}
