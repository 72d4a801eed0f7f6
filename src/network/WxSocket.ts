import { log } from '../framework/log';
import { connectSocket, type MiniGameHost } from './MiniGameHost';
import { SocketHooks } from './SocketHooks';

/** A socket over the host's functions that name no task: only one connection at a time. */
export class WxSocket extends SocketHooks {
  readonly url: string;
  readonly wx: MiniGameHost;
  open = false;

  constructor(wx: MiniGameHost, url: string) {
    super();
    this.url = url;
    this.wx = wx;
    wx.onSocketOpen((result) => {
      this.open = true;
      log('wx onSocketOpen', result);
      this.onopen(result);
    });
    wx.onSocketError(() => {
      log('wx onSocketError');
      this.onerror();
    });
    wx.onSocketMessage((result) => {
      log('wx onSocketMessage');
      this.onmessage(result);
    });
    wx.onSocketClose((result) => {
      this.open = false;
      log('wx onSocketClose', result);
      this.onclose(result);
    });
    connectSocket(wx, url);
  }

  send({ buffer }: Uint8Array<ArrayBuffer>): void {
    this.wx.sendSocketMessage({
      data: buffer,
      success: () => log('sendSocketMessage 连接成功'),
      fail: () => log('sendSocketMessage 连接失败'),
    });
  }

  close(): void {
    this.open = false;
    this.wx.closeSocket({ url: this.url });
  }
}
