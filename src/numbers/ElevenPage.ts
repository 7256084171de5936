/*
 * Sells `eleven` through a `QuickSale` and with a view of its own, while the page logic is that of
 * `NumberPage`.
 */
import { publishPage } from '@/shell/pages/Page'
import confirm from './confirm/ElevenConfirm'
import { eleven } from './eleven'
import ElevenPageView from './ElevenPage.vue'
import { NumberPage } from './NumberPage'
import { defineOffer, help, records } from './offer'
import { QuickSale } from './QuickSale'

const offer = defineOffer({
  lottery: eleven,
  // The name of the play always follows, so a change of play shows in the title.
  title: play => `${eleven.name} · ${play.name}`,
  menu: [records(eleven), help(eleven)],
  isQuick: true,
})

const page: NumberPage<QuickSale> = new NumberPage('home_gdsyypage', confirm, [offer], QuickSale)
export default publishPage('GDSYYPageController', page, ElevenPageView)
