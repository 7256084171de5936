/*
 * Checks what `readPost` makes of a raw item: whether the subject and author come from the item
 * itself or from the entity it carries, whose portrait is used, and whether an answer is drawn as
 * text or markup.
 */
import { expect, test } from 'vitest'
import { relationTo } from '@/readers/relations'
import { readPost } from './post'

const entity = {
  id: '5',
  type: 'Info_News',
  owner_id: 8,
  owner_name: '八',
  is_like: 1,
  user_relation: 2,
  data: [],
}
/**
 * Likes and relations differ from those of the entity, so a mix-up of the two shows.
 */
const item = { feed_id: 1, user_id: 7, user_name: '七', is_like: 0, user_relation: 1 }

// The entity counts only when it stands alone; with a post beside it, or as an empty list, the
// item's own id and author are taken.
test.each([
  ['words alone', { weibo_display: 'Y' }, '1', 'weibo', '七', 'follows', false],
  ['something shared', { entity_display: 'Y', entity }, '5', 'news', '八', 'mutual', true],
  ['a relay', { weibo_display: 'Y', entity_display: 'Y', entity }, '1', 'weibo', '七', 'follows', false],
  ['what the servers keep back', { entity_display: 'Y', entity: [] }, '1', 'weibo', '七', 'follows', false],
] as const)('What is liked, and who stands above it: %s', (_name, more, ...told) => {
  const { subject, author, isLiked } = readPost({ ...item, ...more })!
  expect([subject.id, subject.kind, author.name, relationTo(author.id), isLiked]).toEqual(told)
})

// The owner's id is 8, so only the item of user 8 may lend its picture.
test.each([
  ['his own', 8, 'me.png'],
  ['somebody else’s', 7, ''],
])('Whoever shares %s article lends it his portrait only if it shows its owner', (_, user_id, picture) => {
  const post = readPost({ ...item, user_id, user_img: 'me.png', entity_display: 'Y', entity })
  expect(post?.author).toMatchObject({ name: '八', picture })
})

test.each([
  ['words', { title: '主队', content: '<p>主队</p>' }, '主队', ''],
  ['markup alone', { content: '<p>主队</p>' }, '', '<p>主队</p>'],
])('A plain answer that comes as %s is drawn', (_, more, text, markup) => {
  const words = { weibo_display: 'Y', weibo_type: 2, ...more }
  expect(readPost({ ...item, ...words })?.words).toMatchObject({ text, markup })
})

// Without an id there is nothing to show, hence the `!` and `?.` above.
test('An answer without a record is none', () => {
  expect(readPost({})).toBeUndefined()
})
