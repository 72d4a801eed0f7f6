import type { Founding, Guild } from './Guild';
import type { Player } from './Player';
import type { PushBody, PushRoute } from './routes';
import type { Sale } from './Sale';
import type { Account, World } from './World';

/** What rules can use besides the record of the asking player. Records handed out may be changed; a refused request changes none. */
export interface Context {
  readonly world: World;
  /** The account of this open id, created if missing. */
  account(openId: string): Account;
  /** Another player's record. Refuses the request if there is none. */
  player(userId: number): Player;
  /** All players by user id, for reading. Whoever goes through them does not meet those who have been away for long. */
  readonly people: ReadonlyMap<number, Readonly<Player>>;
  /** User ids of all players whose names look like this one. */
  named(name: string): number[];
  /** The record of a guild. Refuses the request if there is none. */
  guild(id: number): Guild;
  /** All guilds by id, for reading. */
  readonly guilds: ReadonlyMap<number, Readonly<Guild>>;
  addGuild(founding: Founding): Guild;
  removeGuild(id: number): void;
  isOnline(userId: number): boolean;
  /** Deletes a character and ends its session. */
  remove(p: Player): void;
  /** Sends a push that does not follow from changed records. Only online players get it. */
  push<R extends PushRoute>(to: Player, route: R, body: PushBody<R>): void;
  /** Rewards of watched videos, by `Video` code. */
  readonly videos: Readonly<Record<number, (p: Player, x: Context, activityId: string) => void>>;
  /** What is sold under a pay id. */
  saleOf(payId: number): Sale | undefined;
  /** A new record like the one that the player began with. */
  newcomer(p: Player): Player;
  /** Red dots that the server lights for the player. */
  reds(p: Player): number[];
  /** In test mode locks and time checks of battles are skipped. */
  readonly testMode: boolean;
  /** The address by which the client reached the server: "ws://host:port". */
  readonly origin: string;
}
