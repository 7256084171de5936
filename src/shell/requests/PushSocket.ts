import { getWsPath } from '../session/api'
import { config, onIOS } from '../config'
import { scattered } from '../timing'
import { parsed } from './values'

const HEARTBEAT = 120_000
const LONGEST_PAUSE = 30_000
/** Out of sight for so long, a phone may have slept and lost its lines without a word. */
const NAP = 30_000

/**
 * A page that came by HTTPS may open no plain socket, though the servers may still name one. Where it could ask a
 * plain `WsSite`, its shell allows both, and the servers needn't know another way.
 */
function socketAddress(address: string) {
  const sites = [location, new URL(config.WsSite, location.href)]
  return sites.every(({ protocol }) => protocol === 'https:') ? address.replace(/^ws:/, 'wss:') : address
}

export type Push = { raw?: string } & Record<string, unknown>

/** The streams that are to stay open. */
const running = new Set<PushSocket>()
function reconnectAll() {
  for (const stream of new Set(running)) stream.reconnect()
}
let hiddenSince = Infinity
document.addEventListener('visibilitychange', () => {
  if (!document.hidden && Date.now() - hiddenSince >= NAP) reconnectAll()
  hiddenSince = document.hidden ? Date.now() : Infinity
})
addEventListener('online', reconnectAll)

/** One stream of live events. It stays open, through any number of breaks, until it is stopped. */
export class PushSocket {
  private socket: WebSocket | undefined
  private timer: ReturnType<typeof setTimeout> | undefined
  private heartbeat: ReturnType<typeof setInterval> | undefined
  private readonly appType = onIOS() ? 'ios' : 'android'
  private tries = 0
  /** Counts starts and stops, so that whatever belongs to an earlier one is ignored. */
  private run = 0
  /** Runs when the stream is back after a break: whatever was pushed in the meantime is lost. */
  onReturn = () => {}

  constructor(
    readonly topic: string,
    private readonly onPush: (push: Push) => void,
  ) {}

  start() {
    this.begin(0)
  }
  /** Opens a new line at once, even if the old one seems to hold or its next try isn't due yet. */
  reconnect() {
    this.begin(1)
  }
  private begin(tries: number) {
    this.stop()
    this.tries = tries
    running.add(this)
    this.heartbeat = setInterval(() => this.send('heartbeat'), HEARTBEAT)
    void this.connect(this.run)
  }

  /** Asks for the stream anew on the line that is open, as the other side expects with each look at its topic. */
  async renew() {
    const { run } = this
    const reply = await getWsPath(this.topic, this.appType)
    if (reply.ok && run === this.run) this.send('dynamicsub')
  }

  stop() {
    this.run++
    running.delete(this)
    clearTimeout(this.timer)
    clearInterval(this.heartbeat)
    this.socket?.close()
    this.socket = undefined
  }

  private async connect(run: number) {
    const reply = await getWsPath(this.topic, this.appType)
    if (run !== this.run) return
    if (!reply.ok || !reply.info?.url) return this.retry(run)
    const socket = new WebSocket(socketAddress(reply.info.url))
    this.socket = socket
    let openedAt = Infinity
    socket.onopen = () => {
      openedAt = Date.now()
      this.send('dynamicsub')
      if (this.tries > 0) this.onReturn()
    }
    socket.onmessage = ({ data }) => {
      if (run !== this.run) return
      this.send('feedmsg')
      const push = parsed(String(data))
      if (typeof push === 'object' && push !== null) this.onPush(push as Push)
    }
    socket.onclose = () => {
      if (run !== this.run) return
      // Only a socket that held for a while proves the way free again.
      if (Date.now() - openedAt > LONGEST_PAUSE) this.tries = 0
      this.retry(run)
    }
  }

  /** The first try follows at once, the next ones wait longer and longer. */
  private retry(run: number) {
    this.socket = undefined
    const pause = this.tries === 0 ? 0 : Math.min(1000 * 2 ** (this.tries - 1), LONGEST_PAUSE)
    this.tries++
    this.timer = setTimeout(() => void this.connect(run), scattered(pause))
  }

  /** Tells the other side something, if it hears. */
  say(frame: string) {
    if (this.socket?.readyState === WebSocket.OPEN) this.socket.send(frame)
  }
  private send(kind: 'dynamicsub' | 'feedmsg' | 'heartbeat') {
    this.say(`${kind}:${this.topic}:${this.appType}`)
  }
}
