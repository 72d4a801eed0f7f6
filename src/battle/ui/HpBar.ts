import { Component, type GameNode, type Label, type Point } from '../../engine';
import type { GameManager } from '../manager/GameManager';

/** Hp of a hero or monster, and the numbers that rise from it. */
export class HpBar extends Component {
  // bound in the prefab
  /** What was lost just now. */
  bar!: GameNode;
  labHp!: Label;
  // prefabs
  harm1 = '';
  harm2 = '';
  harm3 = '';
  harm4 = '';

  init(_manager: GameManager, _isHero: boolean, _parent: GameNode, _hpPos?: Point): void {}

  /** `fill` is 0 to 1; a negative `harm` heals. */
  setHpProgress(_fill: number, _harm: number, _isHide = true, _isCrit?: boolean, _text?: string, _isDefense = false): void {}

  /** One number, or letters in its place. */
  jumpHarmLabel(_harm: number, _isCrit = false, _text = '', _isBoss = false, _isDefense = false): void {}

  /** Its actor has gone. */
  removeHpBar(): void {
    this.node.destroy();
  }

  setLabHp(_hp: number): void {}
}
