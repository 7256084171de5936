import type { Numeric } from '@/ui/numeric'
import { config, onIOS } from '../config'
import { lockTip } from '../dialogs/dialogs'
import { phpLog } from '../statistics'
import { parsed } from '../requests/values'

const DEVICE = [
  'idfa',
  'udid',
  'nowsignature',
  'firstdevice',
  'device_id',
  'os_version',
  'device_name',
] as const

type Answer = Partial<Record<(typeof DEVICE)[number] | 'firstsource' | 'code_str', string>> & {
  code: Numeric
  arealimited?: Numeric
}

/** Called by the native shell with what it knows of the device and the install. */
function handleFirstSource(text: string) {
  const answer = parsed(text) as Answer | undefined
  if (!answer || Number(answer.code) !== 0) return
  config.firstsource ||= answer.firstsource ?? ''
  for (const name of DEVICE) config[name] = answer[name] ?? ''
  phpLog('home')
  // The shell of another system locks itself.
  if (Number(answer.arealimited) === 1 && onIOS()) lockTip('', answer.code_str ?? '')
}

Object.assign(globalThis, { handleFirstSource })
