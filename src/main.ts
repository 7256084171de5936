import { createApp } from 'vue'
import App from './shell/App.vue'
import { MainController } from './shell/Main'
import { checkBack } from './shell/navigator'
import { startRouter } from './shell/router'
import { routes } from './routes'
import { tabs } from './tabs'
import './ui/theme.css'

createApp(App).mount('#app')
MainController.tabs = tabs
MainController.hidden = ['app_homelistfast']
void MainController.select('app_homelist')
document.addEventListener('backbutton', checkBack)
startRouter(routes)
