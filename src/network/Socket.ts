import { nativeHost } from '../boot/NativeHost';
import { miniGameHost, WxSocketTask } from './WxSocketTask';

/** What the transport needs of a connection, whoever provides it. */
export interface Socket {
  binaryType: string;
  /** 0 connecting, 1 open, 2 closing, 3 closed. */
  readonly readyState: number;
  readonly url: string;
  onopen: ((event: never) => void) | null;
  onmessage: ((event: never) => void) | null;
  onerror: ((event: never) => void) | null;
  onclose: ((event: never) => void) | null;
  send(data: ArrayBuffer): void;
  close(): void;
}

type SocketClass = new (url: string, protocols?: string[], certificate?: string) => Socket;

/** Node 20 has no WebSocket of its own: headless runs put that of a package into the global slot. */
export function openSocket(url: string): Socket {
  const miniGame = miniGameHost();
  if (miniGame) return new WxSocketTask(miniGame, url);
  const WebSocket = globalThis.WebSocket as unknown as SocketClass;
  // The app brings the certificate along by which it knows our servers.
  const certificate = nativeHost()?.resourcePath('ssl/cacert');
  return certificate ? new WebSocket(url, [], certificate) : new WebSocket(url);
}
