import type { ServerNotice } from '../../src/auto/messages';

/** Who signs in at the gate, with the characters made on the game servers. */
export interface Account {
  openId: string;
  /** Server last entered; 0 = none. */
  server: number;
  /** User ids by server. */
  characters: Record<number, number>;
}

/** What belongs to nobody. */
export interface World {
  /** When the server was started for the first time. */
  opened: number;
  nextId: number;
  /** Seconds by which the clock was moved. */
  offset: number;
  /** Switches of the client, 1 on and 2 off; 3 and 4 open the payment. */
  switches: Record<number, number>;
  notices: ServerNotice[];
}
