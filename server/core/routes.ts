import type { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';
import type { Messages } from '../../src/auto/messages';
import type { Context } from './Context';
import type { Fields } from './fields';
import type { Guild } from './Guild';
import type { Player } from './Player';
import type { Sale } from './Sale';
import type { World } from './World';

type Entry = (typeof Msg_Protocol)[keyof typeof Msg_Protocol];
type PushEntry = (typeof Msg_Push_Protocol)[keyof typeof Msg_Push_Protocol];
type Message<Name> = Name extends keyof Messages ? Messages[Name] : undefined;

export type Route = Entry['Req'];
export type PushRoute = PushEntry['Res'];

/** What a request carries; `undefined` for routes without a body. */
export type Body<R extends Route> = Message<Extract<Entry, { Req: R }>['CS']>;
/** Body of the answer; `undefined` if the status is enough. */
export type Answer<R extends Route> =
  Message<Extract<Entry, { Req: R }>['SC']> extends infer A ? (A extends object ? A : undefined) : never;
export type PushBody<R extends PushRoute> = Message<Extract<PushEntry, { Res: R }>['sc']>;

type Rule<R extends Route> = (p: Player, body: Body<R>, x: Context) => Answer<R>;
/** The routes of a feature on the game server. */
export type Rules = { [R in Route]?: Rule<R> };
/** The routes of the gate. Their rules get no player, since no character is chosen yet. */
export type GateRules = { [R in Route]?: (body: Body<R>, x: Context) => Answer<R> };

/** What red dots depend on besides the player's record. */
export interface Around {
  world: Readonly<World>;
  /** The player's guild. */
  guild?: Readonly<Guild>;
  /** Given after a login only, because looking through all members of a guild takes long. */
  people?: Context['people'];
}

/** What a rules file exports. */
export interface Feature {
  routes: Rules;
  /** Fields that the feature adds to a player's record, with their start values. */
  fields?: Fields;
  /** Gives the rewards of watched videos, by `Video` code. */
  videos?: Record<number, (p: Player, x: Context, activityId: string) => void>;
  /** The feature's sale under a pay id. */
  saleOf?: (payId: number) => Sale | undefined;
  /** Gives a tester's account something to try. */
  grown?: (p: Player) => void;
  /** Whether a red dot is lit, by its `Red` code, or how many things light it: each further one is pushed, too. */
  reds?: Record<number, (p: Player, around: Around) => boolean | number>;
  /** Runs once on a player's new day. */
  daily?: (p: Player, x: Context) => void;
  /** Repeats what the client may have missed; runs on the first request after a login. */
  returned?: (p: Player, x: Context) => void;
  /** Applies what has become due with time. Runs before requests, and regularly for online players. */
  due?: (p: Player, x: Context) => void;
}
