/*
 * Hands publishPage a football AllOptions page together with the view that draws it.
 */
import { AllOptions } from '../page/AllOptions'
import { publishPage } from '@/shell/Page'
import SoccerMixOptionsView from './SoccerMixOptions.vue'

export default publishPage(
  'SoccerMixOptionsController',
  new AllOptions('home_soccermixoptions', 'football', 'jczqhhggtouzhu'),
  SoccerMixOptionsView,
)
