import { UI_MsgComp } from '../../../auto/Msg/UI_MsgComp';
import { UI_MsgItem } from '../../../auto/Msg/UI_MsgItem';
import { frame } from '../../../engine';
import { bindUI, fm } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';

/** Speed of rising messages in units per second. */
const SPEED = 200;
/** Speed while an older message is still rising. */
const HASTE = 400;
/** Seconds after the last message until the column is empty again. */
const PAUSE = 3;

/** Column of short messages that rise from its lower edge. */
@bindUI()
export class UIMsgComp extends UI_MsgComp {
  /** Texts that were not added yet. */
  readonly msgs: string[] = [];
  /** Present height of the column, its target, and its target before the newest message. */
  curHeight = 0;
  tarHeight = 0;
  lastTarHeight = 0;
  lastAddTime = 0;
  rolling = false;
  /** The newest message, until its height is measured in the next frame. */
  #newest: UI_MsgItem | null = null;

  override onCreate(): void {
    this.onEmitter(fm.uiCtrl, E_UICtrl.ShowMsgTxt, (text: string) => {
      this.msgs.push(text);
      this.rolling = true;
    });
  }

  override onUpdate(dt: number): void {
    if (!this.rolling) return;
    this.#measure();
    this.#rise(dt);
    const txt = this.msgs.shift();
    if (txt !== undefined) this.#add(txt);
    else if (frame.seconds - this.lastAddTime > PAUSE && this.curHeight === this.tarHeight) this.#rest();
  }

  #measure(): void {
    if (!this.#newest) return;
    this.lastTarHeight = this.tarHeight;
    this.tarHeight = this.#newest.y + this.#newest.height;
    this.#newest = null;
  }

  #rise(dt: number): void {
    if (this.curHeight >= this.tarHeight) return;
    const speed = this.curHeight < this.lastTarHeight ? HASTE : SPEED;
    this.curHeight = Math.min(this.tarHeight, this.curHeight + speed * dt);
    this.panel.y = this.height - this.curHeight;
    this.panel.visible = true;
  }

  #add(txt: string): void {
    const item = UI_MsgItem.createInstance();
    item.y = this.tarHeight;
    this.panel.addChild(item);
    item.setUIData({ txt });
    // Hidden at first: the panel is still where the last messages ended.
    if (this.lastTarHeight === 0 && this.curHeight === 0) this.panel.visible = false;
    this.#newest = item;
    this.lastAddTime = frame.seconds;
  }

  #rest(): void {
    this.rolling = false;
    this.curHeight = this.tarHeight = this.lastTarHeight = 0;
    this.panel.y = 0;
  }
}
