import { Label, type LabelStyle } from '../engine';

/**
 * The label of a kit's text. It measures and draws only when the size is needed, so that many changes cost no more
 * than one. Direct changes of the label update the text's layout, too.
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
