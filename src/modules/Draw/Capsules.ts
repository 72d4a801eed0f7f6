import type { TavernInfo } from '../../auto/messages';
import { Cfg, DATE, fm, show, soundMgr } from '../../framework';
import type { Gain } from '../Common/view/UIGetItemComp';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_AudioKey, E_MachineType } from '../shared/E_Common';
import type { UIDrawHeroView } from './view/UIDrawHeroView';
import type { UIDrawPetView } from './view/UIDrawPetView';

const TEN = 10;
/** Qualities of the capsules that lie in the trays at first. */
const GREEN = 2;
const ORANGE = 5;
/** Room that the machines take at their full size, and that the signs above them need. */
const HEIGHT = { [E_MachineType.Pet]: 628, [E_MachineType.Hero]: 806 };
const LARGEST = 1.08;
const SIGNS = 140;
/** Milliseconds in which a second tap is a slip of the finger, not a wish to skip. */
export const HASTY = 500;

/** What both pages with a capsule machine do: prices, the show while a draw comes out, and its end. */
export class Capsules {
  readonly #page: UIDrawPetView | UIDrawHeroView;
  readonly #group: E_MachineType;
  #startedAt = 0;

  constructor(page: UIDrawPetView | UIDrawHeroView, group: E_MachineType) {
    this.#page = page;
    this.#group = group;
    const { machine } = page;
    machine.setScale(Math.min(LARGEST, (machine.y - SIGNS) / HEIGHT[group]));
    this.#load(group === E_MachineType.Hero ? ORANGE : GREEN);
  }

  refresh({ ReplaceItem, LeftTimes }: TavernInfo): void {
    const page = this.#page;
    const [ticket] = ReplaceItem;
    if (!ticket) return;
    page.lbl_cnt.setVar('v', String(LeftTimes));
    for (const [button, red, times] of [
      [page.btn_one, page.red_1, 1],
      [page.btn_ten, page.red_10, TEN],
    ] as const) {
      button.setUIData({ itemId: ticket.ItemId, need: ticket.ItemCount * times });
      button.grayed = LeftTimes < times;
      red.visible = !button.grayed && fm.itemCtrl.checkComsume(ReplaceItem, times);
    }
  }

  /** The machine brings something; its light tells how good the best of it is. */
  start(gains: readonly Gain[]): void {
    this.#startedAt = DATE.now;
    this.#cover(true);
    this.#load(Math.max(0, ...gains.map(({ ItemId }) => Cfg.get('Item', ItemId)?.Quality ?? 0)));
    this.#page.machine.play();
    soundMgr.playEffect(E_AudioKey.Gacha);
  }

  skip(): void {
    if (DATE.now - this.#startedAt > HASTY) this.#page.machine.skip();
  }

  end(gains: Gain[], tip: string): void {
    this.#cover(false);
    show('UI_GetItemDlg2', { itemBases: gains, tip });
  }

  #load(quality: number): void {
    this.#page.machine.setUIData({ type: this.#group === E_MachineType.Hero ? 1 : 0, group: this.#group, quality });
  }

  #cover(busy: boolean): void {
    this.#page.block.visible = this.#page.lbl_skip.visible = busy;
    fm.coreCtrl.emit(E_CoreCtrl.ChangeMask, busy ? 1 : 0);
  }
}
