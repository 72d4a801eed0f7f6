import { log } from '../framework/log';
import { connectSocket, type MiniGameHost, type SocketTask } from './MiniGameHost';
import { SocketHooks } from './SocketHooks';

/** A socket over one of several connections of a mini-game's host. */
export class WxSocketTask extends SocketHooks {
  readonly url: string;
  readonly task: SocketTask;

  constructor(wx: MiniGameHost, url: string) {
    super();
    this.url = url;
    this.task = connectSocket(wx, url);
    this.task.onOpen((result) => {
      log('wx onSocketOpen', result);
      this.onopen(result);
    });
    this.task.onError(() => {
      log('wx onSocketError');
      this.onerror();
    });
    this.task.onMessage((result) => {
      log('wx onSocketMessage');
      this.onmessage(result);
    });
    this.task.onClose((result) => {
      log('wx onSocketClose', result);
      this.onclose(result);
    });
  }

  send({ buffer }: Uint8Array<ArrayBuffer>): void {
    this.task.send({ data: buffer });
  }

  close(): void {
    this.task.close({});
  }
}
