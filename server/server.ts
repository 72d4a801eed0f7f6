import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { WebSocketServer } from 'ws';
import { readTables } from './core/tables';
import { Faults } from './Faults';
import { fileServer } from './files';
import { Game } from './Game';
import { Link } from './Link';
import { beginWorld, complete } from './people';
import { Store } from './Store';
import { testCommands } from './testCommands';

export interface Options {
  /** 0 takes any free port. */
  port: number;
  /** Folder of the records. Left out, each port has its own, so that no two servers write the same files. */
  data?: string;
  /** Opens the "test." routes and /test. */
  testMode?: boolean;
  /** Folder of the built page. */
  page?: string;
}

export interface Server {
  port: number;
  close(): Promise<void>;
}

const path = (name: string): string => fileURLToPath(new URL(name, import.meta.url));
const sweepEvery = 100;
/** No frame is longer. */
const maxPayload = 2 ** 16 + 2;

/** Starts the gate, the game servers and the page, all on one port. */
export async function startServer({
  port,
  data = path(`data/${port}`),
  testMode = false,
  page = path('../dist'),
}: Options): Promise<Server> {
  const faults = testMode ? new Faults() : undefined;
  const files = fileServer([page, path('../build/public')]);
  let commands: ((request: IncomingMessage, response: ServerResponse) => Promise<void>) | undefined;

  const http = createServer((request, response) => {
    const handle = request.url === '/test' && commands ? commands : files;
    handle(request, response).catch((error: unknown) => {
      console.error(error);
      response.destroy();
    });
  });
  // The port comes first: it keeps a second process away from the records.
  await new Promise<void>((resolve, reject) => http.once('error', reject).listen(port, resolve));
  let store: Store;
  try {
    readTables();
    store = new Store(data, [], complete);
    if (!store.get('world', 0)) beginWorld(store);
  } catch (error) {
    http.close();
    throw error;
  }
  const game = new Game(store, faults);
  if (faults) commands = testCommands(game, store, faults);

  const sockets = new WebSocketServer({ noServer: true, maxPayload, perMessageDeflate: false });
  http.on('upgrade', (request, socket, head) => {
    const place = /^\/(?:game\/(\d+))?$/.exec(request.url ?? '');
    if (!place || faults?.refusesConnection(request.url ?? '')) return socket.destroy();
    sockets.handleUpgrade(request, socket, head, (webSocket) => {
      const link = new Link(webSocket, socket, Number(place[1] ?? 0), request.headers.host ?? `localhost:${port}`, (...call) =>
        game.request(...call),
      );
      webSocket.on('close', () => game.closed(link));
    });
  });
  const sweep = setInterval(() => game.sweep(), sweepEvery);

  return {
    port: (http.address() as AddressInfo).port,
    async close() {
      clearInterval(sweep);
      const stopped = new Promise((resolve) => http.close(resolve));
      http.closeAllConnections();
      // The end of each connection is still written into the records.
      const ended = [...sockets.clients].map((socket) => new Promise((resolve) => socket.once('close', resolve)));
      for (const socket of sockets.clients) socket.terminate();
      await Promise.all([stopped, ...ended]);
      store.close();
    },
  };
}
