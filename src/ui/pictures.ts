const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='

/** A picture that doesn't come leaves its place in the ground's colour, not the browser's broken mark. */
export const hideBrokenPictures = (root: Document) =>
  root.addEventListener(
    'error',
    ({ target }) => {
      if (!(target instanceof HTMLImageElement) || target.src === NOTHING) return
      target.removeAttribute('srcset')
      target.src = NOTHING
    },
    true,
  )
