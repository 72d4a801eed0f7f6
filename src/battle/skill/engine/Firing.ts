import { E_TimingType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import type { EffectRow } from '../../../auto/tables';
import type { GameNode, Point } from '../../../engine';
import { Cfg, mcMgr, spineMgr } from '../../../framework';
import type { SkillRecord } from '../../contracts';
import { E_AtkMode, E_DmgType, E_EffectId, E_EffectKind, E_HurtMode } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { convertToCanvasPos } from '../../manager/positions';
import { traitsOf } from '../traits';
import { copyRecord } from './makeRecord';
import type { SkillEngine } from './SkillEngine';

/** One projectile that waits to be placed. */
export interface Projectile {
  record: SkillRecord;
  /** `Effect` row with its look. */
  effect: EffectRow | undefined;
  /** Start position on the canvas. */
  from: Point;
  /** Deviation from straight up, in degrees. */
  angle: number;
  /** Sideways distance from the hero. */
  aside: number;
  /** Position in its wave. */
  index: number;
  count: number;
  /** If this is a piece of a trail: record of the projectile that leaves it. */
  leader?: SkillRecord;
  node?: GameNode | null;
}

/** Maximum of new projectiles per frame, because each one costs a node, a look and a collider. */
const AT_ONCE = 5;
/** Degrees between the projectiles of a wave. */
const SPREAD = 20;

/** Fires waves of projectiles, a few in each frame. */
export class Firing {
  /** The newest piece of each trail, by the record of the projectile that leaves the trail. */
  readonly trails = new WeakMap<SkillRecord, GameNode>();
  readonly #queue: Projectile[] = [];

  constructor(private readonly engine: SkillEngine) {}

  /** `Effect` row of the skill's projectiles. */
  lookOf({ HeroBulletId }: SkillRecord): EffectRow | undefined {
    const look = GameData.I.heroBullet.find(({ Id }) => Id === HeroBulletId);
    return look && Cfg.get('Effect', look.PreFab, true);
  }

  /** Preloads the skill's look, because its first shots would be invisible otherwise. */
  fetchLook(record: SkillRecord): void {
    const { Type, Path = '' } = this.lookOf(record) ?? {};
    if (Type === E_EffectKind.Animation) mcMgr.loadMc(Path, () => {});
    else if (Type === E_EffectKind.Skeleton) spineMgr.loadSpine(Path, () => {});
  }

  /** Fires a skill from this point on the canvas. Later waves start where `node` is by then. */
  createSkill(record: SkillRecord, canvasPos?: Point, node?: GameNode | null): void {
    const { engine } = this;
    if (GameConfig.instance.IsHeroDie) return;
    const { isChain, isDisk, keepsTargets } = traitsOf(record.Id);
    if (!record.ExtraSkill && !(isChain && record.BornNodeUuid)) engine.harm.recordSkillTimes(record.CoreBaseId, record.Id);
    if (record.AtkMode === E_AtkMode.SurBlade) {
      engine.blades.addSurBlade3(record);
      engine.triggers.openKeepTimeAdd(record.Id, true);
      return;
    }
    if (keepsTargets) engine.placement.kept.clear();
    const waves = engine.stats.getAllWaveNum(record);
    const isCopy = isChain && (record.BornNodeUuid !== undefined || record.ExtraSkill === true);
    let from = canvasPos ?? engine.canvasPos;
    let shot = 0;
    const wave = (): void => {
      if (shot >= waves || GameConfig.instance.IsHeroDie) return;
      if (node?.isValid) from = convertToCanvasPos(node);
      this.addSkillWave(record, from, engine.stats.getAllLaunchNum(record), undefined, node);
      shot += 1;
      if (isCopy) return;
      if (shot === 1) this.#begun(record);
      // The cooldown of disks starts after their last hop.
      if (shot === waves && record.HurtMode === E_HurtMode.Once && !record.ExtraSkill && !isDisk) engine.cooldowns.resetSkillCd(record);
    };
    wave();
    const interval = engine.stats.getSkillAS(record) / this.pace;
    if (waves > 1) engine.manager.game.schedule(wave, interval, waves - 2, interval);
  }

  /** Fires a copy of a skill that differs in some fields. See `Timing.answer` for copies that are casts of their own. */
  createCopy(record: SkillRecord, changes: Partial<SkillRecord>, canvasPos: Point, node?: GameNode): void {
    this.createSkill(Object.assign(copyRecord(record), changes), canvasPos, node);
  }

  /** Puts the projectiles of one wave into the queue. */
  addSkillWave(record: SkillRecord, from: Point, count: number, leader?: SkillRecord, node?: GameNode | null): void {
    const effect = this.lookOf(record);
    const { AtkMode } = record;
    const [step = 0] = record.AtkModeParam;
    for (let index = 0; index < count; index++) {
      const place = index - (count - 1) / 2;
      const isLine = AtkMode === E_AtkMode.StraightLine;
      const angle = isLine ? 0 : place * (AtkMode === E_AtkMode.Straight ? step : SPREAD);
      this.#queue.push({ record, effect, from, angle, aside: isLine ? place * step : 0, index, count, leader, node });
    }
    this.engine.timing.dealFewTimesData(record);
  }

  updateTask(): void {
    for (let i = 0; i < AT_ONCE; i++) {
      const next = this.#queue.shift();
      if (!next) return;
      this.#spawn(next);
    }
  }

  #begun(record: SkillRecord): void {
    const { actor, manager, timing, placement, isTeammales } = this.engine;
    // Bent beams belong to the cast of the first one.
    if ((record.LaserType ?? 0) >= 2) return;
    if (!isTeammales) manager.game.skillBar.skillStartKeep(record);
    actor.followers.playAttack(record);
    timing.fire(record, E_TimingType.Birth, this.engine.canvasPos);
    if (traitsOf(record.Id).isDisk) placement.baguaCount = 0;
  }

  #spawn(shot: Projectile): void {
    this.#paint(shot);
    const { record, effect } = shot;
    const { manager, timing, cooldowns } = this.engine;
    const node = manager.pools.take(`skill${record.Id}`, effect?.PrefabPath ?? '');
    if (!node) {
      console.warn('找不到子弹特效', record.Id, record.HeroBulletId);
      // Without a projectile nothing else would start the cooldown.
      if (record.Duration && !record.ExtraSkill) cooldowns.resetSkillCd(record);
      return;
    }
    timing.fire(record, E_TimingType.Attack, shot.from);
    this.#place(node, shot);
    if (shot.leader) this.trails.set(shot.leader, node);
  }

  /** The second and the third chain of a wave are fire and lightning. */
  #paint(shot: Projectile): void {
    const { FireAndEleChain } = shot.record;
    if (!FireAndEleChain || shot.effect?.Id !== E_EffectId.Chain || !shot.index || shot.index > 2) return;
    const isFire = shot.index === 1;
    shot.effect = Cfg.get('Effect', isFire ? E_EffectId.FireChain : E_EffectId.LightningChain, true);
    shot.record = copyRecord(shot.record);
    shot.record.DmgType = isFire ? E_DmgType.FireDmg : E_DmgType.LightDmg;
  }

  /** Places the projectile at once, or after a delay if the wave comes one by one. */
  #place(node: GameNode, shot: Projectile): void {
    const { placement, manager } = this.engine;
    const seconds = this.#delayOf(shot);
    if (seconds === null) {
      placement.addSkillNode(node, shot);
      return;
    }
    const { life } = node;
    manager.game.scheduleOnce(() => {
      if (!node.isValid || !node.active || node.life !== life) return;
      if (!traitsOf(shot.record.Id).startsWhereFired) shot.from = this.#startOf(shot);
      placement.addSkillNode(node, shot);
    }, seconds);
  }

  /** Factor from battle time to real time, in which timers run. Slow motion is left out, because it is shorter than the timers. */
  get pace(): number {
    return Math.max(1, GameConfig.instance.TimeScale);
  }

  #delayOf({ record, count, index }: Projectile): number | null {
    const { MagicShootTime, MagicShootTimeMin } = GameConfig.instance;
    const { stats } = this.engine;
    const { stagger } = traitsOf(record.Id);
    if (stagger === 'even') return (index * record.AS) / stats.getAllLaunchNum(record) / MILLIS / this.pace;
    if (!stagger && !(record.AtkMode === E_AtkMode.Burst && stats.getAllWaveNum(record) > 1)) return null;
    return Math.min(MagicShootTimeMin * count, (MagicShootTime / count) * index) / this.pace;
  }

  /** Start position of a delayed projectile: the hero has moved meanwhile. */
  #startOf({ record, node, from }: Projectile): Point {
    const { actor } = this.engine;
    if (record.IsHeroSkill) return convertToCanvasPos(actor.SkillPos);
    if (!record.ExtraSkill) return convertToCanvasPos(actor.node);
    return node?.isValid ? convertToCanvasPos(node) : from;
  }
}
