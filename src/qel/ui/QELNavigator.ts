import { action, makeObservable, observable, observableShallow } from 'mobx'
import type { PageTransition } from './PageTransition'
import { dialogStack } from './QELDialog'
import type { ScreenName, ScreenResults, ScreenTable } from './ScreenTable'

interface Opening {
  readonly transition?: PageTransition
  readonly duration?: number
  /** See `lock`. */
  readonly locks?: boolean
}

/** The properties may be left out where a screen needs none. */
type Arguments<Name extends ScreenName> = object extends ScreenTable[Name]
  ? [props?: ScreenTable[Name], opening?: Opening]
  : [props: ScreenTable[Name], opening?: Opening]

/** A screen on the stack. */
export class Route {
  static count = 0
  readonly id = ++Route.count
  readonly name: ScreenName
  readonly props: object
  readonly opening: Opening
  closing = false
  /** Whether the user has entered something in it that is not saved. */
  hasUnsaved = false
  /** What the screen and its parts do when the user goes back, by the order in which they came. */
  readonly backListeners = new Map<number, () => void>()
  /** Screens to take away once this one covers them. */
  covers: readonly Route[] = []
  readonly closed: Promise<unknown>
  private settle: (result: unknown) => void = () => undefined

  constructor(name: ScreenName, props: object, opening: Opening) {
    this.name = name
    this.props = props
    this.opening = opening
    this.closed = new Promise((resolve) => {
      this.settle = resolve
    })
    makeObservable(this, { closing: observable })
  }

  close(result: unknown): void {
    if (this.closing) return
    this.closing = true
    this.settle(result)
    // The user goes back while it is still coming in: what it was to replace leaves with it.
    for (const covered of this.covers) covered.close(null)
  }
}

/** What a screen shows, whichever of its tabs it begins with. */
const contentOf = (props: object = {}) =>
  JSON.stringify(props, (key, value) => (key.endsWith('Tab') ? undefined : value))

class Navigator {
  readonly routes: Route[] = []
  private readonly codes: string[] = []

  constructor() {
    makeObservable<Navigator, 'add'>(this, {
      routes: observableShallow,
      add: action,
      close: action,
      unlock: action,
      remove: action,
    })
  }

  /** Opens a screen on top. */
  push<Name extends ScreenName>(name: Name, ...[props, opening]: Arguments<Name>): void {
    this.add(name, props, opening)
  }

  /**
   * Opens a screen on top, or anew where the same is in front already, on whichever tab: who was led there twice goes back once.
   * Answers what it is closed with.
   */
  pushOnce<Name extends ScreenName>(name: Name, ...[props, opening]: Arguments<Name>): Promise<unknown> {
    const top = this.top()
    const isThere = top?.name === name && contentOf(top.props) === contentOf(props)
    return this.add(name, props, opening, isThere ? [top] : []).closed
  }

  /** Opens a screen and waits for what it is closed with; null when the user went back. */
  async pushForResult<Name extends ScreenName & keyof ScreenResults>(
    name: Name,
    ...[props, opening]: Arguments<Name>
  ): Promise<ScreenResults[Name] | null> {
    const result = await this.add(name, props, opening).closed
    return (result as ScreenResults[Name] | undefined) ?? null
  }

  /** Opens a screen in place of the one in front. */
  popAndPush<Name extends ScreenName>(name: Name, ...[props, opening]: Arguments<Name>): void {
    const top = this.top()
    this.add(name, props, opening, top ? [top] : [])
  }

  /** Opens a screen in place of all others; open dialogs belonged to them. */
  popAllAndPush<Name extends ScreenName>(name: Name, ...[props, opening]: Arguments<Name>): void {
    for (const dialog of dialogStack.modal()) dialog.dismiss()
    this.add(name, props, opening, this.routes.slice())
  }

  /**
   * Opens a screen over all others, in place of one that did so before. Until `unlock`, nobody sees what lies below or gets
   * back to it. Open dialogs belonged to that.
   */
  lock(name: ScreenName): void {
    for (const dialog of dialogStack.modal()) dialog.dismiss()
    const count = this.locked().length
    this.add(name, {}, { locks: true, duration: 0 }, count > 0 ? this.routes.slice(count) : [])
  }

  /** Leads back to what was locked, as it was left. False when there is nothing. */
  unlock(): boolean {
    const count = this.locked().length
    if (count === 0) return false
    for (const route of this.routes.slice(count)) route.close(null)
    return true
  }

  /** Takes what is locked away, at once and for good. */
  removeLocked(): void {
    this.remove(this.locked())
  }

  /** What lies below such a screen. */
  locked(): readonly Route[] {
    const locks = this.routes.map(({ opening, closing }) => opening.locks === true && !closing)
    return this.routes.slice(0, Math.max(locks.lastIndexOf(true), 0))
  }

  hasUnsaved(): boolean {
    return this.openRoutes().some((route) => route.hasUnsaved)
  }

  /** Whether a screen is open that has a say when the user leaves it, as forms do. */
  hasForm(): boolean {
    return this.openRoutes().some(({ backListeners }) => backListeners.size > 0)
  }

  /** Closes the screen in front, at once: after a wait that may be another one, see `close`. */
  pop(): void {
    this.popWithResult(null)
  }

  popWithResult(result: unknown): void {
    this.close(this.top(), result)
  }

  /**
   * Closes a screen, whatever is in front by now. Who has to wait first asks for it with `top` before that, as
   * `finishScreen` does. The first screen stays, as does what is closed already.
   */
  close(screen: Route | null | undefined, result: unknown = null): void {
    if (screen && !this.isLock(screen) && this.openRoutes().indexOf(screen) > 0) screen.close(result)
  }

  /** The user goes back. False when there is nothing left to close. */
  back(): boolean {
    const open = this.openRoutes()
    const top = open.at(-1)
    if (top && this.isLock(top)) return true
    const goBack = top?.backListeners.get(Math.max(...top.backListeners.keys()))
    if (goBack) goBack()
    else if (open.length > 1) this.pop()
    else return false
    return true
  }

  top(): Route | undefined {
    return this.openRoutes().at(-1)
  }

  /** Takes a screen out once its closing was shown. */
  remove(routes: readonly Route[]): void {
    for (const route of routes) {
      route.close(null)
      const at = this.routes.indexOf(route)
      if (at >= 0) this.routes.splice(at, 1)
    }
  }

  /** The code of the screen in front, for logs. */
  getCurrentScreenCode(): string | null {
    return this.codes.at(-1) ?? null
  }

  addScreen(code: string): void {
    this.codes.push(code)
  }

  popScreen(code: string): void {
    const at = this.codes.indexOf(code)
    if (at >= 0) this.codes.splice(at, 1)
  }

  private add(name: ScreenName, props: object = {}, opening: Opening = {}, covers: readonly Route[] = []): Route {
    const route = new Route(name, props, opening)
    route.covers = covers
    this.routes.push(route)
    return route
  }

  private isLock({ opening }: Route): boolean {
    return opening.locks === true && this.locked().length > 0
  }

  private openRoutes(): Route[] {
    const covered = new Set(this.routes.flatMap((route) => route.covers))
    return this.routes.filter((route) => !route.closing && !covered.has(route))
  }
}

/** The one way between screens. Screens are opened by name, so features do not import each other. */
export const QELNavigator = new Navigator()
