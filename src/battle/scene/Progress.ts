import { Global } from '../../boot/Global';
import { clamp, GameNode, instantiate, type Point, Sprite } from '../../engine';
import { fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { PrefabRoute } from '../data/names';
import type { Game } from './Game';
import { NextRank } from './NextRank';

/** Distance of the hero below the middle of the field when he starts. */
const START = 214;
/** Distance between the centres of hero and gate when they touch. */
const TOUCH = 165;

/** The hero's progress to the gate. */
export class Progress {
  /** 0 to 1. */
  value = 0;
  endlessDis = 0;
  #distance = 0;
  #whole = 0;
  #hasFinish = false;
  readonly #nextRank = new NextRank();

  constructor(private readonly game: Game) {}

  initMapProgress(): void {
    const { mode, waves, layers, bosses } = this.game;
    // In battles with waves the bar shows their number instead of the distance.
    if (waves.isOn) return;
    const { MapConfig } = GameConfig.instance;
    const frame = layers.MapProgress.node.parentNode;
    if (frame) frame.active = mode.hasProgress;
    if (mode.hasProgress) {
      this.#whole = bosses.heightOn(MapConfig.FinallyLineCount) + this.#lastStretch - TOUCH - layers.HeroPos.y;
      this.#markBosses();
    }
    this.add(0);
  }

  /** Marks the bosses. The last one has its mark at the end of the bar, unless the gate is open without a fight. */
  #markBosses(): void {
    const { layers, bosses, mode } = this.game;
    const bar = layers.MapProgress.node;
    const last = bar.parentNode?.getChild('last');
    if (last) last.active = !mode.hasOpenGate;
    const { nodePoint } = layers.nodeUIObj;
    for (const line of bosses.BossLine.slice(0, -1)) {
      const mark = new GameNode();
      mark.addComponent(Sprite).spriteFrame = nodePoint.getComponent(Sprite)?.spriteFrame ?? null;
      mark.setScale(nodePoint.scaleX);
      const share = line / GameConfig.instance.MapConfig.FinallyLineCount;
      layers.NodeProgress.addChild(mark);
      mark.setPosition(0, (share - 0.5) * bar.height + bar.y);
    }
  }

  /** Map units per metre. */
  get _mapProgressRate(): number {
    return GameConfig.instance.MapConfig.MapProgressRate;
  }

  /** Whole metres from the hero's start to this height of the map. */
  metresTo(y: number): number {
    return Math.floor((y + START) / this._mapProgressRate);
  }

  /** Metres that the hero has covered. */
  get meters(): number {
    return Math.floor((this.#whole / this._mapProgressRate) * this.value);
  }

  /** Called when the map has scrolled by `distance`. */
  add(distance: number): void {
    this.#distance += distance;
    if (this.game.mode.isEndless) this.#showEndless();
    else if (this.#whole) this.#show();
  }

  #show(): void {
    const { layers, lines, gameMgr } = this.game;
    // Gates that the hero has passed have made the way longer.
    const way = this.#whole + lines.getEventBeforeExtraPosY(2, gameMgr.HeroNodeMapPos.y);
    this.value = clamp(this.#distance / way, 0, 1);
    layers.MapProgress.progress = this.value;
    const metres = Math.max(0, Math.floor((this.#whole / this._mapProgressRate) * (this.#distance / way)));
    // Testers see the number of the area instead.
    layers.LabProgress.text = Global.config.USE_DEBUG_LOGIN ? `${Math.max(0, this.game.HeroLine)}区` : `${metres}米`;
  }

  #showEndless(): void {
    const start = fm.GameCtrl.endless.getEndlessDis(GameConfig.instance.EndlessStartLine + 1);
    const metres = Math.floor(this.#distance / this._mapProgressRate) + start;
    if (metres === this.endlessDis) return;
    this.endlessDis = metres;
    this.game.layers.nodeUIObj.labEndlessDis.text = `${metres}米`;
    this.game.counters.updateEndlessDis();
    this.#nextRank.checkRankPlayer(metres);
  }

  /** In battles with waves, shows how many of them are over. */
  showWave(over: number, count: number): void {
    const { MapProgress, LabProgress } = this.game.layers;
    this.value = Math.min(1, over / Math.max(1, count - 1));
    const isLast = over >= count - 1;
    MapProgress.progress = isLast ? 1 : this.value;
    LabProgress.text = isLast ? '最后一波' : `第${over + 1}波`;
  }

  /** Creates the finish gate, a last stretch ahead of this place. */
  addFinish({ x, y }: Point): void {
    if (this.#hasFinish) return;
    this.#hasFinish = true;
    const node = instantiate(PrefabRoute.Finish);
    node.setScale(1 / GameConfig.instance.BattlefieldScale);
    this.game.layers.NodeMap.addChild(node);
    node.setPosition(x, y + this.#lastStretch);
  }

  /** Distance from the last boss to the gate. */
  get #lastStretch(): number {
    const { FinishDis, FinishDisDungeon } = GameConfig.instance;
    return this.game.mode.hasOpenGate ? FinishDisDungeon : FinishDis;
  }
}
