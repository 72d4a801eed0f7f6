import { KitPackage } from './KitPackage';
import { Pictured } from './Pictured';

/** A picture that belongs to the description of a component. */
export class KitImage extends Pictured {
  #icon = '';

  get icon(): string {
    return this.#icon;
  }

  set icon(address: string) {
    this.#icon = address;
    if (!this.isDisposed) this.picture.source = KitPackage.findPicture(address);
    this.rules?.record('icon', address);
  }

  protected override resized(): void {
    this.picture.setArea(0, 0, this.node.width, this.node.height);
  }
}
