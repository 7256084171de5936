/*
 * Builds and publishes the page that sells `superLotto` from a single offer, whose title follows
 * the play that is chosen.
 */
import { publishPage } from '@/shell/pages/Page'
import { superLotto } from './balls'
import confirm from './confirm/SuperLottoConfirm'
import { NumberPage } from './NumberPage'
import NumberPageView from './NumberPage.vue'
import { defineOffer, drumMenu, usualLabels } from './offer'
import { Sale } from './Sale'

const offer = defineOffer({
  lottery: superLotto,
  // Only the play with the code 'bile' adds its own name; in the others the lottery's name stands
  // alone.
  title: play => (play.code === 'bile' ? superLotto.name + play.name : superLotto.name),
  menu: drumMenu(superLotto, '后区杀号', '前区杀号'),
  hasForecasts: true,
  hasChart: true,
  labels: { ...usualLabels, play: '选择', recommend: '智能选择' },
  drawsView: 'superlottochart',
})

const page: NumberPage = new NumberPage('home_superlottopage', confirm, [offer], Sale)
export default publishPage('SuperLottoPageController', page, NumberPageView)
