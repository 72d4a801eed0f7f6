import type { FillMethod } from '../engine';
import type { PropertyName } from './format';
import { KitObject } from './KitObject';
import { KitPackage } from './KitPackage';
import { Picture } from './Picture';

/** A picture that the package has placed. */
export class KitImage extends KitObject {
  readonly picture = new Picture(this.node);
  #icon = '';

  /** Address of the picture. */
  get icon(): string {
    return this.#icon;
  }

  set icon(address: string) {
    this.#icon = address;
    if (!this.isDisposed) this.picture.source = KitPackage.findPicture(address);
    this.rules?.record('icon', address);
  }

  get color(): number {
    return this.picture.color;
  }

  set color(color: number) {
    this.picture.color = color;
    this.rules?.record('color', color);
  }

  get fillMethod(): FillMethod | null {
    return this.picture.fillMethod;
  }

  set fillMethod(method: FillMethod | null) {
    this.picture.fillMethod = method;
  }

  /** How much of the picture shows, 0 to 1. */
  get fillAmount(): number {
    return this.picture.fill;
  }

  set fillAmount(amount: number) {
    this.picture.fill = amount;
    this.rules?.record('fill', amount);
  }

  protected override resized(): void {
    this.picture.setArea(0, 0, this.node.width, this.node.height);
  }

  override syncGray(): void {
    this.picture.gray = this.looksGray;
  }

  override dispose(): void {
    super.dispose();
    this.picture.dispose();
  }

  override getProperty(name: PropertyName): unknown {
    if (name === 'icon' || name === 'color') return this[name];
    return name === 'fill' ? this.fillAmount : super.getProperty(name);
  }

  override setProperty(name: PropertyName, value: unknown): void {
    if (name === 'icon') this.icon = String(value);
    else if (name === 'color') this.color = value as number;
    else if (name === 'fill') this.fillAmount = value as number;
    else super.setProperty(name, value);
  }
}
