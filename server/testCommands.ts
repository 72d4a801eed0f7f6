import type { IncomingMessage, ServerResponse } from 'node:http';
import { json } from 'node:stream/consumers';
import { isLocal } from './callers';
import type { Fault, Faults } from './Faults';
import type { Game } from './Game';
import type { Store } from './Store';

/** Body of `POST /test`. Every field is optional; they are applied in this order. */
interface Commands {
  /** Seconds by which the clock is moved against the machine's. */
  clock?: number;
  fault?: Fault;
  /** Sets the random number generator of a character. */
  seed?: { openId: string; value: number };
  /** Returns the record of a character. */
  state?: { openId: string };
}

/** Commands for tests and testers, from this machine only. */
export function testCommands(game: Game, store: Store, faults: Faults) {
  /** The account's character on the first game server. */
  const characterOf = (openId: string): number => store.get('account', openId)?.characters[1] ?? 0;

  async function carryOut({ clock, fault, seed, state }: Commands): Promise<unknown> {
    let answer: unknown = {};
    await game.run((x) => {
      if (clock !== undefined) x.world.offset = clock;
      if (seed) x.player(characterOf(seed.openId)).rnd = seed.value;
      if (state) answer = structuredClone(store.get('player', characterOf(state.openId)) ?? null);
    });
    if (fault) faults.add(fault);
    return answer;
  }

  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // Protects from pages in the tester's browser: they cannot send this content type without a CORS preflight.
    const allowed = isLocal(request.socket.remoteAddress) && request.headers['content-type'] === 'application/json';
    if (!allowed || request.method !== 'POST') {
      response.writeHead(403).end();
      return;
    }
    try {
      const answer = await carryOut((await json(request)) as Commands);
      response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(answer));
    } catch (error) {
      // For instance a character that does not exist.
      response.writeHead(400).end(`${error}\n`);
    }
  };
}
