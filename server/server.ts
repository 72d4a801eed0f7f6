import { createServer, type Server as HttpServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { isOwnPage } from './callers';
import { readTables } from './core/tables';
import { Faults } from './Faults';
import { fileServer } from './files';
import { Game } from './Game';
import { testPayments } from './payments';
import { beginWorld, complete } from './records';
import { Store } from './Store';
import { openSockets } from './sockets';
import { Turns } from './Turns';
import { testCommands } from './testCommands';

interface Options {
  /** 0 takes any free port. */
  port: number;
  /** Network address to listen on. Default: reachable from this machine only, because an open id alone logs in. */
  host?: string;
  /** Folder of the records. Default: one folder for each port, so that no two servers write the same files. */
  data?: string;
  /** Allows the "test." routes and `POST /test`. */
  testMode?: boolean;
  /** Folder of the built page. */
  page?: string;
  /** Name under which players reach a proxy before this server. */
  domain?: string;
  /** Called if another server has the port. This one takes it when that one ends. */
  onWait?: () => void;
}

export interface Server {
  port: number;
  close(): Promise<void>;
}

const path = (name: string): string => fileURLToPath(new URL(name, import.meta.url));
/** Milliseconds between two sweeps. */
const sweepEvery = 100;
/** Milliseconds between two looks for players who have been away for long. */
const letGoEvery = 600_000;
/** Milliseconds between two attempts to take the port. */
const tryEvery = 50;

/** Starts the gate, the game servers and the page, all on one port. */
export async function startServer({
  port,
  host = '127.0.0.1',
  data = path(`data/${port}`),
  testMode = false,
  page = path('../dist'),
  domain,
  onWait,
}: Options): Promise<Server> {
  const faults = testMode ? new Faults() : undefined;
  // Both before the wait for the port, in which a still newer version may be built.
  readTables();
  // Designers who try out their changes in test mode get them without a restart.
  const files = fileServer([page, path('../build/public')], !testMode);
  /** What answers instead of a file, by path. */
  const services: Record<string, (request: IncomingMessage, response: ServerResponse) => Promise<void>> = {};

  let isTold = false;
  const isWelcome = (request: IncomingMessage): boolean => {
    const isOwn = isOwnPage(request, domain, testMode);
    const { origin } = request.headers;
    // Only once: a foreign page may try again without end.
    if (!isOwn && origin && !isTold) {
      isTold = true;
      console.error(
        origin === 'null'
          ? 'A page in a sandboxed frame was refused. If it is this server\'s own, the frame needs "allow-same-origin".'
          : `A page from ${encodeURI(origin)} was refused. If it is this server's own, set DOMAIN to its name.`,
      );
    }
    return isOwn;
  };
  const http = createServer((request, response) => {
    const service = request.url && services[request.url];
    if (service && !isWelcome(request)) return response.writeHead(403).end();
    const handle = service || files;
    handle(request, response).catch((error: unknown) => {
      // Who goes away half way is no fault, and could fill the log.
      if (error !== request.errored) console.error(error);
      response.destroy();
    });
  });
  await takePort(http, port, host, onWait);
  let store: Store | undefined;
  try {
    store = new Store(data);
    if (store.get('world', 0)) complete(store);
    else beginWorld(store);
  } catch (error) {
    await store?.close();
    http.close();
    throw error;
  }
  const game = new Game(store, faults);
  services['/pay'] = testPayments(game);
  if (faults) services['/test'] = testCommands(game, store, faults);

  const turns = new Turns();
  const isRefused = (request: IncomingMessage): boolean => !isWelcome(request) || Boolean(faults?.refusesConnection(request.url ?? ''));
  const sockets = openSockets(http, game, turns, isRefused, domain);
  const sweep = setInterval(() => {
    game.sweep();
    turns.sweep();
    store.makeRoom();
  }, sweepEvery);
  const letGo = setInterval(() => store.letGo(), letGoEvery);

  return {
    port: (http.address() as AddressInfo).port,
    async close() {
      clearInterval(sweep);
      clearInterval(letGo);
      http.on('connection', (socket) => socket.destroy());
      http.closeAllConnections();
      // The end of each connection is still written into the records.
      await sockets.close();
      await store.close();
      // Last, because the next server may wait for the port to open the records.
      await new Promise((resolve) => http.close(resolve));
    },
  };
}

/** Listens on the port. While another server has it, usually the version before this one, this waits for its end. */
function takePort(http: HttpServer, port: number, host: string, onWait?: () => void): Promise<void> {
  return new Promise((resolve, reject) => {
    let isTold = false;
    http.on('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') return reject(error);
      if (!isTold) onWait?.();
      isTold = true;
      setTimeout(() => http.listen(port, host), tryEvery);
    });
    http.listen(port, host, resolve);
  });
}
