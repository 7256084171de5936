import { createApp } from 'vue'
import Gallery from './Gallery.vue'
import '../theme.css'

createApp(Gallery).mount('#app')
