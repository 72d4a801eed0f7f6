import { log } from '../framework/log';
import type { Socket } from './Socket';

interface SocketTask {
  onOpen(callback: (result: object) => void): void;
  onMessage(callback: (result: { data: ArrayBuffer }) => void): void;
  onError(callback: (result: object) => void): void;
  onClose(callback: (result: object) => void): void;
  send(options: { data: ArrayBuffer }): void;
  close(options: object): void;
}

interface Host {
  connectSocket(options: { url: string; success(result: object): void; fail(result: object): void }): SocketTask;
}

/** The mini-game host we run in, if it is one. */
export const miniGameHost = (): Host | undefined => (globalThis as { wx?: Host }).wx;

/** A connection of the mini-game host in the shape of a WebSocket. */
export class WxSocketTask implements Socket {
  binaryType = 'arraybuffer';
  readyState = 0;
  readonly url: string;
  onopen: Socket['onopen'] = null;
  onmessage: Socket['onmessage'] = null;
  onerror: Socket['onerror'] = null;
  onclose: Socket['onclose'] = null;
  readonly #task: SocketTask;

  constructor(host: Host, url: string) {
    this.url = url;
    this.#task = host.connectSocket({
      url,
      success: (result) => log('wx socket 连接成功', result),
      fail: (result) => {
        log('wx socket 连接失败', result);
        this.#closed(result);
      },
    });
    this.#task.onOpen((result) => {
      this.readyState = 1;
      this.onopen?.(result as never);
    });
    this.#task.onMessage((result) => this.onmessage?.(result as never));
    this.#task.onError((result) => this.onerror?.(result as never));
    this.#task.onClose((result) => this.#closed(result));
  }

  send(data: ArrayBuffer): void {
    this.#task.send({ data });
  }

  close(): void {
    if (this.readyState < 2) this.readyState = 2;
    this.#task.close({});
  }

  #closed(result: object): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onclose?.(result as never);
  }
}
