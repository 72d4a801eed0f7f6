import { UI_ItemCountSlider } from '../../../auto/Common/UI_ItemCountSlider';
import { bindUI, log } from '../../../framework';

/** Chooses a number with a slider or step by step. */
@bindUI()
export class UIItemCountSlider extends UI_ItemCountSlider {
  declare uiData: { max: number; min?: number; onSlide?: (count: number) => void };
  min = 1;
  /** Only grows: a smaller `max` in `uiData` is ignored. */
  max = 1;

  override onCreate(): void {
    this.slid.onChanged(() => this.uiData?.onSlide?.(this.getNum()));
  }

  override dataChanged(): void {
    const { max, min } = this.uiData;
    this.max = Math.max(max, this.max);
    this.min = min ?? this.min;
    const { slid } = this;
    slid.max = this.max;
    slid.min = this.min;
    slid.value = this.min;
    slid.touchable = this.max !== 1;
    log('数量:', this.min, this.max);
  }

  tap_btn_add(): void {
    this.slid.value += 1;
  }

  tap_btn_reduce(): void {
    this.slid.value -= 1;
  }

  getNum(): number {
    return this.slid.value;
  }
}
