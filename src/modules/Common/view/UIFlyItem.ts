import { UI_FlyItem } from '../../../auto/Common/UI_FlyItem';
import { random } from '../../../engine';
import { bindUI, soundMgr, type Wait } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';

/** Seconds of the burst, then the speeds during and after it in units per second. */
const BURST = 0.6;
const BURST_SPEED = 800;
const SPEED = 1200;
/** Scale at the end of the flight, since the bars have smaller icons. */
const END_SCALE = 0.6;

const mix = (a: number, b: number, r: number): number => a + (b - a) * r;
/** A point on a curve from `start` to `end` that leaves `start` towards `via`. */
const bend = (start: number, via: number, end: number, r: number): number => mix(mix(start, via, r), mix(via, end, r), r);

/** An icon that flies out of the burst to a random point, then in a curve to the end. */
@bindUI()
export class UIFlyItem extends UI_FlyItem {
  declare uiData: { index: number; itemId: number; wait: Wait; startX: number; startY: number; endX: number; endY: number };
  #time = 0;
  #moving = false;
  /** Where the burst ends for this icon. */
  #x = 0;
  #y = 0;
  #burstWay = 0;
  #way = 0;

  override dataChanged(): void {
    const { itemId, startX, startY, endX, endY } = this.uiData;
    this.item_icon.setUIData({ itemId, noInfo: true });
    this.setPosition(startX, startY);
    this.#x = startX + random() * 300 - 150;
    this.#y = startY + random() * 300 - 150;
    this.#burstWay = Math.hypot(this.#x - startX, this.#y - startY);
    this.#way = Math.hypot(endX - this.#x, endY - this.#y);
    this.#moving = true;
  }

  override onUpdate(dt: number): void {
    if (!this.#moving) return;
    this.#time += dt;
    const { startX, startY, endX, endY, index, wait } = this.uiData;
    if (this.#time < BURST) {
      const r = Math.min(1, (BURST_SPEED * this.#time) / this.#burstWay);
      this.setPosition(mix(startX, this.#x, r), mix(startY, this.#y, r));
      return;
    }
    const r = this.#way ? Math.min(1, (SPEED * (this.#time - BURST)) / this.#way) : 1;
    this.setPosition(bend(this.#x, 2 * this.#x - startX, endX, r), bend(this.#y, 2 * this.#y - startY, endY, r));
    this.setScale(mix(1, END_SCALE, r));
    if (r < 1) return;
    this.#moving = false;
    soundMgr.playEffect(E_AudioKey.ItemFly);
    wait.Ready(String(index));
  }
}
