import { E_ItemId } from '../content/vocabulary';
import type { Context } from './core/Context';
import { now } from './core/clock';
import { type Founding, type Guild, newGuild } from './core/Guild';
import { sendMail } from './core/mail';
import type { Player } from './core/Player';
import type { Push } from './core/pushes';
import { Refusal } from './core/Refusal';
import type { PushBody, PushRoute } from './core/routes';
import { Entry, entryOf } from './core/servers';
import type { Account, World } from './core/World';
import { grown, newcomer } from './people';
import { reds, saleOf, videos } from './rules';
import type { Store } from './Store';

/** The game server and address that a request came to, and the address that it came from, if that is known. */
export interface Origin {
  serverId: number;
  origin: string;
  home?: string;
}

/** The context of one request: hands out records and collects pushes. */
export class Request implements Context {
  readonly videos = videos;
  readonly saleOf = saleOf;
  /** Players whose records were handed out. */
  readonly players = new Set<Player>();
  readonly pushes = new Map<Player, Push[]>();
  readonly kicked = new Map<Player, string>();

  constructor(
    private readonly store: Store,
    private readonly from: Origin,
    readonly testMode: boolean,
    readonly isOnline: (userId: number) => boolean,
  ) {}

  get origin(): string {
    return this.from.origin;
  }

  get world(): World {
    return this.store.change('world', 0) as World;
  }

  account(typed: string): Account {
    const openId = typed.trim();
    // The database cannot tell names apart that differ in control characters or halves of surrogate pairs.
    if (!openId || openId.length > 64 || /[\p{Cc}\p{Cs}]/u.test(openId)) throw new Refusal('PARAMS_ERROR');
    const known = this.store.change('account', openId) ?? this.store.change('account', turned(openId));
    if (!known && !this.testMode) letIn(this.from.home);
    return known ?? this.store.add('account', openId, { openId, server: 0, characters: {} });
  }

  player(userId: number): Player {
    const p = this.store.change('player', userId);
    if (!p) throw new Refusal('USER_NOT_FOUND');
    this.players.add(p);
    return p;
  }

  get people(): ReadonlyMap<number, Readonly<Player>> {
    return this.store.all('player') as ReadonlyMap<number, Readonly<Player>>;
  }

  named(name: string): number[] {
    return this.store.named(name);
  }

  guild(id: number): Guild {
    const guild = this.store.change('guild', id);
    if (!guild) throw new Refusal('该营地已解散');
    return guild;
  }

  get guilds(): ReadonlyMap<number, Readonly<Guild>> {
    return this.store.all('guild') as ReadonlyMap<number, Readonly<Guild>>;
  }

  addGuild(founding: Founding): Guild {
    const id = this.world.nextGuildId++;
    return this.store.add('guild', id, newGuild(id, founding, now()));
  }

  removeGuild(id: number): void {
    this.store.remove('guild', id);
  }

  reds(p: Player): number[] {
    const world = this.store.get('world', 0) as World;
    return [...reds(p, { world, guild: this.guilds.get(p.guildId), people: this.people }).keys()];
  }

  /** The character of the account on this connection's server, created if missing. */
  character(typed: string): Player {
    const account = this.account(typed);
    const { openId } = account;
    const entry = entryOf(account, this.from.serverId);
    if (entry !== Entry.Open) throw new Refusal(entry === Entry.Full ? '当前服务器已经停止创建角色' : '服务器维护中');
    const known = account.characters[this.from.serverId];
    if (known) return this.player(known);
    const userId = this.world.nextId++;
    account.characters[this.from.serverId] = userId;
    const p = this.store.add('player', userId, newcomer({ userId, openId, serverId: this.from.serverId }, this.world.opened));
    if (this.testMode && /^(full|poor)/.test(openId)) grown(p, openId.startsWith('full'));
    sendMail(p, '欢迎来到橡果大陆', '勇士，这是村长为你准备的旅费。祝你一路平安！', [[E_ItemId.Diamond, 50]]);
    this.players.add(p);
    return p;
  }

  newcomer(p: Player): Player {
    return newcomer(p, this.world.opened);
  }

  remove(p: Player): void {
    delete this.account(p.openId).characters[p.serverId];
    this.store.remove('player', p.userId);
    this.players.delete(p);
    this.kicked.set(p, '角色已删除');
  }

  push<R extends PushRoute>(to: Player, route: R, body: PushBody<R>): void {
    const pushes = this.pushes.get(to) ?? [];
    this.pushes.set(to, [...pushes, { route, body } as Push]);
  }
}

/** The name with its first letter in the other case. Phones begin with a capital letter by themselves, computers do not. */
function turned(name: string): string {
  const [first = ''] = name;
  const capital = first.toUpperCase();
  return (first === capital ? first.toLowerCase() : capital) + name.slice(first.length);
}

/** New accounts that the server takes at once: a flood of them would fill the memory. */
const mostNewcomers = 1000;
/** The same from one address, so that somebody who makes up names does not keep all others out. */
const mostFromOne = 300;
/** Seconds until one more is taken. */
const newcomerEvery = 10;
/** By address, and for all together: the second of this process at which the server takes as many at once again. */
const restedAt = new Map<string, number>();

/** Refuses a new account if there were too many lately. */
function letIn(home?: string): void {
  const second = performance.now() / 1000;
  const limits = new Map([['all', mostNewcomers]]);
  if (home) limits.set(home, mostFromOne);
  for (const [who, at] of restedAt) if (at <= second) restedAt.delete(who);
  for (const [who, most] of limits)
    if ((restedAt.get(who) ?? second) > second + (most - 1) * newcomerEvery) throw new Refusal('新玩家过多，请稍后再试');
  for (const who of limits.keys()) restedAt.set(who, (restedAt.get(who) ?? second) + newcomerEvery);
}
