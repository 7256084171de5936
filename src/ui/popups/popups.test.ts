/*
 * Mounts real sheets and follows them through the shared list of pop-ups and through the focus.
 * The list belongs to the module, so unmounting after each test is what empties it for the next.
 * It keeps the order of opening, and closing from one page skips what another page owns.
 */
import { afterEach, expect, test } from 'vitest'
import { createApp, defineComponent, h, nextTick, provide, reactive, type App } from 'vue'
import { closeTopPopup, popupOwner, popups } from './popups'
import Sheet from './Sheet.vue'

let app: App | undefined
afterEach(() => app?.unmount())

test('the topmost pop-up of a page closes first, and a page takes its own along', async () => {
  const shown = reactive({ first: false, second: false, other: true })
  const open = reactive({ one: true })
  const sheet = (name: keyof typeof shown) =>
    h(Sheet, { show: shown[name], 'onUpdate:show': (value: boolean) => (shown[name] = value) }, () => name)
  const One = defineComponent(() => {
    provide(popupOwner, 'one')
    return () => [sheet('first'), sheet('second')]
  })
  const Two = defineComponent(() => {
    provide(popupOwner, 'two')
    return () => sheet('other')
  })
  app = createApp(() => [open.one && h(One), h(Two)])
  app.mount(document.createElement('div'))

  // Opened in separate ticks and against the order of drawing, so that only the later opening can
  // put `first` on top.
  shown.second = true
  await nextTick()
  shown.first = true
  await nextTick()
  expect(closeTopPopup('one')).toBe(true)
  expect(shown).toEqual({ first: false, second: true, other: true })
  await nextTick()

  open.one = false
  await nextTick()
  // `shown.second` is still true, but unmounting its page took it off the list; what remains is
  // owned by "two".
  expect(closeTopPopup('one')).toBe(false)
  expect(popups).toHaveLength(1)
})

test('The focus goes back to where it was, unless a field has taken it as the sheet closed', async () => {
  document.body.innerHTML = '<button></button><input /><div></div>'
  const [button, field, root] = Array.from(document.body.children) as [HTMLElement, HTMLElement, HTMLElement]
  const shown = reactive({ sheet: false })
  app = createApp(() => h(Sheet, { show: shown.sheet }, () => 'sheet'))
  app.mount(root)
  const turn = async (isShown: boolean) => {
    shown.sheet = isShown
    await nextTick()
  }
  // The focus moves in a timeout after the next frame, so this waits the same way and 20 ms
  // longer.
  const drawn = () => new Promise(done => requestAnimationFrame(() => setTimeout(done, 20)))

  button.focus()
  for (const next of [button, field]) {
    await turn(true)
    await drawn()
    expect(document.activeElement?.getAttribute('role')).toBe('dialog')
    await turn(false)
    // The move back is already under way; it gives up when it finds the focus on the field.
    if (next === field) field.focus()
    await drawn()
    expect(document.activeElement).toBe(next)
  }
})
