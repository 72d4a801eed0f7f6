import { tween } from '../../engine';
import type { KitObject } from '../../uikit';
import { BaseLayer } from './BaseLayer';
import { LayerType } from './LayerType';
import type { AnyView } from './View';

/** Screens and dialogs: the topmost screen hides everything below it, the home page included. */
export class ViewLayer extends BaseLayer {
  /** What lies below the whole layer. */
  readonly #below: readonly BaseLayer[];

  constructor(layerName: string, below: readonly BaseLayer[]) {
    super(layerName);
    this.#below = below;
  }

  override set(view: AnyView): void {
    super.set(view);
    this.#checkFull();
  }

  override remove(view: AnyView, dispose: boolean): void {
    if (dispose && view.backdrop && view.parent === this) this.#brighten(view.backdrop, this.children.indexOf(view));
    super.remove(view, dispose);
    this.#checkFull();
  }

  /** The backdrop of a dialog goes a little after it. */
  #brighten(backdrop: KitObject, place: number): void {
    backdrop.touchable = false;
    this.addChildAt(backdrop, place);
    tween(backdrop)
      .to(0.16, { alpha: 0 }, 'quadIn')
      .call(() => backdrop.dispose())
      .start();
  }

  #checkFull(): void {
    let covered = false;
    for (const view of this.list.toReversed()) {
      view.visible = !covered;
      covered ||= view.trayName === LayerType.full;
    }
    for (const layer of this.#below) layer.visible = !covered;
  }
}
