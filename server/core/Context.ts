import type { Founding, Guild } from './Guild';
import type { Player } from './Player';
import type { PushBody, PushRoute } from './routes';
import type { Sale } from './Sale';
import type { Account, World } from './World';

/** What lies around the player who asks. Records handed out may be changed; a refused request changes none. */
export interface Context {
  readonly world: World;
  /** The account of this open id, made when there is none. */
  account(openId: string): Account;
  /** Another player, or a refusal. */
  player(userId: number): Player;
  /** Everybody by user id, for reading. */
  readonly people: ReadonlyMap<number, Readonly<Player>>;
  /** A guild, or a refusal. */
  guild(id: number): Guild;
  /** All guilds by id, for reading. */
  readonly guilds: ReadonlyMap<number, Readonly<Guild>>;
  addGuild(founding: Founding): Guild;
  removeGuild(id: number): void;
  isOnline(userId: number): boolean;
  /** The character of the account on this connection's server, made when there is none. */
  character(openId: string): Player;
  /** Deletes a character and ends its session. */
  remove(p: Player): void;
  /** Tells a player something that does not follow from changed things. Reaches only who is online. */
  push<R extends PushRoute>(to: Player, route: R, body: PushBody<R>): void;
  /** What watched videos give, by what they are watched for. */
  readonly videos: Readonly<Record<number, (p: Player, x: Context, activityId: string) => void>>;
  /** What is sold under a pay id. */
  saleOf(payId: number): Sale | undefined;
  /** The record with which the player began. */
  newcomer(p: Player): Player;
  /** Red dots that the server lights for the player. */
  reds(p: Player): number[];
  /** Testers may start any stage. */
  readonly testMode: boolean;
  /** The address by which the client reached the server: "ws://host:port". */
  readonly origin: string;
}
