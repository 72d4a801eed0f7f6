import { miniGameHost } from './MiniGameHost';
import { SocketHooks } from './SocketHooks';
import { WxSocket } from './WxSocket';

/** A socket of whatever we run in: a page, the app or a mini-game's host. */
export class SocketAdapter extends SocketHooks {
  static #inst: SocketAdapter | undefined;
  ws: WxSocket | WebSocket | undefined;

  /** The one adapter. It opens nothing by itself. */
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

  /** It is open, or a WebSocket that soon will be. */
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
