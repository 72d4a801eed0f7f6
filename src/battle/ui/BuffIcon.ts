import { E_BaseAttributeType } from '../../../content/enums';
import type { ElementResistanceRow } from '../../auto/tables';
import { Component, type GameNode, type Label } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { E_AttrDesc } from '../data/enums';
import type { CLoader } from '../role/CLoader';

/** Icon of a boss's resistance. A tap shows its text. */
export class BuffIcon extends Component {
  // bound in the prefab
  imgIcon!: CLoader;
  nodeTxt!: GameNode;
  labTxt!: Label;
  /** Shown if the boss resists this element. */
  up!: GameNode;
  /** Shown if the boss is weak against this element. */
  down!: GameNode;

  #closeNode: GameNode | null = null;
  #opened: (() => void) | null = null;

  /** `closeNode` is active while the text is open; a tap on it closes the text. */
  init({ data, value }: { data: ElementResistanceRow; value: number }, closeNode: GameNode, opened: () => void): void {
    const name = E_AttrDesc[E_BaseAttributeType[data.AttrId] ?? ''] ?? '';
    const isWeak = value < 0 && name.includes('减免');
    this.#show(RemoteUtil.getBuffIcon(data.Icon), `${isWeak ? name.replace('减免', '增加') : name} ${(isWeak ? -value : value) / 100}%`);
    this.up.active = value > 0;
    this.down.active = value < 0;
    this.#closeNode = closeNode;
    this.#opened = opened;
  }

  /** Shows a buff of the boss trial. */
  initBoss(index: number, text: string, closeNode: GameNode, opened: () => void): void {
    this.#show(RemoteUtil.getBuffIcon(`ui_boss_buff_${index + 1}`), text);
    this.up.active = this.down.active = false;
    this.#closeNode = closeNode;
    this.#opened = opened;
  }

  btnShowNodeTxt(): void {
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.nodeTxt.active = true;
    if (this.#closeNode) this.#closeNode.active = true;
    this.#opened?.();
  }

  btnHideNodeTxt(): void {
    this.nodeTxt.active = false;
  }

  #show(icon: string, text: string): void {
    this.imgIcon.url = icon;
    this.labTxt.text = text;
    this.nodeTxt.active = false;
  }
}
