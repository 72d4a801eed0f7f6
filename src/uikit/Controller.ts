import { Listeners } from './Listeners';

/** Shows one of several numbered pages. The page decides how the objects of the component look. */
export class Controller {
  readonly name: string;
  readonly pageCount: number;
  #selected: number;
  readonly #changed = new Listeners<Controller>();
  readonly #apply: () => void;

  /** `apply` updates the component after a change of page. */
  constructor(name: string, pageCount: number, selected: number, apply: () => void) {
    this.name = name;
    this.pageCount = pageCount;
    this.#selected = selected;
    this.#apply = apply;
  }

  get selectedIndex(): number {
    return this.#selected;
  }

  /** When the setter returns, the component has changed and every listener was called. */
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
