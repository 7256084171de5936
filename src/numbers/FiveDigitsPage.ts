/*
 * Sells `p5` on the common number page and view, with one offer, its own confirm page and a
 * `Sale`.
 */
import { publishPage } from '@/shell/pages/Page'
import confirm from './confirm/FiveDigitsConfirm'
import { p5 } from './digits'
import { NumberPage } from './NumberPage'
import NumberPageView from './NumberPage.vue'
import { defineOffer, usualMenu } from './offer'
import { Sale } from './Sale'

const offer = defineOffer({
  lottery: p5,
  // The play is ignored: the title is the same for whatever is passed.
  title: () => p5.name,
  menu: usualMenu(p5),
  hasChart: true,
  labels: { draws: '下拉箭头查看往期开奖结果', next: '点击下一步', trend: '点击走势图' },
  drawsView: 'p5chart',
})

const page: NumberPage = new NumberPage('home_p5page', confirm, [offer], Sale)
export default publishPage('P5PageController', page, NumberPageView)
