import { getAnnouncement } from './api'
import { articlePage } from './ArticlePage'

/** An announcement of the maker, and whatever was added to it. */
export default articlePage('AnnouncementDetailsController', 'info_announcementdetails', getAnnouncement)
