/*
 * Publishes a basketball options page whose `AllOptions` controller is made once, at import.
 */
import { AllOptions } from '../rows/AllOptions'
import { publishPage } from '@/shell/pages/Page'
import BasketballOptionsView from './BasketballOptions.vue'

export default publishPage(
  'BasketMixOptionsController',
  new AllOptions('home_basketmixoptions', 'basketball', 'jclqhhggtouzhu'),
  BasketballOptionsView,
)
