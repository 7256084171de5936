import { Controller } from '@/shell/Controller'
import { Loader } from '@/shell/Loader'

/**
 * What one tab shows of a match. It belongs to that match alone, so an answer that comes when another one is
 * shown finds nobody who would draw it.
 */
export abstract class MatchTab extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  private hasBegun = false

  /** Loads all that the tab shows first. Pulled down, the list itself shows that it waits. */
  abstract load(isPulled?: boolean): Promise<unknown>

  /** Whose waiting the line under the tabs shows. */
  get loads(): readonly Loader[] {
    return [this.loader]
  }

  /** There is something to show. */
  get hasContent() {
    return this.loader.hasLoaded
  }

  /** The page is in front again, with this tab. */
  comeBack() {}

  /** The user has come to the tab. */
  enter() {
    if (this.hasBegun) return
    this.hasBegun = true
    void this.load()
  }
}

export const busy = (isPulled = false) => ({ busy: isPulled ? 'none' : 'bar' }) as const
