/*
 * Joins a DetailsPage for korrin, which shows one match, to its view and publishes them.
 */
import { publishPage } from '@/shell/pages/Page'
import { korrin } from './korrin'
import { DetailsPage } from './DetailsPage'
import DetailsPageView from './DetailsPage.vue'

export default publishPage(
  'KrnDetailMainController',
  new DetailsPage('korrin_krndetailmain', korrin),
  DetailsPageView,
)
