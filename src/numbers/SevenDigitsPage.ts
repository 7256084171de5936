/*
 * Builds the one page that sells `p7`, with its own ticket page and the plain `Sale`, and
 * publishes it when the module is first imported.
 */
import { publishPage } from '@/shell/pages/Page'
import confirm from './confirm/SevenDigitsConfirm'
import { p7 } from './digits'
import { NumberPage } from './NumberPage'
import NumberPageView from './NumberPage.vue'
import { defineOffer, usualLabels, usualMenu } from './offer'
import { Sale } from './Sale'

const offer = defineOffer({
  lottery: p7,
  title: () => p7.name,
  menu: usualMenu(p7),
  hasChart: true,
  labels: usualLabels,
  drawsView: 'p7chart',
})

/**
 * With a single offer, `sell` never finds another to switch to.
 */
const page: NumberPage = new NumberPage('home_p7page', confirm, [offer], Sale)
export default publishPage('P7PageController', page, NumberPageView)
