/*
 * Joins one offer for `eleven` with a confirm page, a `QuickSale` and a view of its own, and
 * publishes the result as a page.
 */
import { publishPage } from '@/shell/Page'
import confirm from './confirm/GDSYYconfirmpage'
import { eleven } from './eleven'
import GDSYYPageView from './GDSYYPage.vue'
import { NumberPage } from './NumberPage'
import { defineOffer, help, records } from './offer'
import { QuickSale } from './QuickSale'

const offer = defineOffer({
  lottery: eleven,
  // Just the play is named, without the lottery.
  title: play => play.name,
  menu: [records(eleven), help(eleven)],
})

const page: NumberPage = new NumberPage('home_gdsyypage', confirm, [offer], QuickSale)
export default publishPage('GDSYYPageController', page, GDSYYPageView)
