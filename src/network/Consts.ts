import { ServerTag } from './protocol';

export const Events = {
  CONNECTED: '__ON_CONNECTED',
  DISCONNECTED: '__ON_DISCONNECTED',
  ERROR: '__ON_ERROR',
  KICKED: '__ON_KICKED',
  BEFORE_SEND: '__ON_BEFORE_SEND',
  BEFORE_RECV: '__ON_BEFORE_RECV',
} as const;

/** Settings of a transport client. Times are in milliseconds. */
export class Consts {
  readonly Info = { ClientVersion: 'Tessel/TypeScript;0.1', ServerTag: ServerTag.FrontEnd };
  readonly Events = Events;
  readonly TimeOut = {
    /** From opening the socket to the end of the handshake. */
    CONNECT: 5000,
    /** From a ping to its pong. */
    HEARTBEAT: 3000,
    /** Most pings in a row without an answer. */
    MAX_TIMEOUT: 3,
    /** From a request to its response. */
    REQUEST: 8000,
  };
}
