import { GameNode, grayOf, grayTexture, type LabelStyle } from '../engine';
import { Sprite } from '../engine/core/pixi';
import type { ClickEvent } from './ClickEvent';
import { KitPackage } from './KitPackage';
import { KitText } from './KitText';
import { Listeners } from './Listeners';
import { type Run, readMarkup } from './markup';
import { RunLabel } from './RunLabel';

/** A text with markup for colours, links and pictures, also when code sets it. Texts written by players go into a variable. */
export class KitRichText extends KitText {
  #runs: Run[] = [];
  #pictures: Sprite[] = [];
  /** Holds the pictures, since the text's colour would tint what its own node draws. */
  #frame: GameNode | null = null;
  readonly #linked = new Listeners<string>();

  protected override createLabel(style: Partial<LabelStyle>, changed: () => void): RunLabel {
    return new RunLabel(style, changed);
  }

  /** Called with the address of a link that was tapped. */
  onLink(handler: (address: string) => void, receiver?: unknown): void {
    this.#linked.add(handler, receiver);
  }

  protected override write(source: string, complete: (text: string) => string): void {
    this.#runs = readMarkup(source, complete);
    this.#refresh();
  }

  override syncGray(): void {
    super.syncGray();
    if (this.#runs?.some((run) => run.color !== undefined || run.picture)) this.#refresh();
  }

  override measure(): void {
    super.measure();
    this.#showPictures();
  }

  protected override clicked(event: ClickEvent): void {
    const { x, y } = this.globalToLocal(event.place.x, event.place.y);
    const { pieces } = this.label as RunLabel;
    const piece = pieces.find((p) => x >= p.left && x <= p.left + p.width && y >= p.top && y <= p.top + p.height);
    if (piece?.run.link) this.#linked.emit(piece.run.link);
  }

  override hits(x: number, y: number): boolean {
    return (this.hasClickHandler || this.#linked.size > 0) && this.node.covers(x, y);
  }

  #refresh(): void {
    const gray = this.looksGray;
    const runs = gray ? this.#runs.map((run) => (run.color === undefined ? run : { ...run, color: grayOf(run.color) })) : this.#runs;
    (this.label as RunLabel).show(runs);
  }

  #showPictures(): void {
    for (const picture of this.#pictures.splice(0)) picture.destroy();
    for (const { run, left, top, width, height } of (this.label as RunLabel).pieces) {
      const found = run.picture && KitPackage.findPicture(run.picture);
      if (!found) continue;
      const picture = new Sprite(this.looksGray ? grayTexture(found.texture) : found.texture);
      picture.setSize(width, width);
      picture.position.set(left, top + (height - width) / 2);
      this.#frame ??= this.node.addChild(new GameNode('pictures'));
      this.#frame.addView(picture);
      this.#pictures.push(picture);
    }
  }
}
