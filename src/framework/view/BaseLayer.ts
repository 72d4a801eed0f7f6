import { input, screen } from '../../engine';
import { KitComponent } from '../../uikit';
import { setup } from '../setup';
import { HASTE } from './haste';
import type { AnyView } from './View';

/** Diameter of a fingertip, in units. */
const FINGER = 100;

/** Blocks touches at a place. While the screen loads, its time stands still: the buttons only come with the answer. */
class Shield extends KitComponent {
  constructor(
    private left: number,
    private readonly isNeeded: () => boolean,
  ) {
    super();
  }

  override onUpdate(dt: number): void {
    if (!setup.isLoading()) this.left -= dt;
    if (this.left <= 0 || !this.isNeeded()) this.dispose();
  }
}

/** A layer of views, as high as the screen, one above the other. */
export class BaseLayer extends KitComponent {
  /** In the order in which they were opened. */
  protected readonly list: AnyView[] = [];

  constructor(readonly layerName: string) {
    super();
    this.node.name = layerName;
    this.through = true;
  }

  get views(): readonly AnyView[] {
    return this.list;
  }

  /** Puts a view on top. */
  set(view: AnyView): void {
    this.list.push(view);
    this.place(view);
    const isOpen = (): boolean => view.parent === this;
    if (view.isSudden) {
      const shield = new Shield(HASTE, isOpen);
      shield.setSize(this.width, this.height);
      this.addChild(shield);
    } else if (!view.through) this.shield(this.children.length, view.isBrief ? 0.25 : HASTE, isOpen);
  }

  getLayer(name: string): AnyView | undefined {
    return this.list.find((view) => view.getConstructor().getCLS_NAME() === name);
  }

  /** Removes a view from the layer. Called by the manager, which does the rest of closing. */
  remove(view: AnyView, dispose: boolean): void {
    this.forget(view);
    this.removeChild(view, dispose);
    // A view that was still waiting is no child, so it is disposed here.
    if (dispose) view.dispose();
  }

  /** Removes a view from the list without disposing it. */
  forget(view: AnyView): void {
    const index = this.list.indexOf(view);
    if (index >= 0) this.list.splice(index, 1);
  }

  /** Adapts to a new size of the screen. */
  resize(width: number, height: number): void {
    const isNewHeight = height !== this.height;
    this.setSize(width, height);
    for (const view of [...this.list]) {
      if (isNewHeight && view.isBubble) view.close();
      else view.resizeHeight(height);
    }
  }

  protected place(view: AnyView): void {
    view.resizeHeight(this.height);
    this.addChild(view);
  }

  /**
   * Blocks touches where the finger was last. A hasty second tap on a button that opens or closes a view would press
   * what is now in the button's place.
   */
  protected shield(place: number, seconds: number, isNeeded = (): boolean => true): void {
    const shield = new Shield(seconds, isNeeded);
    const { x, y } = this.globalToLocal(input.last.x, screen.height - input.last.y);
    shield.setSize(FINGER, FINGER);
    shield.setPosition(x - FINGER / 2, y - FINGER / 2);
    this.addChildAt(shield, place);
  }
}
