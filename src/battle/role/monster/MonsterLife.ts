import { E_MonsterType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { type GameNode, instantiate } from '../../../engine';
import { log, soundMgr } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import type { BuffRecord, DamageRecord } from '../../contracts';
import { elements } from '../../data/elements';
import { ConstV, E_HurtLabelType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { getRandNum } from '../../manager/chance';
import { convertToCanvasPos } from '../../manager/positions';
import { HpBar } from '../../ui/HpBar';
import { BLIZZARD } from './Buffs';
import { deathFlight } from './deathFlight';
import { killToSkill } from './killToSkill';
import type { Slime } from './Slime';

/** Buff without a look. */
const UNSEEN = 1009;
/** Its skills answer a few milliseconds after its death. */
const ANSWER = [0, 5];

/** Takes damage, shows it, and dies. */
export class MonsterLife {
  Hp = 0;
  MonsHpRate = 1;
  #bar: HpBar | null = null;
  readonly #looks = new Map<number, GameNode[]>();

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.removeHpNode();
    this.removeAllBuffEfx();
  }

  /** Full hp. */
  init(): void {
    this.Hp = this.monster.MaxHp;
    this.MonsHpRate = 1;
    if (this.monster.boxCollider) this.monster.boxCollider.enabled = true;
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
    defence.reduceHpToReturnHp();
    defence.reduceHpToAddNewSkill();
    moves.reduceHpToSkill();
    if (isBoss) return;
    if (this.Hp <= 0) this.die(record);
    this.updateHpBar(harm, record.isCrit, text, this.#resists(dmgType));
  }

  heal(hp: number): void {
    this.Hp = Math.min(this.monster.MaxHp, this.Hp + hp);
    this.updateHpBar(-hp);
  }

  /** At once, whatever it has left. */
  monDie(): void {
    if (this.monster.IsDie) return;
    this.Hp = 0;
    this.updateHpBar(this.monster.MaxHp);
    this.die();
  }

  /** Shows its death, and takes it off the field. */
  slimeDieAction(): void {
    const { monster } = this;
    const { manager, node, remains } = monster;
    monster.poses.setSpineAni('dead', false);
    monster.ReadyDie = true;
    this.removeAllBuffEfx();
    remains.dieToSkill({ x: node.x, y: node.y });
    deathFlight(monster, manager.game.speed.BossBgAdd > 0 ? 0 : monster.Exp);
  }

  // ---- hp bar ----

  /** A negative `harm` heals. Letters take the place of the number. */
  updateHpBar(harm: number, isCrit = false, text = '', isDefense = false): void {
    const { MaxHp } = this.monster;
    this.MonsHpRate = MaxHp > 0 ? this.Hp / MaxHp : 0;
    // Where nobody would see its sign, a hit costs nothing.
    if (this.#bar || !this.monster.manager.game.harmSigns.isSilent(this.monster.MonsterType, isCrit))
      this.#hpBar?.setHpProgress(this.MonsHpRate, harm, true, isCrit, text, isDefense);
    // An empty bar goes by itself, to the next who is hurt.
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

  // ---- looks of buffs ----

  addBuffEfx(buff: BuffRecord): void {
    const { monster } = this;
    const { node, manager, MonsterType } = monster;
    if (monster.ReadyDie || monster.IsDie || !node.active || buff.Id === UNSEEN) return;
    if (buff.Id === BLIZZARD) {
      soundMgr.playEffect(E_AudioKey.ICE_BLIZZARD);
      if (!buff.DmgLimitType.includes(MonsterType)) return;
    }
    this.removeBuffEfx(buff.Id);
    const looks: GameNode[] = [];
    this.#looks.set(buff.Id, looks);
    // The outer parts of a boss are not seen: the middle one wears it.
    const pos = { x: monster.IsShow ? node.x : 0, y: node.y };
    const scale = MonsterType === E_MonsterType.Boss ? 3 : MonsterType === E_MonsterType.Elite ? 2 : 1;
    manager.effects.playMcOrSpine(buff.PrefabUrl, pos, manager.game.layers.NodeFollow, null, (effect) => {
      effect.node.setScale(scale);
      // It may come when the buff is over.
      if (this.#looks.get(buff.Id) === looks) looks.push(effect.node);
      else effect.node.destroy();
    });
  }

  removeBuffEfx(id: number): void {
    for (const look of this.#looks.get(id) ?? []) look.destroy();
    this.#looks.delete(id);
  }

  removeAllBuffEfx(): void {
    for (const id of [...this.#looks.keys()]) this.removeBuffEfx(id);
  }

  /** They go with the monster. */
  changeBuffEfxPos(): void {
    if (!this.#looks.size) return;
    const { node, IsShow } = this.monster;
    for (const looks of this.#looks.values()) for (const look of looks) look.setPosition(IsShow ? node.x : 0, node.y);
  }

  // ---- damage ----

  /** A charge of its shield takes the whole hit. */
  #shield(): boolean {
    const { defence } = this.monster;
    if (defence.shieldTime <= 0) return false;
    defence.shieldTime -= 1;
    defence.shieldEffect(defence.shieldTime > 0 ? 'animation' : 'hide');
    soundMgr.playEffect(E_AudioKey.SHIELD);
    this.updateHpBar(0, false, E_HurtLabelType.M);
    return true;
  }

  #resists(dmgType: number): boolean {
    const names = elements[dmgType];
    return names !== undefined && this.monster.MonsStat[names.resistance] > 0;
  }

  /** All parts share the bar of the scene. */
  #hurtBoss(harm: number, isCrit: boolean, text: string, isDefense: boolean): void {
    const { bosses } = this.monster.manager.game;
    const label = bosses.BarBossHpActive ? text : E_HurtLabelType.M;
    bosses.reduceBossHp(harm);
    this.#hpBar?.jumpHarmLabel(harm, isCrit, label, true, isDefense);
  }

  // ---- death ----

  /** Without a record nobody has killed it. */
  die(record?: DamageRecord): void {
    const { monster } = this;
    const { manager, moves, casts, hitPos, boxCollider } = monster;
    moves.resetSkillJump();
    manager.game.HeroObj?.ghosts.resetGhostEndPos(monster.uuid);
    if (record?.harmFrom) {
      const pos = convertToCanvasPos(monster.node);
      const buffs = [...monster.buffs.BuffData.keys()];
      // On the scene: the monster may have gone by then.
      const engine = manager.engineOf(record.isTeammales);
      manager.game.scheduleOnce(() => killToSkill(engine, record, pos, buffs), (getRandNum(ANSWER) ?? 0) / MILLIS);
    }
    manager.effects.playSound(E_AudioKey.MONS_DIE);
    hitPos.active = false;
    monster.IsDie = true;
    casts.removeNowSkill();
    if (boxCollider) boxCollider.enabled = false;
    manager.monsters.addKillMonsCount(record?.harmFrom);
    this.slimeDieAction();
    const { waves } = manager.game;
    if (!waves.isOn) return;
    monster.pursuit.leaveCrowd();
    waves.delayIsPetChallengeOver();
  }
}
