import { log } from '../framework/log';

type Callback<T = object> = (result: T) => void;

interface Outcome {
  success: Callback;
  fail: Callback;
}

/** One connection of the host. */
export interface SocketTask {
  onOpen(callback: Callback): void;
  onError(callback: Callback): void;
  onMessage(callback: Callback<{ data: ArrayBuffer }>): void;
  onClose(callback: Callback): void;
  send(options: { data: ArrayBuffer }): void;
  close(options: object): void;
}

/** Functions of a mini-game's host for connections. Functions that name no task refer to the connection opened last. */
export interface MiniGameHost {
  connectSocket(options: { url: string } & Outcome): SocketTask;
  onSocketOpen(callback: Callback): void;
  onSocketError(callback: Callback): void;
  onSocketMessage(callback: Callback<{ data: ArrayBuffer }>): void;
  onSocketClose(callback: Callback): void;
  sendSocketMessage(options: { data: ArrayBuffer } & Outcome): void;
  closeSocket(options: { url: string }): void;
}

/** The host of a mini-game; undefined in a browser and in the app. */
export const miniGameHost = (): MiniGameHost | undefined => (globalThis as { wx?: MiniGameHost }).wx;

export const connectSocket = (wx: MiniGameHost, url: string): SocketTask =>
  wx.connectSocket({
    url,
    success: (result) => log('wx socket 连接成功', result),
    fail: (result) => log('wx socket 连接失败', result),
  });
