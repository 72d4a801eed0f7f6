import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { Refusal } from './core/Refusal';
import type { Game } from './Game';
import { buyer, settle } from './rules/recharge';

const longestBody = 500;
const longestDelay = 60;

/**
 * Replaces a payment platform in test purchases: each order posted here counts as paid, without money. `trade_no` is
 * the order; `notices` (1 or 2) and `delay` (in seconds) say how often and how late the game is notified.
 */
export function testPayments(game: Game) {
  const notify = (order: string): void => {
    try {
      game.run((x) => settle(x, order));
    } catch (error) {
      // Payment platforms repeat their notices. A notice for a delivered order is refused, which is no error.
      if (!(error instanceof Refusal)) console.error('An order was paid, but not delivered:', error);
    }
  };

  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // In development the page comes from another port.
    response.setHeader('Access-Control-Allow-Origin', '*');
    if (request.method !== 'POST' || !(Number(request.headers['content-length']) <= longestBody)) {
      response.writeHead(400).end();
      return;
    }
    const form = new URLSearchParams(await text(request));
    const order = form.get('trade_no') ?? '';
    try {
      game.run((x) => void buyer(x, order));
    } catch {
      response.writeHead(404).end();
      return;
    }
    const delay = Math.min(longestDelay, Number(form.get('delay')) || 0);
    const deliver = (): void => {
      notify(order);
      if (form.get('notices') === '2') notify(order);
    };
    if (delay > 0) setTimeout(deliver, delay * 1000).unref();
    else deliver();
    response.writeHead(200).end();
  };
}
