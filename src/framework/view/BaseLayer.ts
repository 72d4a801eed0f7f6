import { KitComponent } from '../../uikit';
import type { AnyView } from './View';

/** Holds views over the whole height of the screen, one upon the other. */
export class BaseLayer extends KitComponent {
  /** In order of arrival. */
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
  }

  getLayer(name: string): AnyView | undefined {
    return this.list.find((view) => view.getConstructor().getCLS_NAME() === name);
  }

  /** Takes a view off the layer. Called by the manager, which does the rest of closing. */
  remove(view: AnyView, dispose: boolean): void {
    this.forget(view);
    this.removeChild(view, dispose);
    // One that waited was no child.
    if (dispose) view.dispose();
  }

  /** Drops a view that waits, without ending it. */
  forget(view: AnyView): void {
    const index = this.list.indexOf(view);
    if (index >= 0) this.list.splice(index, 1);
  }

  /** Follows the root after a change of the screen's size. */
  resize(width: number, height: number): void {
    this.setSize(width, height);
    for (const view of this.list) view.resizeHeight(height);
  }

  protected place(view: AnyView): void {
    view.resizeHeight(this.height);
    this.addChild(view);
  }
}
