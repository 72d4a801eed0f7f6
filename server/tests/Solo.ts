import type { Context } from '../core/Context';
import { now } from '../core/clock';
import { takeGrowth } from '../core/Growth';
import { type Founding, type Guild, newGuild } from '../core/Guild';
import { looksOf } from '../core/names';
import type { Player } from '../core/Player';
import { afterAnswer, beforeAnswer, growthPushes, type Push } from '../core/pushes';
import { Refusal } from '../core/Refusal';
import type { PushBody, PushRoute } from '../core/routes';
import { fillTeam, unlock } from '../core/unlocks';
import { type Account, newWorld } from '../core/World';
import { newcomer } from '../people';
import { reds, routes, saleOf, videos } from '../rules';

/** Runs the rules for a single player, without connection and saved records. For trying out battles. */
export class Solo implements Context {
  readonly testMode = true;
  readonly origin = '';
  readonly videos = videos;
  readonly saleOf = saleOf;
  readonly world = newWorld(now());
  readonly me = newcomer({ userId: 1, openId: 'solo', serverId: 1 }, this.world.opened);
  readonly isOnline = () => true;
  readonly people = new Map([[this.me.userId, this.me]]);
  readonly guilds = new Map<number, Guild>();
  private readonly pushes: Push[] = [];

  /** All stages before `stage` are won. */
  constructor(stage: number) {
    this.me.maxStage = stage - 1;
    this.me.isNew = stage === 1;
    unlock(this.me, this.world.opened);
    fillTeam(this.me);
    takeGrowth(this.me);
  }

  /** Handles a request. Returns all messages for the client in order; the answer has the route of the request. */
  ask(route: string, body: object): { route: string; body: object }[] {
    const rule = (routes as Record<string, ((p: Player, body: object, x: Context) => object | undefined) | undefined>)[route];
    if (!rule) throw new Refusal(`no rule for ${route}`);
    const answer = rule(this.me, body, this) ?? {};
    const pushes = [...this.pushes.splice(0), ...growthPushes(this.me, takeGrowth(this.me))];
    return [...beforeAnswer(pushes), { route, body: answer }, ...afterAnswer(pushes)];
  }

  player(): Player {
    return this.me;
  }

  named(name: string): number[] {
    return [...this.people.values()].flatMap((p) => (looksOf(p.name) === looksOf(name) ? p.userId : []));
  }

  guild(id: number): Guild {
    const guild = this.guilds.get(id);
    if (!guild) throw new Refusal('DATA_NOT_FOUND');
    return guild;
  }

  addGuild(founding: Founding): Guild {
    const guild = newGuild(1, founding, now());
    this.guilds.set(guild.id, guild);
    return guild;
  }

  removeGuild(id: number): void {
    this.guilds.delete(id);
  }

  account(openId: string): Account {
    return { openId, server: 1, characters: { 1: this.me.userId } };
  }

  newcomer(p: Player): Player {
    return newcomer(p, this.world.opened);
  }

  remove(): void {}

  push<R extends PushRoute>(_to: Player, route: R, body: PushBody<R>): void {
    this.pushes.push({ route, body } as Push);
  }

  reds(p: Player): number[] {
    return [...reds(p, { world: this.world }).keys()];
  }
}
