import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { bundle } from './bundle';
import { patience, readFile } from './files';
import { loadRemote } from './loadRemote';

let server: Server;
let asked = 0;
/** What the server does with each request, in order. */
let answers: RequestListener[] = [];

const SHORT = 400;
const sends: RequestListener = (_, response) => response.end('picture');
const stalls: RequestListener = (_, response) => {
  patience.silence = SHORT;
  response.writeHead(200, { 'Content-Length': 7 }).write('pic');
};
const isSilent: RequestListener = () => {
  patience.silence = SHORT;
};
const cuts: RequestListener = (request) => request.socket.destroy();
const refuses: RequestListener = (_, response) => response.writeHead(404).end();
const sendsNothing: RequestListener = (_, response) => response.end();
const isBusy: RequestListener = (_, response) => response.writeHead(503).end();
const sendsItsFrontPage: RequestListener = (_, response) => response.writeHead(200, { 'Content-Type': 'text/html' }).end('<html>');
/** Takes longer in all than the limit for silence, but never pauses that long. */
const trickles: RequestListener = (_, response) => {
  patience.silence = SHORT;
  const letters = [...'picture'];
  const timer = setInterval(() => {
    response.write(letters.shift());
    if (letters.length) return;
    clearInterval(timer);
    response.end();
  }, 150);
};

beforeEach(async () => {
  const endure = () => Object.assign(patience, { silence: 600_000, pauses: [5, 5] });
  endure();
  // The warning comes before the next attempt, which gets the long limit again.
  vi.spyOn(console, 'warn').mockImplementation(endure);
  asked = 0;
  server = createServer((request, response) => answers[asked++]?.(request, response));
  await new Promise<void>((resolve) => server.listen(0, resolve));
});
afterEach(() => {
  server.closeAllConnections();
  server.close();
  vi.restoreAllMocks();
});

test.each([
  ['comes at once', [sends], 'picture', 1],
  ['comes slowly', [trickles], 'picture', 1],
  ['stalls, is cut, comes', [stalls, cuts, sends], 'picture', 3],
  ['is never answered, then comes', [isSilent, isBusy, sends], 'picture', 3],
  ['arrives empty, then comes', [sendsNothing, sends], 'picture', 2],
  ['never comes', [stalls, isBusy, cuts, sends], 'failed', 3],
  ['is not there', [refuses, sends], 'failed', 1],
  ['is not there, but something else', [sendsItsFrontPage, sends], 'failed', 1],
] satisfies [string, RequestListener[], string, number][])('a file that %s', async (_, behaviour, result, requests) => {
  answers = behaviour;
  const { port } = server.address() as AddressInfo;
  const file = Promise.resolve(readFile(`http://localhost:${port}/a.png`));
  const text = await file.then(
    (bytes) => new TextDecoder().decode(bytes),
    () => 'failed',
  );
  expect([text, asked]).toEqual([result, requests]);
});

test.each<[kind: string, load: (folder: string, done: () => void) => void, isNew: boolean[]]>([
  // Whatever stays broken is as good in the cache.
  ['document', (folder, done) => loadRemote(`${folder}/a.json`, done), [false, true, true, false, true, false]],
  ['text, which only its reader finds to be broken,', (folder, done) => bundle(folder).load('a', 'text', done), [false, true, true]],
])('after a broken %s the next one comes from the server, not from the cache of the browser', async (_, load, isNew) => {
  const demands: boolean[] = [];
  answers = isNew.map(() => ({ headers }, response) => {
    demands.push(headers['cache-control'] === 'no-cache');
    response.end('{');
  });
  const { port } = server.address() as AddressInfo;
  for (const _ of answers) await new Promise<void>((done) => load(`http://localhost:${port}`, done));
  expect(demands).toEqual(isNew);
});
