import { UI_GuideMask } from '../../../auto/Guide/UI_GuideMask';
import { type Point, stopTweens, tween } from '../../../engine';
import { Graphics } from '../../../engine/core/pixi';
import { bindUI, LayerType, log } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_GuideMask: UIGuideMask;
  }
}

export interface Hole {
  size: { width: number; height: number };
  /** Middle of the hole. */
  pos: Readonly<Point>;
}

const INK = 0x1b2250;
const DARKNESS = 0.78;
/** How far the mask reaches beyond the view, so that it covers screens of any shape. */
const FAR = 1500;
/** Space left free around the target. The frame hides the corners of the hole. */
const MARGIN = 5;
/** Additional width of the hole on each side when it begins to close. */
const WIDE = 260;

/** A dark mask that blocks all taps, with a hole for the target. */
@bindUI()
export class UIGuideMask extends UI_GuideMask {
  declare uiData: Hole;
  override trayName = LayerType.dlg;
  readonly #sheet = new Graphics();
  /** State of the closing hole: 1 wide, 0 closed in on the target. */
  readonly #lens = { open: 0 };

  override onCreate(): void {
    this.node.addView(this.#sheet);
  }

  override onEnable(): void {
    stopTweens(this.#sheet);
    this.#sheet.alpha = 0;
    tween(this.#sheet).to(0.25, { alpha: 1 }).start();
  }

  override dataChanged(): void {
    const { size, pos } = this.uiData;
    this.hall.setSize(size.width, size.height);
    this.hall.setPosition(pos.x, pos.y);
    this.#draw();
  }

  /** Lets the hole close in on the target, to draw the player's attention there. */
  focus(): void {
    const lens = this.#lens;
    stopTweens(lens);
    lens.open = 1;
    const closing = tween(lens).to(0.35, { open: 0 }, 'quadOut');
    closing.onStep = () => this.#draw();
    closing.start();
  }

  tap_btn_mask(): void {
    log('引导中，点击了遮罩');
  }

  override onDispose(): void {
    stopTweens(this.#lens);
    stopTweens(this.#sheet);
  }

  #draw(): void {
    const { open } = this.#lens;
    const { x, y, width, height } = this.hall;
    const gap = width && height ? MARGIN + WIDE * open : 0;
    const left = x - width / 2 - gap;
    const top = y - height / 2 - gap;
    const right = x + width / 2 + gap;
    const bottom = y + height / 2 + gap;
    // Four rectangles, because a single shape with a hole shows hairlines between its triangles.
    this.#sheet
      .clear()
      .rect(-FAR, -FAR, this.width + 2 * FAR, top + FAR)
      .rect(-FAR, top, left + FAR, bottom - top)
      .rect(right, top, this.width + FAR - right, bottom - top)
      .rect(-FAR, bottom, this.width + 2 * FAR, this.height + FAR - bottom)
      .fill({ color: INK, alpha: DARKNESS });
  }
}
