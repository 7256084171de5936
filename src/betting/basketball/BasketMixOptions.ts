/*
 * Publishes a basketball options page, joining its Vue view to an `AllOptions` controller.
 */
import { AllOptions } from '../page/AllOptions'
import { publishPage } from '@/shell/Page'
import BasketMixOptionsView from './BasketMixOptions.vue'

export default publishPage(
  'BasketMixOptionsController',
  new AllOptions('home_basketmixoptions', 'basketball', 'jclqhhggtouzhu'),
  BasketMixOptionsView,
)
