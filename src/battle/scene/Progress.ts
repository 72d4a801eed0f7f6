import { GameNode, Label, type Point, Sprite, stopTweens, tween } from '../../engine';
import { fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { PrefabRoute } from '../data/names';
import { getPrefabByRoute } from '../manager/prefabCache';
import { Skill } from '../skill/Skill';
import type { Game } from './Game';
import { Rival } from './Rival';

/** Title of the stage: seconds until it is seen, while it is, and to come and go. */
const title = { wait: 1, come: 0.1, stay: 2, go: 0.5 };
/** The phases of a guild's boss are told below his life. */
const PHASE_Y = -270;
/** So far before its middle he touches the gate. */
const TOUCH = 165;
const RUN = { seconds: 0.5, distance: 1200 };

/** The way to the gate, and the run through it. */
export class Progress {
  /** 0 to 1. */
  value = 0;
  endlessDis = 0;
  /** Units of the map in a metre. */
  _mapProgressRate: number = GameConfig.instance.MapConfig.MapProgressRate;
  #distance = 0;
  #whole = 0;
  #hasTitle = false;
  #hasFinish = false;
  readonly #rival = new Rival();

  constructor(private readonly game: Game) {}

  /** Title of the stage; the hero's level takes its place. */
  initLevel(): void {
    if (this.#hasTitle) return;
    this.#hasTitle = true;
    const { layers } = this.game;
    const { NodeLevel, lvProgress } = layers;
    const label = NodeLevel.getChild('lab-lv-name')?.getComponent(Label);
    if (label) label.text = GameData.I.levelTitle;
    lvProgress.opacity = NodeLevel.opacity = 0;
    tween(NodeLevel)
      .delay(title.wait)
      .to(title.come, { opacity: 255 })
      .delay(title.stay)
      .to(title.go, { opacity: 0 })
      .call(() => this.game.levels.showLvProgress())
      .start();
  }

  /** The phase that the boss of a guild has reached. */
  roundTip(): void {
    if (!GameData.I.CrusadeData) return;
    const { NodeLevel } = this.game.layers;
    const label = NodeLevel.getChild('lab-lv-name')?.getComponent(Label);
    if (label) label.text = `第 ${GameData.I.CrusadeData.CampBossId} 阶段`;
    stopTweens(NodeLevel);
    NodeLevel.y = PHASE_Y;
    NodeLevel.opacity = 255;
    tween(NodeLevel).delay(title.stay).to(title.go, { opacity: 0 }).start();
  }

  initMapProgress(): void {
    const { mode, waves, layers, bosses } = this.game;
    // The bar shows their number instead of the way.
    if (waves.isOn) return;
    const { MapConfig } = GameConfig.instance;
    this._mapProgressRate = MapConfig.MapProgressRate;
    const frame = layers.MapProgress.node.parentNode;
    if (frame) frame.active = mode.hasProgress;
    if (mode.hasProgress) {
      this.#whole = bosses.heightOn(MapConfig.FinallyLineCount) + this.#lastStretch - TOUCH - layers.HeroPos.y;
      this.#markBosses();
    }
    this.add(0);
  }

  /** All but the last one, which is at the end anyway. */
  #markBosses(): void {
    const { layers, bosses } = this.game;
    const bar = layers.MapProgress.node;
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

  /** Metres of the way that lie behind him. */
  get meters(): number {
    return Math.floor((this.#whole / this._mapProgressRate) * this.value);
  }

  /** The map has come down by so much. */
  add(distance: number): void {
    this.#distance += distance;
    if (this.game.mode.score === 'metres') this.#showEndless();
    else if (this.#whole) this.#show();
  }

  #show(): void {
    const { layers, lines, gameMgr } = this.game;
    // Gates that he has passed have made the way longer.
    const way = this.#whole + lines.getEventBeforeExtraPosY(2, gameMgr.HeroNodeMapPos.y);
    this.value = Math.min(1, Math.max(0, this.#distance / way));
    layers.MapProgress.progress = this.value;
    layers.LabProgress.text = `${Math.max(0, Math.floor((this.#whole / this._mapProgressRate) * (this.#distance / way)))}米`;
  }

  #showEndless(): void {
    const start = fm.GameCtrl.endless.getEndlessDis(GameConfig.instance.EndlessStartLine + 1);
    const metres = Math.floor(this.#distance / this._mapProgressRate) + start;
    if (metres === this.endlessDis) return;
    this.endlessDis = metres;
    this.game.layers.nodeUIObj.labEndlessDis.text = `${metres}米`;
    this.game.counters.updateEndlessDis();
    this.#rival.checkRankPlayer(metres);
  }

  /** In waves the bar tells how many are over. */
  showWave(over: number, count: number): void {
    const { MapProgress, LabProgress } = this.game.layers;
    this.value = Math.min(1, over / Math.max(1, count - 1));
    const isLast = over >= count - 1;
    MapProgress.progress = isLast ? 1 : this.value;
    LabProgress.text = isLast ? '最后一波' : `第${over + 1}波`;
  }

  /** The gate, a last stretch of way ahead. */
  addFinish({ x, y }: Point): void {
    if (this.#hasFinish) return;
    this.#hasFinish = true;
    getPrefabByRoute(PrefabRoute.Finish, (node) => {
      node.setScale(1 / GameConfig.instance.BattlefieldScale);
      this.game.layers.NodeMap.addChild(node);
      node.setPosition(x, y + this.#lastStretch);
    });
  }

  /** From the last boss to the gate. */
  get #lastStretch(): number {
    const { FinishDis, FinishDisDungeon } = GameConfig.instance;
    return this.game.mode.hasOpenGate ? FinishDisDungeon : FinishDis;
  }

  /** He has won, and runs on until he is out of sight. His companions come after him. */
  heroFastRun(): void {
    const { HeroObj, Teammales, outcome } = this.game;
    for (const hero of [HeroObj, Teammales]) hero?.place.runAhead(RUN.seconds, RUN.distance);
    HeroObj?.blades.RemoveSurBlade();
    this.game.scheduleOnce(() => outcome.openWin(), RUN.seconds);
  }

  /** Takes all skills off the field. */
  clearBullet(): void {
    const { layers } = this.game;
    const { NodeBulletArea, NodeMap, HeroPos, PetPos, NodeFollow, NodeBullet, NodeFollowHigh, NodeFollowHigh2 } = layers;
    for (const layer of [NodeBulletArea, NodeMap, HeroPos, PetPos, NodeFollow, NodeBullet, NodeFollowHigh, NodeFollowHigh2])
      for (const holder of layer.childNodes) for (const node of [...holder.childNodes]) node.getComponent(Skill)?.RemoveSelf();
  }
}
