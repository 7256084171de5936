/*
 * Joins a DetailsPage for fendri, which shows one match, to its view and publishes them.
 */
import { publishPage } from '@/shell/pages/Page'
import { fendri } from './fendri'
import { DetailsPage } from './DetailsPage'
import DetailsPageView from './DetailsPage.vue'

export default publishPage(
  'FndDetailMainController',
  new DetailsPage('fendri_fnddetailmain', fendri),
  DetailsPageView,
)
