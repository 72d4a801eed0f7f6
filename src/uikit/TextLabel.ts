import { Label, type LabelStyle } from '../engine';

/**
 * The label behind a text of the kit. It waits with measuring and drawing until the text's size matters, so
 * that many changes cost no more than one. Whoever changes it directly reaches the text's layout as well.
 */
export class TextLabel extends Label {
  readonly #outdated: () => void;
  #updating = false;

  constructor(style: Partial<LabelStyle>, outdated: () => void) {
    super();
    this.#outdated = outdated;
    this.setStyle(style);
  }

  override onLoad(): void {}

  override refresh(): void {
    if (this.node && !this.#updating) this.#outdated();
  }

  /** Measures and draws. */
  bringUp(): void {
    this.#updating = true;
    super.refresh();
    this.#updating = false;
  }
}
