import { type Tween, tween } from '../engine';
import { between } from './between';
import type { PageRule, PropertyName } from './format';
import type { KitComponent } from './KitComponent';
import type { KitObject } from './KitObject';

type Value = unknown;

/** What the pages of its parent's controllers say about one property of an object. */
interface Governed {
  property: PropertyName;
  /** The object's own value, for pages that say nothing. */
  own: Value;
  rules: { controller: number; values: Value[]; glide: number }[];
  moving: Tween<{ t: number }> | null;
}

let silent = 0;

/** Runs changes that are not the game's own, so that no page takes them for its value. */
export function unrecorded(change: () => void): void {
  silent += 1;
  try {
    change();
  } finally {
    silent -= 1;
  }
}

/** Keeps an object in line with the pages that its parent shows. What the game sets itself becomes the present page's value. */
export class PageRules {
  readonly #object: KitObject;
  readonly #parent: KitComponent;
  readonly #governed: Governed[] = [];
  readonly #hides: { controller: number; values: Value[] }[] = [];

  /** The object has its own values already, and the parent its controllers. */
  constructor(object: KitObject, parent: KitComponent, rules: PageRule[]) {
    this.#object = object;
    this.#parent = parent;
    for (const { controller, property, values, glide = 0 } of rules) {
      if (property === 'visible') {
        this.#hides.push({ controller, values });
        continue;
      }
      let governed = this.#governed.find((g) => g.property === property);
      if (!governed) {
        governed = { property, own: object.getProperty(property), rules: [], moving: null };
        this.#governed.push(governed);
      }
      governed.rules.push({ controller, values: [...values], glide });
    }
  }

  /** Whether every page lets the object be seen. */
  get shown(): boolean {
    return this.#hides.every(({ controller, values }) => values[this.#page(controller)] !== false);
  }

  /** After the controller has changed; without one, for all of them. */
  apply(controller?: number): void {
    for (const governed of this.#governed) {
      if (controller !== undefined && !governed.rules.some((r) => r.controller === controller)) continue;
      const rule = this.#ruling(governed);
      const value = rule ? rule.values[this.#page(rule.controller)] : governed.own;
      this.#set(
        governed,
        value,
        controller === undefined ? 0 : Math.max(...governed.rules.map((r) => (r.controller === controller ? r.glide : 0))),
      );
    }
  }

  /** The game has set a property itself. */
  record(property: PropertyName, value: Value): void {
    if (silent) return;
    const governed = this.#governed.find((g) => g.property === property);
    if (!governed) return;
    const rule = this.#ruling(governed);
    if (rule) rule.values[this.#page(rule.controller)] = value;
    else governed.own = value;
  }

  /** The object was moved or stretched with its surroundings: on every page. */
  shift(property: 'x' | 'y' | 'width' | 'height', by: number): void {
    const governed = this.#governed.find((g) => g.property === property);
    if (!governed) return;
    const add = (value: Value): Value => (typeof value === 'number' ? value + by : value);
    governed.own = add(governed.own);
    for (const rule of governed.rules) rule.values = rule.values.map(add);
  }

  #page(controller: number): number {
    return this.#parent.controllers[controller]?.selectedIndex ?? 0;
  }

  /** The last rule whose page says something. */
  #ruling(governed: Governed): Governed['rules'][number] | undefined {
    return governed.rules.findLast((rule) => (rule.values[this.#page(rule.controller)] ?? null) !== null);
  }

  #set(governed: Governed, value: Value, seconds: number): void {
    const object = this.#object;
    const { property } = governed;
    const from = object.getProperty(property);
    governed.moving?.stop();
    governed.moving = null;
    if (seconds <= 0 || typeof value !== 'number' || typeof from !== 'number' || !object.isShown) {
      unrecorded(() => object.setProperty(property, value));
      return;
    }
    const way = { t: 0 };
    governed.moving = tween(way).to(seconds, { t: 1 }, 'quadOut');
    governed.moving.onStep = () => {
      if (!object.isDisposed) unrecorded(() => object.setProperty(property, between(property, from, value, way.t)));
    };
    governed.moving.start();
  }
}
