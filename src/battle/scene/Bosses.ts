import { WHOLE } from '../../../content/units';
import type { GameNode, Point } from '../../engine';
import { fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import type { BossSummary, MonsterConfig } from '../contracts';
import { E_MonsActionType, T_AutoHeroMoveType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { createNode } from '../manager/prefabCache';
import { Boss } from '../role/monster/Boss';
import { BossApproach } from './BossApproach';
import { BossBar } from './BossBar';
import type { Game } from './Game';

/** Row of a boss within its line. */
const ROW = 12;
/** Seconds for which the hero is invincible after a boss and after the last one, and seconds until a dead boss is removed. */
const SAFE = 5;
const SAFE_AT_LAST = 100;
const SWEEP = 5;
const FREE_AFTER = 0.5;

type Parts = readonly [left: Boss, middle: Boss, right: Boss];

/** Attack and hp factors of a boss, and its drops. */
interface Strength {
  atkCF: number;
  hpCF: number;
  drops?: readonly number[];
}

/** The bosses of the level. Each one consists of three parts side by side: the outer ones take hits, the middle one is visible. */
export class Bosses {
  /** Lines with a boss, ascending. */
  BossLine: number[] = [];
  readonly bar: BossBar;
  readonly approach: BossApproach;
  #plan: BossSummary | undefined;
  /** Number of bosses in the level. Endless runs have no list of them: there the third boss falls like a last one. */
  #count = 3;
  #next = 0;
  #fallen = 0;
  /** The living bosses. */
  #standing: Parts[] = [];
  /** The parts of the boss in the current fight. */
  #fought: Parts | undefined;

  constructor(private readonly game: Game) {
    this.bar = new BossBar(game);
    this.approach = new BossApproach(game);
  }

  /** Reads which bosses this battle has, and on which lines. */
  initBossData(): void {
    this.#plan = this.game.mode.bosses?.();
    if (!this.#plan) return;
    this.BossLine = fm.GameCtrl.monsters.loneBoss ? [1] : this.#plan.bossLine;
    this.#count = this.BossLine.length;
  }

  /** Map height of the boss on this line. */
  heightOn(line: number): number {
    return this.game.lines.getPos(line, [0, ROW]).y;
  }

  /** Called when a gate is added: the bosses above it move up. Their outer parts are lifted with all other monsters. */
  raise(posY: number, height: number): void {
    for (const [, middle] of this.#standing) if (middle.node.y >= posY) middle.node.y += height;
    this.approach.raise(posY, height);
  }

  /** Creates the next boss, on this line. `endlessBossId`: boss of an endless run. */
  createBoss(line: number, endlessBossId = 0): void {
    const { builder, codex } = this.game;
    const index = this.#next++;
    if (index === this.#count - 1) builder._stopCreateSlime = true;
    const { monsters } = fm.GameCtrl;
    const config = endlessBossId
      ? monsters.getEndlessMonsterDataById(endlessBossId)
      : (monsters.loneBoss ?? monsters.getMonsterById(this.#plan?.bossData[index] ?? 0));
    const y = this.heightOn(line);
    const parts = config && this.#build(config, { x: 0, y }, this.#strengthOf(index, line));
    if (!config || !parts) {
      this.#miss(y);
      return;
    }
    codex.recordNewMonster(config.Avatar, line);
    this.approach.expect(y);
    const [left, middle, right] = parts;
    // Shots hit only the outer parts, even while the boss moves.
    middle.boxCollider?.destroy();
    middle.boxCollider = null;
    this.game.gameMgr.monsters.add(left);
    this.game.gameMgr.monsters.add(right);
  }

  /** Creates the boss of a wave. It flies at the hero, and all three parts can be hit. */
  createPetChallengeBoss(config: MonsterConfig, pos: Point, atkCF: number, hpCF: number): void {
    const parts = this.#build(config, pos, { atkCF, hpCF }) ?? [];
    this.game.codex.recordNewMonster(config.Avatar, 0);
    soundMgr.playBGM(E_AudioKey.BGM_BOSS);
    for (const part of parts) this.game.gameMgr.monsters.add(part);
  }

  get BarBossHpActive(): boolean {
    return this.bar.isShown;
  }

  /** 0 to 1; NaN without a fight against a boss. */
  get BossHpRate(): number {
    return this.bar.rate;
  }

  /** Warns and scrolls faster when a boss is near. */
  isBgAddSpeed(heroY: number): void {
    this.approach.look(heroY);
  }

  updateResumeBossBeforeSpeed(dt: number): void {
    this.approach.countDown(dt);
  }

  /** Starts the fight when the hero has reached the boss. */
  showBossHp(hp: number, node: GameNode): void {
    if (this.bar.isShown) return;
    this.#fought = this.#standing.find((parts) => parts.some((part) => part.node === node));
    const middle = this.#middle;
    if (!middle) return;
    this.bar.show();
    this.bar.initBossHp(hp);
    const { mode, crusade, layers } = this.game;
    const signs = layers.nodeUIObj;
    if (mode.hasBossBuffs) signs.addBossBuffStatus();
    else signs.addBuffStatus(middle.stats.getElementMonsStats());
    if (crusade.isOn) crusade.begin();
    middle.timeLineStart = true;
    middle.poses.setSpineAni(E_MonsActionType.Run, true);
    this.game.HeroObj?.sprint.stopHeroSkillSprint();
    if (GameData.I.IsBossMoveTestMode) this.game.scheduleOnce(() => this.#setFree(middle), FREE_AFTER);
  }

  /** For testers: stops the map and lets the hero walk up to the boss. */
  #setFree(boss: Boss): void {
    const { gameMgr, speed, HeroObj } = this.game;
    if (!this.bar.isShown) return;
    speed.stopBgMove();
    gameMgr.InBossArea = true;
    HeroObj?.walk.setMaxDisY(boss.ScreenPosY);
  }

  reduceBossHp(harm: number): void {
    if (!this.bar.isShown) return;
    const { counters, crusade } = this.game;
    counters.updateAccuHarm();
    if (!this.bar.reduce(harm)) return;
    if (crusade.isOn) crusade.nextRoundBoss(this.#middle);
    else this.#fall();
  }

  /** Called when an outer part is hit: the visible middle part flashes. */
  bossRed(): void {
    this.#middle?.hits.flash();
  }

  get #middle(): Boss | undefined {
    return this.#fought?.[1];
  }

  #strengthOf(index: number, line: number): Strength {
    const { records } = this.game;
    const [atkCF, hpCF] = [records.getLineMonsAtkCF(line), records.getLineMonsHpCF(line)];
    if (!this.#plan || fm.GameCtrl.monsters.loneBoss) return { atkCF, hpCF };
    const { atkCFs, hpCFs, deadDrop } = this.#plan;
    return {
      atkCF: (atkCF * (atkCFs[index] ?? WHOLE)) / WHOLE,
      hpCF: (hpCF * (hpCFs[index] ?? WHOLE)) / WHOLE,
      drops: deadDrop[index] ?? [],
    };
  }

  /** Creates the three parts. The outer ones follow the middle one. */
  #build(config: MonsterConfig, { x, y }: Point, { atkCF, hpCF, drops = [] }: Strength): Parts | undefined {
    const { gameMgr, layers, lines } = this.game;
    const figure = config.look ?? gameMgr.rows.getFigure(config.Avatar);
    if (!figure) return undefined;
    const parts: Boss[] = [];
    for (const index of [0, 1, 2]) {
      const part = createNode(figure.PrefabPath)?.getComponent(Boss);
      if (!part) return undefined;
      const { node } = part;
      part.IsShow = index === 1;
      part.DeadDrop = drops;
      node.setPosition(x + (index - 1) * node.width, y);
      node.depth = lines.getZIndex(y);
      layers.NodeMap.addChild(node);
      part.init(gameMgr, config, atkCF, hpCF);
      part.setEffectCfg(figure, config.Avatar);
      parts.push(part);
    }
    const [left, middle, right] = parts;
    if (!left || !middle || !right) return undefined;
    for (const part of [left, right]) {
      part.MainBoss = middle.node;
      part.OffsetX = part.node.x - middle.node.x;
    }
    const boss: Parts = [left, middle, right];
    this.#standing.push(boss);
    return boss;
  }

  #fall(): void {
    const { game } = this;
    const { HeroObj, gameMgr } = game;
    const parts = this.#fought;
    this.#standing = this.#standing.filter((other) => other !== parts);
    // The gate is in the middle of the way, wherever the boss has moved.
    const place = { x: 0, y: this.#middle?.node.y ?? gameMgr.HeroNodeMapPos.y };
    this.#fallen += 1;
    this.approach.end();
    this.bar.hide();
    const isLast = game.waves.isOn ? game.waves.lastWave : this.#fallen === this.#count;
    parts?.forEach((part, index) => {
      if (!part.node.isValid) return;
      part.bossDie(isLast, index);
      game.scheduleOnce(() => part.node.destroy(), SWEEP);
    });
    gameMgr.effects.playSound(E_AudioKey.BOSS_DIE);
    this.#openWay(place);
    if (!HeroObj) return;
    HeroObj.life.HeroInvincible(gameMgr.field.LastBossDie ? SAFE_AT_LAST : SAFE);
    if (GameData.I.IsBossMoveTestMode) game.steering.letGo();
    if (gameMgr.InBossArea) HeroObj.place.setHeroPos();
    HeroObj.place.addDisY();
    HeroObj.walk.auto_moveType = T_AutoHeroMoveType.nearest;
  }

  /** Creates the gate at the end of the way after the last boss. */
  #openWay(place: Point): void {
    const { mode, waves, gameMgr, progress, speed, builder } = this.game;
    if (!mode.isEndless) {
      // Battles with waves have no gate, because the hero does not advance.
      if (waves.isOn || this.#fallen < this.#count) return;
      gameMgr.field.LastBossDie = true;
      progress.addFinish(place);
      return;
    }
    speed.BossBgAdd += GameConfig.instance.EndlessBossDieSpeedAdd;
    if (builder.endlessEnd) progress.addFinish(place);
  }

  /** A boss without data counts as dead, so that the stage can still be won. */
  #miss(y: number): void {
    this.#fallen += 1;
    if (!this.game.mode.isEndless) this.#openWay({ x: 0, y });
  }
}
