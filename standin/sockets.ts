/*
 * Takes over web sockets from an HTTP server's upgrade and sends records to those that follow a
 * topic. Frames from a client set its topic in a map, push looks the followers up there, and
 * closing a socket removes it.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'

export const SOCKET_PATH = '/push-socket'

/** The push sockets. A client says "dynamicsub:topic:appType" and gets what is pushed to that topic. */
export class PushServer {
  private readonly server = new WebSocketServer({ noServer: true })
  private readonly topics = new Map<WebSocket, string>()
  /** Everything that clients have said. */
  readonly frames: string[] = []

  upgrade(req: IncomingMessage, socket: Duplex, head: Buffer) {
    if (!req.url?.startsWith(SOCKET_PATH)) return
    this.server.handleUpgrade(req, socket, head, client => {
      client.on('close', () => this.topics.delete(client))
      client.on('message', data => this.hear(client, String(data)))
    })
  }

  /**
   * Returns how many clients followed the topic, 0 if none did.
   */
  push(topic: string, record: object): number {
    const followers = [...this.topics].filter(([, followed]) => followed === topic)
    for (const [client] of followers) client.send(JSON.stringify(record))
    return followers.length
  }

  close() {
    for (const client of this.server.clients) client.terminate()
  }

  private hear(client: WebSocket, frame: string) {
    this.frames.push(frame)
    const [kind, topic] = frame.split(':')
    // A client has one topic at a time, so a later frame replaces the earlier one. Other frames
    // are just recorded.
    if (kind === 'dynamicsub' && topic) this.topics.set(client, topic)
  }
}
