import { Component, type GameNode, type Sprite } from '../../engine';
import type { CLoader } from '../role/CLoader';

/** Gauge and button of the hero's own skill. */
export class HeroSkillPro extends Component {
  // bound in the prefab
  img!: CLoader;
  pro!: Sprite;
  animationNode!: GameNode;
  labTip!: GameNode;
  btn!: GameNode;

  /** 0 to 1. */
  updatePro(_rate: number): void {}

  btn_click(): void {}
}
