/*
 * Sells two lotteries on one page, which therefore share its selection, its sale and its ticket.
 * Both offers come from the same function and differ in the lottery and the name of its forecasts.
 */
import type { ForecastCode } from '@/lotteries/lotteries'
import { publishPage } from '@/shell/pages/Page'
import confirm from './confirm/ThreeDigitsConfirm'
import { d3, p3 } from './digits'
import { NumberPage } from './NumberPage'
import NumberPageView from './NumberPage.vue'
import { defineOffer, usualMenu } from './offer'
import type { NumberLottery } from './play'
import { Sale } from './Sale'

/** Two lotteries that are played alike; whoever opens the page says which it is to sell. */
const offer = (lottery: NumberLottery<ForecastCode>, forecasts: string) =>
  defineOffer({
    lottery,
    title: play => `${lottery.name} · ${play.name}`,
    menu: usualMenu(lottery, forecasts).map(entry => ({ ...entry, label: `点击“${entry.text}”` })),
    hasChart: true,
    labels: {
      open: '',
      draws: '下拉箭头查看往期开奖结果',
      next: '点击“下一步”',
      trend: '点击“走势图”',
      play: '选择',
      banker: '双击号码设胆',
      menu: '点击“菜单”',
    },
    drawsView: 'p33dchart',
  })

/**
 * The order matters: `p3` is sold until `enter`, `addLine` or `editMyBet` names the other one. `as
 * const` keeps the tuple type, by which the constructor knows that there is a first offer.
 */
const offers = [offer(p3, '排列3预测'), offer(d3, '3D预测')] as const
const page: NumberPage = new NumberPage('home_p33dpage', confirm, offers, Sale)
export default publishPage('P33DPageController', page, NumberPageView)
