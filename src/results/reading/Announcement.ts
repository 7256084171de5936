import { getAnnouncement } from '../api'
import { articlePage } from './ArticlePage'

/** An announcement of the maker, and whatever was added to it. */
export default articlePage('AnnouncementDetailsController', {
  pageId: 'info_announcementdetails',
  fetch: getAnnouncement,
  articles: ({ lists }) =>
    lists.map(({ subject, dateline, message }) => ({ title: subject, date: dateline, body: message })),
})
