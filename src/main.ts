import { createApp } from 'vue'
// What the native shell may call at any moment, and what lets a guest in.
import './account/gate'
import './account/lock'
import '@/products/links'
import '@/scores/guest'
import './shell/push'
import App from './shell/App.vue'
import { hasShell } from './shell/native'
import { checkBack } from './shell/navigator'
import { startRouter } from './shell/router'
import { routes } from './routes'
import { start } from './start'
import './ui/theme.css'

createApp(App).mount('#app')
document.addEventListener('backbutton', checkBack)
await start()
startRouter(routes)
if (hasShell()) void import('./shell/aliases')
