import { Component, type GameNode, type Label, type Sprite, type SpriteFrame } from '../../engine';
import type { GameManager } from '../manager/GameManager';

/** A slot for a skill. Times are seconds. */
export class MySkillItem extends Component {
  // bound in the prefab
  show!: GameNode;
  hide!: GameNode;
  icon!: Sprite;
  cdProBg1!: Sprite;
  cdProBg2!: Sprite;
  pro0!: Sprite;
  pro!: Sprite;
  labLv!: Label;

  /** Before it enters the tree. */
  gameMgr!: GameManager;
  clickFunc: (() => void) | null = null;

  init(_levelText: string, _frame: SpriteFrame | null | undefined, _labelParent: GameNode): void {}

  hideIcon(): void {}

  timeDown(_s: number): void {}

  reduceCd(_s: number): void {}

  /** How long the skill stays. */
  keepTimeDown(_s: number): void {}

  updateKeepTime(_s: number): void {}

  btn_click(): void {}
}
