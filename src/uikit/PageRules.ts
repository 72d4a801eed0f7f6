import { type Tween, tween } from '../engine';
import { between } from './between';
import type { PageRule, PropertyName } from './format';
import type { KitComponent } from './KitComponent';
import type { KitObject } from './KitObject';

type Value = unknown;

/** Values of one property of an object on the pages of its parent's controllers. */
interface Governed {
  property: PropertyName;
  /** Value for pages that set none. */
  own: Value;
  rules: { controller: number; values: Value[]; glide: number }[];
  moving: Tween<{ t: number }> | null;
}

let silent = 0;

/** Runs changes that do not come from the game, so that no page stores them. */
export function unrecorded(change: () => void): void {
  silent += 1;
  try {
    change();
  } finally {
    silent -= 1;
  }
}

/** Gives an object the values of the pages that its parent shows. A value set by the game is stored for the present page. */
export class PageRules {
  readonly #object: KitObject;
  readonly #parent: KitComponent;
  readonly #governed: Governed[] = [];
  readonly #hides: { controller: number; values: Value[] }[] = [];

  /** Create this when the object has its own values, and the parent its controllers. */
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

  /** True if every page allows the object to be shown. */
  get shown(): boolean {
    return this.#hides.every(({ controller, values }) => values[this.#page(controller)] !== false);
  }

  /** Applies the pages after a change of `controller`; without one, those of all controllers. */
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

  /** Stores a value that the game has set. */
  record(property: PropertyName, value: Value): void {
    if (silent) return;
    const governed = this.#governed.find((g) => g.property === property);
    if (!governed) return;
    const rule = this.#ruling(governed);
    if (rule) rule.values[this.#page(rule.controller)] = value;
    else governed.own = value;
  }

  /** The object was moved or resized with its surroundings, so the values of all pages change. */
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

  /** The last rule with a value for its present page. */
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
