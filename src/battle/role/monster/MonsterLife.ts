import { E_MonsterType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { instantiate } from '../../../engine';
import { log } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import type { DamageRecord } from '../../contracts';
import { elements } from '../../data/elements';
import { ConstV, E_HurtLabelType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { between } from '../../manager/chance';
import { convertToCanvasPos } from '../../manager/positions';
import { HpBar } from '../../ui/HpBar';
import { deathFlight } from './deathFlight';
import { killToSkill } from './killToSkill';
import type { Slime } from './Slime';

/** Delay of the skills that are triggered by the death, in milliseconds. */
const ANSWER = [0, 5] as const;

/** The monster's hp: damage, hp bar and death. */
export class MonsterLife {
  Hp = 0;
  #bar: HpBar | null = null;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.removeHpNode();
  }

  /** Sets full hp for a new life. */
  init(): void {
    this.Hp = this.monster.MaxHp;
    if (this.monster.boxCollider) this.monster.boxCollider.enabled = true;
  }

  /** 0 to 1. */
  get MonsHpRate(): number {
    const { MaxHp } = this.monster;
    return MaxHp > 0 ? this.Hp / MaxHp : 0;
  }

  reduceHp(record: DamageRecord, effectId?: number): void {
    const { monster } = this;
    const { manager, buffs, defence, hits, moves } = monster;
    if (!manager || monster.IsInvincible || monster.IsDie || monster.ScreenPosY > ConstV.STARTSKILLPOSY) return;
    if (record.uuid && buffs.isLocked(record.uuid)) return;
    if (GameConfig.instance.OpenMonsInvincible) defence.shieldTime = 1;
    if (this.#shield()) return;
    const { isTeammales = false, dmgType = 0, harmFrom } = record;
    const isImmune = manager.damage.elementImmune(isTeammales, dmgType, monster.MonsStat);
    if (isImmune) log('免疫伤害！！');
    const harm = isImmune ? 0 : Math.floor(record.harm * 100) / 100;
    const engine = manager.engineOf(isTeammales);
    if (harmFrom) engine.triggers.hitTimeAddSkillAddCount(harmFrom, monster.node);
    defence.absorbHarm(record);
    if (harm > 0) buffs.beAtkToSkill(isTeammales);
    const isBoss = monster.MonsterType === E_MonsterType.Boss;
    engine.harm.recordHarm(harmFrom, record.isSeckill ? this.Hp : harm);
    const text = isImmune ? E_HurtLabelType.M : '';
    if (isBoss) this.#hurtBoss(harm, record.isCrit, text, this.#resists(dmgType));
    else {
      this.Hp = Math.max(0, this.Hp - harm);
      monster.poses.setSpineAni('hurt', false, () => monster.poses.setSpineAni('idle', true));
    }
    hits.show(effectId);
    moves.reduceHpToSkill();
    defence.reduceHpToReturnHp();
    defence.reduceHpToAddNewSkill();
    if (isBoss) return;
    if (this.Hp <= 0) this.die(record);
    this.updateHpBar(harm, record.isCrit, text, this.#resists(dmgType));
  }

  heal(hp: number): void {
    this.Hp = Math.min(this.monster.MaxHp, this.Hp + hp);
    this.updateHpBar(-hp);
  }

  /** Kills the monster, whatever hp it has left. */
  monDie(): void {
    if (this.monster.IsDie) return;
    this.Hp = 0;
    this.updateHpBar(this.monster.MaxHp);
    this.die();
  }

  /** Shows the death, and takes the monster off the field. */
  slimeDieAction(): void {
    const { monster } = this;
    const { manager, node, remains } = monster;
    monster.ReadyDie = true;
    monster.buffLooks.removeAllBuffEfx();
    remains.dieToSkill({ x: node.x, y: node.y });
    deathFlight(monster, manager.game.speed.BossBgAdd > 0 ? 0 : monster.Exp);
  }

  // ---- hp bar ----

  /** A negative `harm` heals. `text` replaces the number. */
  updateHpBar(harm: number, isCrit = false, text = '', isDefense = false): void {
    // No hp bar is created for hits whose number would not be shown.
    if (this.#bar || !this.monster.manager.game.harmSigns.isSilent(this.monster.MonsterType, isCrit))
      this.#hpBar?.setHpProgress(this.MonsHpRate, harm, true, isCrit, text, isDefense);
    // An empty bar returns to its pool by itself.
    if (this.Hp <= 0) this.#bar = null;
  }

  removeHpNode(): void {
    this.#bar?.removeHpBar();
    this.#bar = null;
  }

  get #hpBar(): HpBar | null {
    if (this.#bar?.isValid && this.#bar.node.parentNode) return this.#bar;
    const { manager, node, hpBar, HpPos, MonsterType } = this.monster;
    if (manager.game.snake.isOn) return null;
    const made = manager.pools.outNodePool(hpBar) ?? instantiate(hpBar);
    manager.pools.addChildNode(manager.game.layers.NodeFollow, made, 'hp-bar', { x: node.x + HpPos.x, y: node.y + HpPos.y });
    this.#bar = made.getComponent(HpBar);
    this.#bar?.init(manager, false, node, { x: HpPos.x, y: HpPos.y }, MonsterType);
    return this.#bar;
  }

  // ---- damage ----

  /** Uses up one charge of the shield, which absorbs the whole hit. */
  #shield(): boolean {
    const { defence, manager } = this.monster;
    if (defence.shieldTime <= 0) return false;
    defence.shieldTime -= 1;
    defence.shieldEffect(defence.shieldTime > 0 ? 'animation' : 'hide');
    manager.effects.playSound(E_AudioKey.SHIELD);
    // The hp have not changed, so no bar appears.
    this.#hpBar?.jumpHarmLabel(0, false, E_HurtLabelType.M);
    return true;
  }

  #resists(dmgType: number): boolean {
    const names = elements[dmgType];
    return names !== undefined && this.monster.MonsStat[names.resistance] > 0;
  }

  /** All parts of a boss share the hp bar of the scene. */
  #hurtBoss(harm: number, isCrit: boolean, text: string, isDefense: boolean): void {
    const { bosses } = this.monster.manager.game;
    const label = bosses.BarBossHpActive ? text : E_HurtLabelType.M;
    // The number comes first, because the last blow removes the boss.
    this.#hpBar?.jumpHarmLabel(harm, isCrit, label, true, isDefense);
    bosses.reduceBossHp(harm);
  }

  // ---- death ----

  /** `record`: the hit that killed the monster, if any. */
  die(record?: DamageRecord): void {
    const { monster } = this;
    const { manager, moves, hitPos, boxCollider } = monster;
    moves.resetSkillJump();
    manager.game.HeroObj?.ghosts.resetGhostEndPos(monster.uuid);
    if (record?.harmFrom) {
      const pos = convertToCanvasPos(monster.node);
      const buffs = [...monster.buffs.BuffData.keys()];
      // Uses the scene's timer, since the monster may be removed before.
      const engine = manager.engineOf(record.isTeammales);
      manager.game.scheduleOnce(() => killToSkill(engine, record, pos, buffs), between(...ANSWER) / MILLIS);
    }
    manager.effects.playSound(E_AudioKey.MONS_DIE);
    hitPos.active = false;
    monster.IsDie = true;
    if (boxCollider) boxCollider.enabled = false;
    // The parts of the dragon are no monsters of their own.
    if (!monster.isSnake) manager.monsters.addKillMonsCount(record?.harmFrom);
    this.slimeDieAction();
    const { waves } = manager.game;
    if (!waves.isOn) return;
    monster.pursuit.leaveCrowd();
    waves.delayIsPetChallengeOver();
  }
}
