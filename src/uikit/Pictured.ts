import type { FillMethod } from '../engine';
import type { PropertyName } from './format';
import { KitObject } from './KitObject';
import { Picture } from './Picture';

/** An object that shows a picture, with a colour, and perhaps only a part of it. */
export abstract class Pictured extends KitObject {
  readonly picture = new Picture(this.node);

  /** Address of the picture. */
  abstract icon: string;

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

  /** Visible share of the picture, 0 to 1. */
  get fillAmount(): number {
    return this.picture.fill;
  }

  set fillAmount(amount: number) {
    this.picture.fill = amount;
    this.rules?.record('fill', amount);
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
