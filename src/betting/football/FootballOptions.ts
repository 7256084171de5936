/*
 * Publishes an AllOptions page set up for football, under the controller name
 * SoccerMixOptionsController.
 */
import { AllOptions } from '../rows/AllOptions'
import { publishPage } from '@/shell/pages/Page'
import FootballOptionsView from './FootballOptions.vue'

export default publishPage(
  'SoccerMixOptionsController',
  new AllOptions('home_soccermixoptions', 'football', 'jczqhhggtouzhu'),
  FootballOptionsView,
)
