import { createApp } from 'vue'
import App from './shell/App.vue'
import { checkBack } from './shell/navigator'
import { startRouter } from './shell/router'
import { routes } from './routes'
import { start } from './start'
import './ui/theme.css'

createApp(App).mount('#app')
document.addEventListener('backbutton', checkBack)
void start().then(() => startRouter(routes))
