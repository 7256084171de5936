import { createApp } from 'vue'
// What the native shell may call at any moment, and what lets a guest in.
import '@/account/entry/gate'
import '@/account/settings/lock'
import '@/products/links'
import '@/scores/guest'
import '@/shell/native/push'
import App from '@/shell/pages/App.vue'
import { hasShell } from '@/shell/native/native'
import { checkBack } from '@/shell/pages/navigator'
import { startRouter } from '@/shell/pages/router'
import { routes } from './routes'
import { start } from './start'
import './ui/theme.css'

createApp(App).mount('#app')
document.addEventListener('backbutton', checkBack)
await start()
startRouter(routes)
if (hasShell()) void import('@/shell/native/aliases')
