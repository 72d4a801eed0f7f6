import { UI_GuideMask } from '../../../auto/Guide/UI_GuideMask';
import { type Point, stopTweens, tween } from '../../../engine';
import { Graphics } from '../../../engine/core/pixi';
import { bindUI, LayerType, log } from '../../../framework';

export interface Hole {
  size: { width: number; height: number };
  /** Its middle. */
  pos: Readonly<Point>;
}

const INK = 0x1b2250;
const DARKNESS = 0.78;
/** The sheet reaches this far beyond the design on screens of any shape. */
const FAR = 2000;
/** What is left free around the target, and the roundness that fits the frame around it. */
const MARGIN = 10;
const RADIUS = 28;
/** How much wider the hole is when it begins to close in. */
const WIDE = 260;

/** A dark sheet that takes every tap, with a hole through which the target shows. */
@bindUI()
export class UIGuideMask extends UI_GuideMask {
  declare uiData: Hole;
  override trayName = LayerType.dlg;
  readonly #sheet = new Graphics();
  /** 1 when the hole begins to close in, 0 when it has. */
  readonly #lens = { open: 0 };

  override onCreate(): void {
    this.node.addView(this.#sheet);
  }

  override dataChanged(): void {
    const { size, pos } = this.uiData;
    this.hall.setSize(size.width, size.height);
    this.hall.setPosition(pos.x, pos.y);
    this.#draw();
  }

  /** The hole closes in on its place, and the eye follows it. */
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
  }

  #draw(): void {
    const { open } = this.#lens;
    const { x, y, width, height } = this.hall;
    const pen = this.#sheet.clear();
    pen.rect(-FAR, -FAR, this.width + 2 * FAR, this.height + 2 * FAR).fill({ color: INK, alpha: DARKNESS * (1 - open) });
    if (!width || !height) return;
    const gap = MARGIN + WIDE * open;
    pen.roundRect(x - width / 2 - gap, y - height / 2 - gap, width + 2 * gap, height + 2 * gap, RADIUS + gap - MARGIN).cut();
  }
}
