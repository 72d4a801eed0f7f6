import { clamp } from '../engine';
import { KitButton } from './KitButton';
import { KitComponent } from './KitComponent';
import { KitList } from './KitList';
import type { KitObject } from './KitObject';
import { KitPackage } from './KitPackage';
import { root } from './KitRoot';
import { Listeners } from './Listeners';

/** A button that opens a list of texts, of which one is chosen. */
export class KitCombo extends KitButton {
  /** Address of the component that drops down; it holds a list named "list". */
  dropdown = '';
  #items: readonly string[] = [];
  #index = -1;
  #open: KitComponent | null = null;
  readonly #changed = new Listeners<KitCombo>();

  get items(): readonly string[] {
    return this.#items;
  }

  set items(items: readonly string[]) {
    this.#items = items;
    this.selectedIndex = items.length ? clamp(this.#index, 0, items.length - 1) : -1;
  }

  get selectedIndex(): number {
    return this.#index;
  }

  set selectedIndex(index: number) {
    this.#index = index;
    this.title = this.#items[index] ?? '';
  }

  /** Called when the player has chosen an item, also the same again: the title may show something else by now. */
  onChanged(handler: (combo: KitCombo) => void, receiver?: unknown): void {
    this.#changed.add(handler, receiver);
  }

  protected override clicked(...args: Parameters<KitButton['clicked']>): void {
    super.clicked(...args);
    if (this.#open) this.#close();
    else this.#drop();
  }

  #drop(): void {
    const panel = KitPackage.createByUrl(this.dropdown);
    const list = panel?.gC('list');
    if (!panel || !(list instanceof KitList)) return;
    // A tap beside the list closes it.
    const ground = new KitComponent();
    ground.setSize(root.width, root.height);
    ground.onClick(() => this.#close());
    this.#open = ground;
    list.itemRenderer = (index, cell) => {
      if (cell instanceof KitButton) cell.title = this.#items[index] ?? '';
    };
    list.onClickItem((cell: KitObject) => {
      const index = list.getItemIndex(cell);
      this.#close();
      this.selectedIndex = index;
      this.#changed.emit(this);
    });
    const below = this.localToGlobal(0, this.height);
    const place = root.globalToLocal(below.x, below.y);
    panel.setPosition(place.x, Math.min(place.y, root.height - panel.height));
    panel.width = this.width;
    ground.addChild(panel);
    root.addChild(ground);
    list.setVirtual();
    list.numItems = this.#items.length;
  }

  #close(): void {
    this.#open?.dispose();
    this.#open = null;
  }

  override dispose(): void {
    this.#close();
    super.dispose();
  }
}
