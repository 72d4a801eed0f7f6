import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { Refusal } from './core/Refusal';
import type { Game } from './Game';
import { buyer, settle } from './rules/recharge';

const longestBody = 500;
const longestDelay = 60;

/**
 * Takes the place of a payment platform, for test purchases: whoever comes here with an order has paid for it, without
 * money. `trade_no` names the order; `notices` and `delay` (in seconds) tell how often and how late the game hears of it.
 */
export function testPayments(game: Game) {
  const notify = (order: string): void => {
    try {
      game.run((x) => settle(x, order));
    } catch (error) {
      // A platform repeats its notices: those of orders that were delivered mean nothing.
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
