import { Listeners } from './Listeners';

/** A switch of numbered pages, which decide how the objects of its component look. */
export class Controller {
  readonly name: string;
  readonly pageCount: number;
  #selected: number;
  readonly #changed = new Listeners<Controller>();
  readonly #apply: () => void;

  /** `apply` brings the component in line with the page. */
  constructor(name: string, pageCount: number, selected: number, apply: () => void) {
    this.name = name;
    this.pageCount = pageCount;
    this.#selected = selected;
    this.#apply = apply;
  }

  get selectedIndex(): number {
    return this.#selected;
  }

  /** The component has changed and every listener was called when this returns. */
  set selectedIndex(page: number) {
    if (page === this.#selected) return;
    if (!(page >= 0 && page < this.pageCount)) {
      console.error(`${this.name} has ${this.pageCount} pages and stays at ${this.#selected}: there is no page ${page}`);
      return;
    }
    this.#selected = page;
    this.#apply();
    this.#changed.emit(this);
  }

  /** Runs after each real change of page, whoever made it. */
  onChanged(handler: (controller: Controller) => void, receiver?: unknown): void {
    this.#changed.add(handler, receiver);
  }
}
