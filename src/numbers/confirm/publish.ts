import { markRaw } from 'vue'
import { publishPage } from '@/shell/pages/Page'
import type { ListCheckout } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

/** Makes the confirm page of a lottery from what is particular to it. */
export const publishConfirmPage = (alias: string, pageId: string, checkout: ListCheckout): ConfirmPage =>
  publishPage(alias, new ConfirmPage(pageId, markRaw(checkout)), ConfirmPageView)
