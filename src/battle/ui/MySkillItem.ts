import { Component, type GameNode, type Label, Layout, type Sprite, type SpriteFrame } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { GameManager } from '../manager/GameManager';
import { convertPos } from '../manager/positions';

/** Shorter times are not shown, since they would only flicker. */
const SHORT = 1;

/** Share of a time that is left. */
const rest = (left: number, whole: number): number => (whole >= SHORT ? Math.max(left / whole, 0) : 0);

/** Slot of a skill: a blind shows the cooldown, a ring the time for which the skill stays. Times are seconds. */
export class MySkillItem extends Component {
  // bound in the prefab
  show!: GameNode;
  hide!: GameNode;
  icon!: Sprite;
  cdProBg1!: Sprite;
  pro0!: Sprite;
  pro!: Sprite;
  labLv!: Label;
  /** Lower end of the blind. */
  edge!: GameNode;
  /** Background of the level. */
  dot!: GameNode;

  /** Set before the node enters the tree. */
  gameMgr!: GameManager;
  clickFunc: (() => void) | null = null;
  #timeDown = 0;
  #cd = 0;
  #startTimeRate = 1;
  #keepTimeDown = 0;
  #keepTime = 0;

  /** The level is moved to `labelParent`, which lies above all slots. */
  init(levelText: string, frame: SpriteFrame | null | undefined, labelParent: GameNode): void {
    this.labLv.text = levelText;
    if (frame) this.icon.spriteFrame = frame;
    this.showIcon();
    this.#showTimes();
    // The layout has not placed the new slot yet.
    this.node.parentNode?.getComponent(Layout)?.updateLayout();
    for (const node of [this.dot, this.labLv.node]) {
      if (node.parentNode === labelParent) continue;
      const pos = convertPos(labelParent, node);
      node.removeFromParent();
      labelParent.addChild(node);
      node.setPosition(pos.x, pos.y);
    }
  }

  showIcon(): void {
    this.show.active = true;
    this.hide.active = false;
  }

  hideIcon(): void {
    this.show.active = false;
    this.hide.active = true;
  }

  timeDown(s: number): void {
    this.#timeDown = this.#cd = s;
    this.#startTimeRate = GameData.I.skillCdRate;
    this.#showTimes();
  }

  reduceCd(s: number): void {
    this.#timeDown -= s;
    this.#showTimes();
  }

  /** Shows for how long the skill stays; the cooldown ends. */
  keepTimeDown(s: number): void {
    this.#timeDown = 0;
    this.#keepTimeDown = this.#keepTime = s;
    this.#showTimes();
  }

  /** Changes the whole time for which the skill stays. The elapsed part is kept. */
  updateKeepTime(s: number): void {
    this.#keepTimeDown += s - this.#keepTime;
    this.#keepTime = s;
    this.#showTimes();
  }

  btn_click(): void {
    this.clickFunc?.();
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    const { skillCdRate } = GameData.I;
    if (skillCdRate !== this.#startTimeRate) {
      this.#cd *= skillCdRate / this.#startTimeRate;
      this.#startTimeRate = skillCdRate;
    }
    if (IsPause || (this.#timeDown <= 0 && this.#keepTimeDown <= 0)) return;
    this.#timeDown = Math.max(0, this.#timeDown - dt * TimeScale);
    this.#keepTimeDown = Math.max(0, this.#keepTimeDown - dt * TimeScale);
    this.#showTimes();
  }

  #showTimes(): void {
    const blind = rest(this.#timeDown, this.#cd);
    const ring = rest(this.#keepTimeDown, this.#keepTime);
    this.pro0.fillRange = blind;
    this.pro.fillRange = ring;
    this.edge.active = blind > 0.03 && blind < 0.97;
    this.edge.y = this.pro0.node.height * (0.5 - blind);
    this.cdProBg1.node.active = ring > 0;
  }
}
