import { pictureOf, tween } from '../../engine';
import { KitComponent, type KitObject } from '../../uikit';
import { BaseLayer } from './BaseLayer';
import { LayerType } from './LayerType';
import type { AnyView } from './View';

/** Screens and dialogs: the topmost screen hides everything below it, the home page included. */
export class ViewLayer extends BaseLayer {
  /** The layers below this one. */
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
    if (view.parent === this) {
      const place = this.children.indexOf(view);
      if (!view.through && this.#covers(view)) this.shield(place, view.isBrief ? 0.2 : 0.35);
      if (dispose && view.backdrop) this.#seeOff(view, view.backdrop, place + 1);
    }
    super.remove(view, dispose);
    this.#checkFull();
  }

  /** Whether there is a view that a tap could press in place of this one. In battles there is none: the next touch moves the hero. */
  #covers(view: AnyView): boolean {
    return this.list.some((other) => other !== view && !other.through) || this.#below.some(({ views }) => views.length > 0);
  }

  /**
   * A closed dialog is removed at once, and a picture of it shrinks away. The backdrop fades by itself, so that it
   * stays dark if another dialog follows.
   */
  #seeOff(view: AnyView, backdrop: KitObject, place: number): void {
    backdrop.touchable = false;
    this.addChildAt(backdrop, place);
    this.#fade(backdrop, 0.16);
    const picture = view.isShown && pictureOf(view.node, view.width, view.height);
    if (!picture) return;
    const ghost = new KitComponent();
    ghost.through = true;
    ghost.setSize(view.width, view.height);
    ghost.setPivot(0.5, 0.5);
    ghost.node.addView(picture);
    this.addChildAt(ghost, place + 1);
    tween(ghost).to(0.14, { scaleX: 0.88, scaleY: 0.88 }, 'quadIn').start();
    this.#fade(ghost, 0.14, () => picture.destroy({ texture: true, textureSource: true }));
  }

  #fade(object: KitObject, seconds: number, ended?: () => void): void {
    tween(object)
      .to(seconds, { alpha: 0 }, 'quadIn')
      .call(() => {
        ended?.();
        object.dispose();
      })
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
