import { miniGameHost } from './MiniGameHost';
import { SocketHooks } from './SocketHooks';
import { WxSocket } from './WxSocket';

/** A socket that works in a browser, in the app and in a mini-game's host. */
export class SocketAdapter extends SocketHooks {
  static #inst: SocketAdapter | undefined;
  ws: WxSocket | WebSocket | undefined;

  /** The only adapter. It opens no connection by itself. */
  static get inst(): SocketAdapter {
    SocketAdapter.#inst ??= new SocketAdapter();
    return SocketAdapter.#inst;
  }

  init(url: string): void {
    const wx = miniGameHost();
    if (wx) this.ws = new WxSocket(wx, url);
    else {
      this.ws = new WebSocket(url);
      this.ws.binaryType = 'arraybuffer';
    }
    this.ws.onopen = (event: unknown) => this.onopen(event);
    this.ws.onmessage = (event: { data: ArrayBuffer }) => this.onmessage(event);
    this.ws.onerror = () => this.onerror();
    this.ws.onclose = (event: unknown) => this.onclose(event);
  }

  /** True if the socket is open. A WebSocket counts already while it opens. */
  get isOpening(): boolean {
    if (this.ws instanceof WxSocket) return this.ws.open;
    return this.ws !== undefined && this.ws.readyState < 2;
  }

  send(data: Uint8Array<ArrayBuffer>): void {
    this.ws?.send(data);
  }

  close(): void {
    this.ws?.close();
  }
}
