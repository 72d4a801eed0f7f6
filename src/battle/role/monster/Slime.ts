import { E_MonsterType } from '../../../../content/enums';
import type { EffectRow } from '../../../auto/tables';
import { type BoxCollider, type Collider, Component, type GameNode, pauseTweens, resumeTweens } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import type { MonsterConfig, MonsterStat, Target } from '../../contracts';
import { E_ColliderGroup, E_EffectId } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import type { GameManager } from '../../manager/GameManager';
import type { CLoader } from '../CLoader';
import type { CSpine } from '../CSpine';
import { BuffLooks } from './BuffLooks';
import { Buffs } from './Buffs';
import { Casts } from './Casts';
import { Defence } from './Defence';
import { Dots } from './Dots';
import { Hits } from './Hits';
import { Melee } from './Melee';
import { MonsterLife } from './MonsterLife';
import { MonsterStats } from './MonsterStats';
import { Moves } from './moves/Moves';
import { Poses } from './Poses';
import { Pursuit } from './Pursuit';
import { Remains } from './Remains';
import { Shots } from './Shots';

/** Damage of the hero's sprint to elites, bosses and dragons. */
const RUN_DOWN = 99_999;
const LONGEST = 0.1;
/** Added to the height of a boss, which is measured at its feet. */
const BOSS_HEIGHT = 70;
let lives = 0;

/** A monster. Its pooled node is used again, so `init` resets everything. */
export class Slime extends Component implements Target {
  // bound in the prefab
  parentNode!: GameNode;
  cLoader!: CLoader;
  HpPos!: GameNode;
  hitPos!: GameNode;
  atkPos!: GameNode;
  atkPos2!: GameNode;
  boxCollider: BoxCollider | null = null;
  skeleton: CSpine | null = null;
  // prefabs
  hpBar = '';
  monAtk = '';

  override uuid = '';
  manager!: GameManager;
  Config!: MonsterConfig;
  MonsterType = 0;
  /** Factor of the radius in the crowd simulation. */
  bodyType = 1;
  IsDie = false;
  /** True once the death is shown. */
  ReadyDie = false;
  /** True while the node is in its pool. */
  IsRemove = false;
  IsInvincible = false;
  /** False for the outer parts of a boss. */
  IsShow = true;
  /** Experience that the monster leaves when it dies. */
  Exp = 0;
  /** Height of an elite's place on the map. */
  birthPosY = 0;
  /** Part of a dragon: nothing pulls or pushes it. */
  readonly isSnake: boolean = false;
  /** True while the body leaps. Until the end of the leap nothing else may move the body. */
  isLeaping = false;
  /** How often a random target search has chosen this monster. */
  RandCount = 0;
  /** True if another monster has called this one. */
  IsSummon = false;
  #isPause = false;
  #frames = 0;
  /** Size of the collider in the prefab. */
  #box: { width: number; height: number } | undefined;

  readonly stats = new MonsterStats(this);
  readonly life = new MonsterLife(this);
  readonly hits = new Hits(this);
  readonly poses = new Poses(this);
  readonly buffs = new Buffs(this);
  readonly buffLooks = new BuffLooks(this);
  readonly dots = new Dots(this);
  readonly casts = new Casts(this);
  readonly shots = new Shots(this);
  readonly remains = new Remains(this);
  readonly defence = new Defence(this);
  readonly moves = new Moves(this);
  readonly melee = new Melee(this);
  readonly pursuit = new Pursuit(this);

  /** False if the battle has no such monsters; the monster is removed then. */
  init(manager: GameManager, config: MonsterConfig, atkCF = 1, hpCF = 1): boolean {
    this.uuid = `m${++lives}`;
    this.manager = manager;
    this.Config = config;
    this.MonsterType = config.Type;
    this.bodyType = Cfg.get('Pokedex', config.Avatar, true)?.BodyType || 1;
    this.IsDie = this.ReadyDie = this.IsRemove = this.IsInvincible = this.IsSummon = this.isLeaping = false;
    this.RandCount = this.Exp = 0;
    this.node.opacity = 255;
    this.hitPos.active = true;
    const { stats, life, hits, buffs, dots, casts, defence, moves, melee, pursuit } = this;
    for (const part of [stats, life, hits, buffs, dots, casts, defence, moves, melee, pursuit]) part.reset();
    if (!stats.init(atkCF, hpCF)) return false;
    this.#scaleBox();
    life.init();
    casts.initMonsSkill();
    return true;
  }

  /** Testers can change the size of minor monsters. */
  get scale(): number {
    return this.MonsterType === E_MonsterType.Minor ? GameData.I.battleConf.monScale : 1;
  }

  #scaleBox(): void {
    const { boxCollider, scale } = this;
    if (!boxCollider) return;
    this.#box ??= { ...boxCollider.size };
    boxCollider.size.width = this.#box.width * scale;
    boxCollider.size.height = this.#box.height * scale;
  }

  /** `MonsterSkill` rows that the monster has from the start. */
  get ownSkills(): readonly number[] {
    return this.Config.Skill;
  }

  get MonsStat(): MonsterStat {
    return this.stats.MonsStat;
  }
  /** Full hp. */
  get MonsStatHp(): number {
    return this.stats.MaxHp;
  }
  get MaxHp(): number {
    return this.stats.MaxHp;
  }
  get Atk(): number {
    return this.stats.Atk;
  }
  get Hp(): number {
    return this.life.Hp;
  }
  /** 0 to 1. */
  get MonsHpRate(): number {
    return this.life.MonsHpRate;
  }
  /** Node of the figure, at which effects are shown. */
  get figureNode(): GameNode {
    return this.node;
  }
  /** The body. It leaps and is squashed while the monster keeps its place. */
  get NodeScale(): GameNode | null {
    return this.node.getChild('scale');
  }
  get ScreenPosY(): number {
    if (!this.node?.isValid) return -999;
    return this.node.y + this.manager.game.layers.NodeMap.y + (this.MonsterType === E_MonsterType.Boss ? BOSS_HEIGHT : 0);
  }

  /** Called after a move up or down: nearer monsters are drawn in front of others. */
  updateZIndex(): void {
    this.node.depth = this.manager.game.lines.getZIndex(this.node.y);
  }

  /** `dt` is real time; the parts of the monster get battle time. */
  override update(dt: number): void {
    // `init` has not run yet.
    if (!this.uuid) return;
    const { IsPause, TimeScale } = GameConfig.instance;
    // After a stall monsters do not jump ahead.
    if (!this.#isPause) this.#step(Math.min(dt, LONGEST) * TimeScale);
    if (IsPause === this.#isPause) return;
    this.#isPause = IsPause;
    this.poses.updateAniTimeScale();
    for (const node of [this.node, this.NodeScale]) if (node) IsPause ? pauseTweens(node) : resumeTweens(node);
    IsPause ? this.pauseTimers() : this.resumeTimers();
  }

  #step(dt: number): void {
    this.#frames += 1;
    if (this.#frames % 2 === 0) this.manager.game.codex.introduce(this);
    this.buffs.updateVertigo(dt);
    this.dots.updateDotHarm(dt);
    this.buffs.updateBuff(dt);
    this.moves.updateSummon2Move(dt);
    this.moves.updateMonSprint(dt);
    this.melee.updateAtk(dt);
    this.pursuit.floatingGhost(dt);
    this.casts.updateTreatment(dt);
    this.buffs.updateSkillUuids(dt);
    this.casts.startSkill(dt);
    this.moves.updateTelePort();
    this.buffs.updateBeAtkToSkills(dt);
    this.moves.updateWays(dt);
    this.poses.updateAniTimeScale();
    this.buffLooks.changeBuffEfxPos();
    this.hits.update(dt);
    this.poses.tint();
  }

  override onDisable(): void {
    this.buffLooks.removeAllBuffEfx();
  }

  override onCollisionEnter(other: Collider): void {
    if (other.node.group !== E_ColliderGroup.Sprint) return;
    // The hero's sprint kills minor monsters, however many hp they have in the last stages.
    const hp = this.MonsterType === E_MonsterType.Minor && !this.isSnake ? Math.ceil(this.Hp) : 0;
    this.life.reduceHp({ harm: Math.max(RUN_DOWN, hp), isCrit: true });
  }

  /** Sets the figure, and notes a monster that is new to the player. */
  setEffectCfg(row: EffectRow | undefined, avatar: number): void {
    this.poses.setEffectCfg(row);
    if (fm.libraryCtrl.isNew(avatar)) this.manager.game.codex.addIsNewAvatarIds(avatar);
  }

  /** Experience that the monster leaves when it dies. */
  setExp(n: number): void {
    this.Exp = n;
  }

  addHp(n: number, playSpine = true): void {
    if (this.IsDie) return;
    this.life.heal(n);
    if (playSpine) this.manager.effects.playMcOrSpine(E_EffectId.GetHp, this.node, this.manager.game.layers.NodeFollow);
  }

  /** Returns the monster to its pool. */
  removeSelf(): void {
    if (this.IsRemove) return;
    this.IsRemove = true;
    this.life.reset();
    this.moves.reset();
    this.pursuit.reset();
    this.manager.pools.putNodePool(`slimes${this.Config.Avatar}`, this.node);
  }
}
