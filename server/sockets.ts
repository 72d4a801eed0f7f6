import type { IncomingMessage, Server } from 'node:http';
import { WebSocketServer } from 'ws';
import { hostOf, isLocal } from './callers';
import type { Game } from './Game';
import { Link } from './Link';
import type { Turns } from './Turns';

/** Longest frame, in bytes. */
const maxPayload = 2 ** 16 + 2;

/** Connects the players with the game. `close` ends all connections. */
export function openSockets(
  http: Server,
  game: Game,
  turns: Turns,
  isRefused: (request: IncomingMessage) => boolean,
  domain?: string,
): { close(): Promise<unknown> } {
  // Without synchronous events the clients take turns message by message. Otherwise a client that sends without pause blocks the others.
  const sockets = new WebSocketServer({ noServer: true, maxPayload, perMessageDeflate: false, allowSynchronousEvents: false });
  http.on('upgrade', (request, socket, head) => {
    // The gate is "/", a game server "/game/1".
    const place = /^\/(?:game\/(\d+))?$/.exec(request.url ?? '');
    if (!place || isRefused(request)) return socket.destroy();
    // A page that came by https may only open secure sockets. The browser names the page's address, whatever a proxy passes on.
    const scheme = request.headers.origin?.startsWith('https:') ? 'wss' : 'ws';
    const origin = `${scheme}://${hostOf(request, domain) ?? `localhost:${request.socket.localPort}`}`;
    sockets.handleUpgrade(request, socket, head, (webSocket) => {
      const address = request.socket.remoteAddress ?? '';
      const home = domain || isLocal(address) ? undefined : address;
      const link = new Link(webSocket, socket, Number(place[1] ?? 0), origin, address, home, turns, (...call) => game.request(...call));
      game.opened(link);
      webSocket.on('close', () => game.closed(link));
    });
  });
  return {
    close() {
      const ended = [...sockets.clients].map((socket) => new Promise((resolve) => socket.once('close', resolve)));
      for (const socket of sockets.clients) socket.terminate();
      return Promise.all(ended);
    },
  };
}
