import { OTHER_DEVICE } from '../content/vocabulary';
import { activitiesWith } from './core/activities';
import type { Context } from './core/Context';
import { isOver, now, numberOf, setOffset } from './core/clock';
import { takeGrowth } from './core/Growth';
import { countOnline } from './core/online';
import type { Player } from './core/Player';
import { afterAnswer, beforeAnswer, growthPushes, type Push, totalPushes } from './core/pushes';
import { Refusal } from './core/Refusal';
import { fillTeam, unlock } from './core/unlocks';
import type { World } from './core/World';
import type { Fault, Faults } from './Faults';
import { cutDeaf, type Link } from './Link';
import { checkLocks } from './locks';
import { type Origin, Request } from './Request';
import { daily, due, gateRoutes, returned, routes, testRoutes } from './rules';
import { Session, type Shown } from './Session';
import type { Changes, Store } from './Store';
import { decodeBody } from './wire';

/** Milliseconds of silence after which a connection is taken for dead; clients ping more often. */
const longestSilence = 60_000;
/** Milliseconds without a request after which a connection without login is closed. Returning players reconnect. */
const longestWithoutLogin = 60_000;
/** Milliseconds between two log entries about failed saves. On a full disk every request fails. */
const logPause = 60_000;
/** Number of `sweep` calls that cover all sessions once. */
const sweepsForAll = 50;

type Body = { OpenId?: string; VideoType?: number } | undefined;
type Handlers<Args extends unknown[]> = Record<string, ((...args: Args) => object | undefined) | undefined>;
/** A decoded request and its connection. */
interface Call {
  link: Link;
  route: string;
  id: number;
  body: Body;
}
/** Frames to send, by connection. They wait until the changes are saved. */
type Outgoing = Map<Link, Uint8Array[]>;

/**
 * Handles requests one after another. Changes are saved before answers and pushes are sent; a refused or failed request
 * changes nothing.
 */
export class Game {
  private readonly links = new Set<Link>();
  private readonly sessions = new Map<number, Session>();
  private toSweep: Session[] = [];
  private readonly rules: Handlers<[Player, Body, Context]>;
  private failureLoggedAt = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly store: Store,
    /** Deliberate faults; only in test mode. */
    private readonly faults?: Faults,
  ) {
    this.rules = { ...routes, ...(faults && testRoutes) } as unknown as Handlers<[Player, Body, Context]>;
    this.followClock();
  }

  opened(link: Link): void {
    this.links.add(link);
  }

  /** Decodes and handles a client's request. */
  request(link: Link, route: string, id: number, bytes: Uint8Array): void {
    let body: Body;
    try {
      body = decodeBody(route, 'request', bytes);
    } catch {
      link.send(link.refusal(route, id, 'PARAMS_ERROR'));
      return;
    }
    const fault = this.faults?.take(route, body?.OpenId ?? this.openIdOf(link));
    if (fault?.do === 'dropBefore') link.close();
    else if (fault?.do === 'kick') link.kick(fault.text);
    else if (fault?.do === 'refuse') link.send(link.refusal(route, id, fault.text));
    else this.answer({ link, route, id, body }, fault);
  }

  private answer(call: Call, fault?: Required<Fault>): void {
    const { link, route, id } = call;
    const request = this.newRequest(link);
    let outgoing: Outgoing;
    try {
      outgoing = link.serverId ? this.inGame(request, call) : this.atGate(request, call);
    } catch (error) {
      this.giveUp(request);
      outgoing = new Map([[link, link.refusal(route, id, reasonOf(error, route))]]);
    }
    if (fault?.do === 'dropAfter') link.close();
    else if (fault?.do === 'late') setTimeout(() => this.deliver(outgoing, request), fault.ms);
    else if (fault?.do !== 'silent') this.deliver(outgoing, request);
  }

  /** Changes records without a client's request, and sends the resulting pushes. Settles when the changes are on the disk. */
  async run(work: (x: Request) => void): Promise<void> {
    const request = this.newRequest({ serverId: 0, origin: '' });
    let outgoing: Outgoing;
    try {
      work(request);
      outgoing = this.finish(request);
    } catch (error) {
      this.giveUp(request);
      throw error;
    }
    await this.deliver(outgoing, request);
  }

  /**
   * Closes connections without login that request nothing. For a share of the sessions, closes dead connections and runs
   * what is due.
   */
  sweep(): void {
    cutDeaf(this.links);
    for (const link of this.links) if (!link.userId && Date.now() - link.asked > longestWithoutLogin) link.close();
    if (!this.toSweep.length) this.toSweep = [...this.sessions.values()];
    for (const { userId, link } of this.toSweep.splice(0, Math.ceil(this.sessions.size / sweepsForAll))) {
      if (this.sessions.get(userId)?.link !== link) continue;
      if (Date.now() - link.heard > longestSilence) link.close();
      else this.runQuietly((x) => due(x.player(userId), x));
    }
  }

  closed(link: Link): void {
    this.links.delete(link);
    const session = this.sessionOf(link);
    if (!session) return;
    this.sessions.delete(session.userId);
    this.runQuietly((x) => countOnline(x.player(session.userId)));
  }

  /** Runs background work: errors are logged, not thrown. */
  private runQuietly(work: (x: Request) => void): void {
    this.run(work).catch((error) => reasonOf(error, 'background work'));
  }

  private atGate(request: Request, { link, route, id, body }: Call): Outgoing {
    const rule = (gateRoutes as unknown as Handlers<[Body, Context]>)[route];
    if (!rule) throw new Refusal('功能未开启');
    return this.finish(request, link, link.answer(route, id, rule(body, request)));
  }

  private inGame(request: Request, { link, route, id, body }: Call): Outgoing {
    const signsIn = route === 'login.login';
    const session = signsIn ? new Session(request.character(body?.OpenId ?? '').userId, link) : this.sessionOf(link);
    if (!session) throw new Refusal('LOGIN_REQUIRED');
    const rule = this.rules[route];
    if (route.startsWith('test.') && !(this.faults && link.isLocal)) throw new Refusal('仅测试模式可用');
    if (!rule) {
      // Players read the same when a function is locked.
      if (this.faults) console.warn(`No file listed in server/rules/index.ts answers "${route}".`);
      throw new Refusal('功能未开启');
    }

    const p = request.player(session.userId);
    if (!signsIn) countOnline(p);
    catchUp(p, session, request);
    checkLocks(p, route, body);
    // The client may have missed pushes before this login.
    const lacksTotals = !session.hasTotals && !p.isNew && !route.startsWith('login.');
    if (lacksTotals) returned(p, request);
    const outgoing = this.finish(request, link, link.answer(route, id, rule(p, body, request)));
    if (signsIn) this.admit(session, p);
    else if (lacksTotals) {
      outgoing.get(link)?.push(...pack(link, totalPushes(p)));
      session.hasTotals = true;
    }
    return outgoing;
  }

  /** Saves the changes. Returns the frames for all online players concerned; those for `asking` include the answer. */
  private finish(request: Request, asking?: Link, answer: Uint8Array[] = []): Outgoing {
    for (const p of request.players) openReached(p, this.world.opened, request);
    const changes = this.store.changes();
    const outgoing: Outgoing = new Map(asking && [[asking, answer]]);
    const news = new Map<Session, Shown>();
    for (const p of request.players) {
      const pushes = [...(request.pushes.get(p) ?? []), ...growthPushes(p, takeGrowth(p))];
      const session = this.sessions.get(p.userId);
      if (!session) continue;
      const { link } = session;
      if (changes.records.size) {
        const { shown, pushes: more } = this.newsFor(session, p, changes.records.get(p));
        news.set(session, shown);
        pushes.push(...more);
      }
      outgoing.set(link, [...pack(link, beforeAnswer(pushes)), ...(outgoing.get(link) ?? []), ...pack(link, afterAnswer(pushes))]);
    }
    this.save(changes);
    for (const [session, shown] of news) {
      session.shown = shown;
      session.checkedAt = 0;
    }
    return outgoing;
  }

  private newsFor(session: Session, { userId, guildId }: Player, changed = new Map<string, string>()): ReturnType<Session['news']> {
    const around = { world: this.world, guild: this.store.get('guild', guildId) };
    return session.news(this.store.get('player', userId) as Player, changed, around);
  }

  private save(changes: Changes): void {
    try {
      this.store.save(changes);
    } catch (error) {
      if (performance.now() - this.failureLoggedAt > logPause) {
        this.failureLoggedAt = performance.now();
        console.error(`Nothing can be saved: ${(error as Error).message}`);
      }
      throw new Refusal('服务器无法保存数据，请稍后再试');
    }
    this.followClock();
  }

  private followClock(): void {
    setOffset(this.world.offset);
  }

  private get world(): Readonly<World> {
    return this.store.get('world', 0) as World;
  }

  /** Sends the frames when everything that they tell is on the disk. */
  private async deliver(outgoing: Outgoing, request: Request): Promise<void> {
    await this.store.written;
    for (const [link, frames] of outgoing) link.send(frames);
    for (const [{ userId }, why] of request.kicked) this.dismiss(userId, why);
  }

  /** A character is online once: a second login ends the first. */
  private admit(session: Session, p: Player): void {
    const before = this.sessionOf(session.link);
    if (before) this.sessions.delete(before.userId);
    this.dismiss(p.userId, OTHER_DEVICE);
    this.sessions.set(p.userId, session);
    session.link.userId = p.userId;
    // The client gets these values with its snapshot. Only later changes are pushed.
    session.shown = this.newsFor(session, p).shown;
    session.checkedAt = 0;
  }

  private dismiss(userId: number, why: string): void {
    const session = this.sessions.get(userId);
    this.sessions.delete(userId);
    // Answers that still wait for the disk are sent first.
    if (session) this.store.written.then(() => session.link.kick(why));
  }

  private giveUp(request: Request): void {
    this.store.undo();
    for (const p of request.players) {
      takeGrowth(p);
      const session = this.sessions.get(p.userId);
      if (session) session.checkedAt = 0;
    }
  }

  private newRequest(from: Origin): Request {
    return new Request(this.store, from, this.faults !== undefined, (userId) => this.sessions.has(userId));
  }

  private sessionOf(link: Link): Session | undefined {
    const session = this.sessions.get(link.userId);
    return session?.link === link ? session : undefined;
  }

  private openIdOf(link: Link): string {
    return this.store.get('player', this.sessionOf(link)?.userId ?? 0)?.openId ?? '';
  }
}

/** Changes the record as the time since the player's last request demands. */
function catchUp(p: Player, session: Session, request: Request): void {
  if (isOver(p.day, numberOf('day'))) {
    daily(p, request);
    p.day = numberOf('day');
  }
  if (session.checkedAt !== now()) due(p, request);
  session.checkedAt = now();
}

/** Unlocks the functions and the places in the line-up that the player has reached by now. */
function openReached(p: Player, opened: number, request: Request): void {
  const functions = unlock(p, opened);
  if (functions.length) {
    request.push(p, 'scene.push', { UnlockScene: functions });
    const activities = activitiesWith(functions, p, opened);
    if (activities.length) request.push(p, 'activity.push', { ActivityList: activities });
  }
  fillTeam(p);
}

const pack = (link: Link, pushes: Push[]): Uint8Array[] => pushes.flatMap(({ route, body }) => link.push(route, body));

/** The refusal text for the player. Unexpected errors are logged. */
function reasonOf(error: unknown, route: string): string {
  if (error instanceof Refusal) return error.message;
  console.error(`${route} failed:`, error);
  return '服务器错误';
}
