import type { Page } from '@playwright/test'

export type Platform = 'android' | 'ios'

/** One thing that the app asked of the shell: Android's arguments, or the one record that iOS gets. */
interface ShellCall {
  name: string
  args: unknown[]
}

/** What the shell tells the app of the device. */
const DEVICE = {
  code: 0,
  firstsource: 'shell.quelra.example',
  idfa: 'idfa-1',
  udid: 'udid-1',
  nowsignature: 'signature-1',
  firstdevice: '1',
  device_id: 'device-1',
  os_version: '13',
  device_name: 'Phone',
  arealimited: 0,
  code_str: '',
}
const PLACE = { province: '辽宁省', city: '大连市', lng: '121.614682', lat: '38.914003' }

const METHODS =
  `vuvad getDpi exit gotoSetting clickEvent location map webview defWebview payWebview appUpdate weixinLogin
  qqLogin sinaLogin alipayLogin oneClickLogin setUserID registerPushUser isLogin wxfriend wxcircle qq qqzone sina
  isInstall startApp sendToQQ uploadPic chooseMultiPic uploadMultiPic avatar downloadPic scan nightMode RichEditor
  GDTUnifiedInterstitialAD TTInteractionExpressAD`.split(/\s+/)

declare global {
  var shellCalls: ShellCall[] | undefined
}

/** Gives every page that `page` opens from now on the objects of a native shell. */
export const installShell = (page: Page, platform: Platform) =>
  page.addInitScript(offerShell, { platform, methods: METHODS, device: DEVICE, place: PLACE })

interface Setup {
  platform: Platform
  methods: string[]
  device: typeof DEVICE
  place: typeof PLACE
}

/** Runs in the page, before any of its scripts. */
function offerShell({ platform, methods, device, place }: Setup) {
  const calls: ShellCall[] = []
  const callBack = (path: string, ...args: unknown[]) => {
    const [name = '', method] = path.split('.')
    const owner = Reflect.get(window, name)
    if (method) owner?.[method]?.(...args)
    else owner?.(...args)
  }
  /** What the shell answers by itself; a test gives the other answers. */
  const answers: Record<string, (callback: string) => unknown> = {
    getDpi: () => 480,
    vuvad: () => setTimeout(callBack, 0, 'handleFirstSource', JSON.stringify(device)),
    location: callback => {
      setTimeout(callBack, 0, 'Global.handleGPSCallBack', place.province, place.city, place.lng, place.lat)
      setTimeout(callBack, 0, callback, 1)
    },
  }
  const offer = (name: string, method: string) => {
    const owner = (Reflect.get(window, name) ?? {}) as Record<string, unknown>
    owner[method] = function (this: unknown, ...args: unknown[]) {
      // A shell's methods work on their own object only.
      if (this !== owner) throw new TypeError("Java bridge method can't be invoked on a non-injected object")
      calls.push({ name: method, args })
      return answers[method]?.(String(args[0]))
    }
    Object.assign(window, { [name]: owner })
  }

  Object.assign(window, { shellCalls: calls })
  if (platform === 'android') {
    for (const method of methods) offer('androidobj', method)
    offer('androidpush', 'setTokenId')
    return
  }
  const postNotification = (_name: 'oc', { jsbridgetype, ...fields }: Record<string, unknown>) => {
    calls.push({ name: String(jsbridgetype), args: [fields] })
    answers[String(jsbridgetype)]?.(String(fields.callback))
  }
  Object.assign(window, { jsBridge: { postNotification } })
}

/** The shell as a test sees it. */
export class Shell {
  constructor(private readonly page: Page) {}

  /** All that the app has asked for, or all of one kind, the newest last. */
  async calls(name?: string): Promise<ShellCall[]> {
    const calls = await this.page.evaluate(() => globalThis.shellCalls ?? [])
    return name ? calls.filter(call => call.name === name) : calls
  }

  /**
   * Calls the app back, once it can be called: `tell('handleOpenURL', 'quelra://help/1')`,
   * `tell('Global.setVersion', 'true')`.
   */
  async tell(callback: string, ...args: unknown[]) {
    await this.page.waitForFunction(name => name in window, callback.split('.')[0] ?? '')
    return this.page.evaluate(
      ([path, values]) => {
        const [name = '', method] = path.split('.')
        const owner = Reflect.get(window, name)
        return method ? owner[method](...values) : owner(...values)
      },
      [callback, args] as const,
    )
  }
}
