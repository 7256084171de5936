import { grouped } from '@/rules/money'
import { isNine, levelOf, picksOf, type Wager } from '../wager'

const REGRETS = [
  '好遗憾！离大奖就差一点点',
  '可惜！差点就中奖了',
  '贵在坚持，没中奖就再来一次吧',
  '哎呀！一不小心错失了',
]
const regret = () => ({ text: REGRETS[Math.floor(Math.random() * REGRETS.length)] ?? '' })

interface Outcome {
  text: string
  /** Stands out behind the text. */
  value?: string
}

/** What a shared sports ticket has brought, or would bring by the newest odds. */
export function outcomeOf(ticket: Wager, returns = ''): Outcome {
  const times = (Number.parseFloat(returns) / 100 || 0).toFixed(2)
  if (ticket.state === 'lost' || !Number(times)) return regret()
  return { text: ticket.state === 'open' ? '最新回报' : '中奖', value: `${times}倍` }
}

// ---- tickets of the football pools ----

/** The name of a pools ticket: "- 任选9 12场转9 -". */
export function poolsTitle(ticket: Wager) {
  const { name, matches } = ticket
  const size = isNine(ticket) ? (matches > 9 ? `${matches}场转9` : '9场') : ''
  return `- ${name} ${size} -`
}

/** What became of a pools ticket or, until that is known, how it was picked. */
export function poolsOutcome(ticket: Wager): Outcome & { isWon?: boolean } {
  const { matches, hits, prize, state } = ticket
  if (state === 'open') return { text: picksOf(ticket).join(' ') }
  if (state === 'lost') return { text: `很遗憾！本单${matches}中${hits}，未能命中` }
  const name = isNine(ticket) ? '任九' : ''
  return { text: `本单命中${levelOf(ticket)}，${name}奖金${grouped(prize)}元`, isWon: true }
}
