import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import type { Game } from './Game';
import { pay } from './rules/recharge';

const longestBody = 500;
const longestDelay = 60;

/**
 * Replaces a payment platform in test purchases: each order posted here counts as paid, without money. `trade_no` is
 * the order; `notices` (1 or 2) and `delay` (in seconds) say how often the game is notified, and when the order is delivered.
 */
export function testPayments(game: Game) {
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // In development the page comes from another port.
    response.setHeader('Access-Control-Allow-Origin', '*');
    if (request.method !== 'POST' || !(Number(request.headers['content-length']) <= longestBody)) {
      response.writeHead(400).end();
      return;
    }
    const form = new URLSearchParams(await text(request));
    const delay = Math.max(0, Math.min(longestDelay, Number(form.get('delay')) || 0));
    const notify = () => game.run((x) => pay(x, form.get('trade_no') ?? '', delay));
    try {
      await notify();
    } catch {
      response.writeHead(404).end();
      return;
    }
    // Payment platforms repeat their notices. The game refuses a second one for the same order.
    if (form.get('notices') === '2') await notify().catch(() => {});
    response.writeHead(200).end();
  };
}
