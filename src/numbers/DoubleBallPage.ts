/*
 * Sells `ssq` on the common number page: the offer describes the lottery, and the page joins it
 * with its confirm page and a `Sale`.
 */
import { publishPage } from '@/shell/pages/Page'
import { ssq } from './balls'
import confirm from './confirm/DoubleBallConfirm'
import { NumberPage } from './NumberPage'
import NumberPageView from './NumberPage.vue'
import { defineOffer, drumMenu, usualLabels } from './offer'
import { Sale } from './Sale'

const offer = defineOffer({
  lottery: ssq,
  // Only the play "bile" adds its own name to that of the lottery.
  title: play => (play.code === 'bile' ? ssq.name + play.name : ssq.name),
  menu: drumMenu(ssq, '蓝球杀号', '红球杀号', '篮球杀号'),
  hasForecasts: true,
  hasChart: true,
  labels: { ...usualLabels, play: '', recommend: '智能推荐' },
  drawsView: 'ssqchart',
})

const page: NumberPage = new NumberPage('home_ssqpage', confirm, [offer], Sale)
export default publishPage('SSQPageController', page, NumberPageView)
