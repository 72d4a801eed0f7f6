import { UI_MsgComp } from '../../../auto/Msg/UI_MsgComp';
import { UI_MsgItem } from '../../../auto/Msg/UI_MsgItem';
import { wallTime } from '../../../engine';
import { bindUI, fm } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';

/** Units a second. */
const SPEED = 200;
/** While more than one message is still to rise. */
const HASTE = 400;
const PAUSE = 3000;

/** A column of messages that rises from its lower edge. */
@bindUI()
export class UIMsgComp extends UI_MsgComp {
  /** Texts to come. */
  readonly msgs: string[] = [];
  /** How far the column has risen, how far it has to, and how far it had to before the newest message. */
  curHeight = 0;
  tarHeight = 0;
  lastTarHeight = 0;
  lastAddTime = 0;
  rolling = false;
  /** Its height is known one frame after it was added. */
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
    else if (wallTime() - this.lastAddTime > PAUSE && this.curHeight === this.tarHeight) this.#rest();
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
    // The first one would flash up where the column last stood.
    if (this.lastTarHeight === 0 && this.curHeight === 0) this.panel.visible = false;
    this.#newest = item;
    this.lastAddTime = wallTime();
  }

  #rest(): void {
    this.rolling = false;
    this.curHeight = this.tarHeight = this.lastTarHeight = 0;
    this.panel.y = 0;
  }
}
