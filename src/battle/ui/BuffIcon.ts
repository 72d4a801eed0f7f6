import type { ElementResistanceRow } from '../../auto/tables';
import { Component, type GameNode, type Label } from '../../engine';
import type { CLoader } from '../role/CLoader';

/** One resistance of a boss; a tap explains it. */
export class BuffIcon extends Component {
  // bound in the prefab
  imgIcon!: CLoader;
  nodeTxt!: GameNode;
  labTxt!: Label;

  init(_buff: { data: ElementResistanceRow; value: number }, _closeNode: GameNode, _callback: () => void): void {}

  initBoss(_index: number, _text: string, _closeNode: GameNode): void {}

  btnShowNodeTxt(): void {}

  btnHideNodeTxt(): void {}
}
