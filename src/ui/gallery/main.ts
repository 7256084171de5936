/*
 * Listens for broken pictures before the gallery mounts, so early failures are caught too.
 */
import { createApp } from 'vue'
import Gallery from './Gallery.vue'
import { hideBrokenPictures } from '../pictures'
import '../theme.css'

hideBrokenPictures(document)
createApp(Gallery).mount('#app')
