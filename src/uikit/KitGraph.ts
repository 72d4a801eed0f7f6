import { grayOf } from '../engine';
import { Graphics } from '../engine/core/pixi';
import type { GraphChild, PropertyName } from './format';
import { KitObject } from './KitObject';
import { outdate } from './layout';

/** A plain shape: a background, an area that blocks touches, or an invisible mark whose place code reads. */
export class KitGraph extends KitObject {
  #shape: GraphChild['shape'];
  #color = 0xffffff;
  #radius = 0;
  #lineWidth = 0;
  #lineColor = 0;
  #drawing: Graphics | null = null;

  get color(): number {
    return this.#color;
  }

  set color(color: number) {
    this.#color = color;
    outdate(this);
    this.rules?.record('color', color);
  }

  /** Without a shape nothing is drawn, and touches go through. */
  setShape(shape: GraphChild['shape'], radius = 0, lineWidth = 0, lineColor = 0): void {
    this.#shape = shape;
    this.#radius = radius;
    this.#lineWidth = lineWidth;
    this.#lineColor = lineColor;
    outdate(this);
  }

  /** Draws the shape, once for all changes. */
  measure(): void {
    // Many shapes are invisible and only take touches.
    if (!this.#shape || (!this.alpha && !this.#drawing)) return;
    if (!this.#drawing) {
      this.#drawing = new Graphics();
      this.node.addView(this.#drawing);
    }
    const pen = this.#drawing.clear();
    const { width, height } = this.node;
    const paint = (color: number): number => (this.looksGray ? grayOf(color) : color);
    if (this.#shape === 'ellipse') pen.ellipse(width / 2, height / 2, width / 2, height / 2);
    else if (this.#radius) pen.roundRect(0, 0, width, height, this.#radius);
    else pen.rect(0, 0, width, height);
    pen.fill(paint(this.#color));
    if (this.#lineWidth) pen.stroke({ width: this.#lineWidth, color: paint(this.#lineColor), alignment: 1 });
  }

  protected override resized(): void {
    outdate(this);
  }

  override syncGray(): void {
    outdate(this);
  }

  override syncAlpha(): void {
    super.syncAlpha();
    if (!this.#drawing) outdate(this);
  }

  override hits(x: number, y: number): boolean {
    return (this.#shape !== undefined || this.hasClickHandler) && this.node.covers(x, y);
  }

  override getProperty(name: PropertyName): unknown {
    return name === 'color' ? this.color : super.getProperty(name);
  }

  override setProperty(name: PropertyName, value: unknown): void {
    if (name === 'color') this.color = value as number;
    else super.setProperty(name, value);
  }
}
