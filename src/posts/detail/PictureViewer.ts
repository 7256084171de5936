/*
 * Shows pictures that the caller hands over, starting at a given one, and offers to save one
 * through the native side. It requests nothing from the servers itself.
 */
import { tip } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { Page, publishPage } from '@/shell/pages/Page'
import { showButtomPopPanel } from '@/shell/native/sheets'
import PictureViewerView from './PictureViewer.vue'

/** Pictures side by side over the whole screen. */
export class PictureViewer extends Page {
  readonly pageId = 'forum_picviews'
  override readonly visit = 'tiezitupian'
  pictures: readonly string[] = []
  /** The one that is seen first. */
  first = 0

  setData(pictures: readonly string[], first = 0) {
    this.pictures = pictures
    this.first = first
    this.show()
  }

  async offerToSave(picture: string) {
    const isWanted = await showButtomPopPanel([{ itemId: 'save', text: '保存' }])
    // The hint to save in the mobile client comes only when saving was chosen and downloadPic
    // returned something falsy.
    if (isWanted && !native.downloadPic(picture)) tip('请在手机客户端中保存图片')
  }
}

export default publishPage('PicViewsController', new PictureViewer(), PictureViewerView)
