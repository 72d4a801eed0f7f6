import { MILLIS, WHOLE } from '../../../../content/units';
import { Vec2 } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import { E_AtkMode } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { convertPos } from '../../manager/positions';
import type { Slime } from '../../role/monster/Slime';
import { traitsOf } from '../traits';
import type { SkillEngine } from './SkillEngine';

interface Clock {
  running: boolean;
  /** Seconds since the cooldown began. */
  time: number;
  /** Total seconds for which the clock did not run. */
  stood: number;
  /** Seconds by which the last shot was late, since shots wait for a frame. The next cooldown is shorter by them. */
  late: number;
}

/** Seconds from the end of a cooldown to the shot: two frames at 60 a second, and as long at any other rate or speed of the battle. */
const TO_SHOT = 1 / 30;
/** Seconds after which a clock that does not run is started again, in case its start was missed. */
const FORGOTTEN = 10_000;
/** Seconds until a skill is ready whose cooldown is skipped. */
const AGAIN = 0.1;
/** Share of the impact's width that has to overlap a monster. */
const LEAST_OVERLAP = 0.3;
const heroPos = new Vec2();

/** Cooldowns of the skills, and the search for monsters in range. */
export class Cooldowns {
  /** `Target.uuid` of the monster at which the hero's impact aims. */
  ImpactTargetUuid = '';
  readonly #clocks = new Map<number, Clock>();
  /** Skills that wait for a monster in range. */
  #ready: SkillRecord[] = [];
  /** Skills that are ready again as soon as their next cooldown begins. */
  readonly #skips = new Set<number>();
  /** Speeds up the map after a delay. Set while nothing is fired. */
  #hurry: (() => void) | null = null;

  constructor(private readonly engine: SkillEngine) {}

  /** The skill fires as soon as a monster is in range. */
  makeReady(record: SkillRecord): void {
    if (!this.#isReady(record.Id)) this.#ready.push(record);
  }

  /** Fires what is ready and has a target. */
  updataSkill(): void {
    const { actor, manager, firing, triggers } = this.engine;
    let fired = false;
    if (this.#ready.length && actor) {
      convertPos(manager.game.layers.NodeMap, actor.node, undefined, heroPos);
      const waiting: SkillRecord[] = [];
      for (const record of this.#ready) {
        if (!record.IsOpen || traitsOf(record.Id).isCastByOthers || !this.getAtkRangeIsHaveMonster(record, heroPos)) {
          waiting.push(record);
          continue;
        }
        const clock = this.#clocks.get(record.Id);
        if (clock) clock.running = false;
        else this.#clocks.set(record.Id, { running: false, time: 0, stood: 0, late: 0 });
        const fire = (): void => firing.createSkill(record, this.engine.canvasPos, actor.node);
        fire();
        triggers.addUseSkillCount(record.Id, record.CoreBaseId);
        triggers.isExtraShoot(fire);
        fired = true;
      }
      if (fired) this.#ready = waiting;
    }
    if (fired) this.#slowDown();
    else this.#hurryUp();
  }

  /** Advances the cooldowns. */
  skillUpdate(dt: number): void {
    const { records, manager, stats } = this.engine;
    if (manager.field.gameover) return;
    for (const record of records.MySkillArr) {
      if (!record.IsOpen || !record.CD) continue;
      const clock = this.#clocks.get(record.Id);
      if (!clock) this.#restart(record.Id);
      else if (!clock.running) {
        clock.stood += dt;
        if (clock.stood > FORGOTTEN) this.#restart(record.Id);
      } else {
        clock.time += dt;
        // What is ready now is fired in the next frame.
        const late = clock.time + dt - TO_SHOT - stats.getSkillCd(record) / MILLIS;
        if (late < 0 || this.#isReady(record.Id)) continue;
        clock.running = false;
        // At most a frame, as `reduceSkillCd` must not shorten the next cooldown, too.
        clock.late = Math.min(late, dt);
        this.#ready.push(record);
      }
    }
  }

  /** Restarts the cooldown after the skill's interval `AS`. `isStartCd`: the slot shows it. */
  resetSkillCd(record: SkillRecord, isStartCd = true): void {
    const { Id, AS, IsOpen, AtkMode } = record;
    if (!IsOpen || !this.#clocks.has(Id)) return;
    if (AtkMode === E_AtkMode.Laser2) GameData.I.clearLaserTouchNode();
    this.delayToResetCd(AS / MILLIS, (late) => this.#begin(Id, isStartCd && !traitsOf(Id).hidesCooldown, late));
  }

  /** Shortens the running cooldown by a share of the whole, in 1/10000. */
  reduceSkillCd(id: number, rate: number): void {
    const { records, stats, manager, isTeammales } = this.engine;
    const record = records.getMySkill(id);
    if (!record) return;
    const seconds = (stats.getSkillCd(record) * rate) / WHOLE / MILLIS;
    if (!isTeammales) manager.game.skillBar.skillUpdateCd(record.CoreBaseId, seconds);
    const clock = this.#clocks.get(id);
    if (clock) clock.time += seconds;
  }

  /** The skill will be ready again as soon as its next cooldown begins. */
  skipNext(id: number): void {
    this.#skips.add(id);
  }

  /** Calls back after `s` seconds of battle time, and tells how many more have passed. */
  delayToResetCd(s: number, callback: (late: number) => void): void {
    const { pace } = this.engine.firing;
    this.engine.manager.game.scheduleOnce((passed) => callback(passed * pace - s), s / pace);
  }

  /** Counts this disk as ended. The last one starts the cooldown. */
  resetBaguaCd(record: SkillRecord): void {
    const { placement, actor } = this.engine;
    placement.baguaCount -= 1;
    if (placement.baguaCount > 0) return;
    this.resetSkillCd(record);
    actor.life.addImmnuneHarmTimes(record.Id);
  }

  /** Whether a monster ahead of the hero is in range. `hero`: his position on the map. */
  getAtkRangeIsHaveMonster(record: SkillRecord, hero = this.engine.mapPos): boolean {
    const { manager, stats } = this.engine;
    const { game, monsters } = manager;
    if (game.snake.isOn || record.AtkMode === E_AtkMode.SurBlade) return true;
    const range = stats.getAtkScopeTypeValue(record);
    if (traitsOf(record.Id).impact === 'main') return this.#aimImpact(record, range, hero);
    for (const monster of monsters.SlimesArr) {
      const { node } = monster;
      if (!node?.isValid || monster.IsRemove || monster.IsDie || node.y <= hero.y) continue;
      if (monsters.getApartDis(record.AtkScopeType, node, hero) <= range) return true;
    }
    return false;
  }

  /** The monster that an impact strikes. Each wave aims anew, since the last one may have killed its target. */
  impactTarget(record: SkillRecord): Slime | null {
    const { manager, stats, mapPos } = this.engine;
    const found = this.#aimImpact(record, stats.getAtkScopeTypeValue(record), mapPos);
    return found ? manager.game.targets.getLaserTarget(this.ImpactTargetUuid) : null;
  }

  /** The impact aims at the monster that it overlaps most. */
  #aimImpact(record: SkillRecord, range: number, hero: Vec2): boolean {
    const { monsters } = this.engine.manager;
    const width = record.Rng[0] ?? 0;
    let most = LEAST_OVERLAP * width;
    let found = false;
    for (const monster of monsters.SlimesArr) {
      const { node, boxCollider } = monster;
      if (!node?.isValid || !node.active || !boxCollider?.enabled || monster.IsRemove || monster.IsDie || node.y <= hero.y) continue;
      if (monsters.getApartDis(record.AtkScopeType, node, hero) > range) continue;
      const overlap = monsters.getRepeatWidth(node.x, boxCollider.size.width, hero.x, width);
      if (overlap <= most) continue;
      most = overlap;
      found = true;
      this.ImpactTargetUuid = monster.uuid;
    }
    return found;
  }

  #isReady(id: number): boolean {
    for (const record of this.#ready) if (record.Id === id) return true;
    return false;
  }

  #restart(id: number): void {
    this.#clocks.set(id, { running: true, time: 0, stood: 0, late: 0 });
  }

  #begin(id: number, isStartCd: boolean, late: number): void {
    const clock = this.#clocks.get(id);
    if (!clock) return;
    clock.running = true;
    clock.time = clock.late + late;
    if (isStartCd && !this.engine.isTeammales) this.engine.manager.game.skillBar.skillStartCd(id);
    // The other objects of the cast may begin the same cooldown a moment later.
    if (this.#skips.delete(id)) this.engine.manager.game.scheduleOnce(() => this.reduceSkillCd(id, WHOLE), AGAIN);
  }

  /** Without a target for any skill, the map scrolls faster until there is one. */
  #hurryUp(): void {
    if (this.#hurry || this.engine.isTeammales) return;
    const { game } = this.engine.manager;
    const { GameSpeedConfing } = GameConfig.instance;
    this.#hurry = () => {
      GameSpeedConfing.AddSpeedType = 3;
      game.speed.startAddSpeed();
    };
    game.scheduleOnce(this.#hurry, GameSpeedConfing.NoBulletAddSpeedTime);
  }

  #slowDown(): void {
    if (!this.#hurry) return;
    const { game } = this.engine.manager;
    game.unschedule(this.#hurry);
    this.#hurry = null;
    game.speed.reduceAddSpeed3();
  }
}
