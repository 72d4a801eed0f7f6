import { GameNode } from '../core/GameNode';
import { guard } from '../core/guard';
import { phases } from '../core/Loop';
import { type Container, Matrix } from '../core/pixi';
import { Roll } from '../core/Roll';
import type { Box, Collider } from './Collider';
import { Grid } from './Grid';
import { partners } from './groups';
import { overlap } from './overlap';

const STRIDE = 65536;

/** Two colliders that touch. The first is the older one. */
export interface Contact {
  readonly first: Collider;
  readonly second: Collider;
  /** Last step in which the two touched. */
  seen: number;
  over: boolean;
  /** True once the second collider has been told. */
  told: boolean;
}

/** Finds colliders that touch, and tells both when a contact begins and ends. */
export class Contacts {
  /** All enabled colliders, oldest first. */
  readonly #roll = new Roll<Collider>();
  readonly #colliders = this.#roll.members;
  readonly #contacts: Contact[] = [];
  readonly #grid = new Grid();
  /** For each collider the number of its group, and the first cell that it covers. */
  #groups = new Int16Array(512);
  #cells = new Int16Array(512);
  /** For each collider its left, right, lower and upper edge, at this step and at the one before. */
  #edges = new Float64Array(2048);
  #before = new Float64Array(2048);
  /** Parent of the last collider, and its matrix: most colliders are siblings, so it is computed only once. */
  #parent: Container | null = null;
  readonly #above = new Matrix();
  readonly #matrix = new Matrix();
  /** New contacts: place of the older collider × STRIDE + place of the younger one. */
  readonly #fresh: number[] = [];
  #step = 0;
  /** Turn of the youngest collider at the last step. */
  #placed = 0;

  join(collider: Collider): void {
    this.#roll.enter(collider);
  }

  /** Ends the collider's contacts, oldest first, and leaves it out from now on. */
  leave(collider: Collider): void {
    if (!this.#roll.leave(collider)) return;
    while (collider.contacts.length) this.#end(collider.contacts[0] as Contact);
  }

  /** All enabled colliders, for drawing. */
  get colliders(): readonly Collider[] {
    return this.#colliders.filter((_, i) => this.#roll.isHere(i));
  }

  /** Area that the collider covered at the last step, or with `before` at the one before that. */
  boxOf(collider: Collider, before = false): Box {
    const edges = before ? this.#before : this.#edges;
    const at = this.#roll.placeOf(collider) * 4;
    const x = edges[at] ?? 0;
    const y = edges[at + 2] ?? 0;
    return { x, y, width: (edges[at + 1] ?? 0) - x, height: (edges[at + 3] ?? 0) - y };
  }

  step(): void {
    this.#step += 1;
    this.#place();
    this.#find();
    this.#part();
    this.#meet();
  }

  /** Updates the shapes of all colliders. */
  #place(): void {
    this.#roll.tidy(this.#moveUp);
    const colliders = this.#colliders;
    const { turns } = this.#roll;
    if (this.#groups.length < colliders.length) this.#grow();
    const edges = this.#edges;
    const before = this.#before;
    before.set(edges);
    this.#parent = null;
    let left = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < colliders.length; i++) {
      this.#groups[i] = -1;
      const turn = turns[i] as number;
      if (turn <= 0) continue;
      const collider = colliders[i] as Collider;
      const at = i * 4;
      collider.measure(this.#matrixOf(collider.node), edges, at);
      // A new collider has no earlier place: the present one counts for both steps.
      if (turn > this.#placed) before.set(edges.subarray(at, at + 4), at);
      const west = edges[at] as number;
      const east = edges[at + 1] as number;
      const low = edges[at + 2] as number;
      const high = edges[at + 3] as number;
      const group = Number.isFinite(east + high) ? collider.groupNumber : -1;
      if (group < 0) continue;
      this.#groups[i] = group;
      if (west < left) left = west;
      if (east > right) right = east;
      if (low < bottom) bottom = low;
      if (high > top) top = high;
    }
    this.#placed = this.#roll.turn;
    this.#grid.reset(left, right, bottom, top);
  }

  readonly #moveUp = (from: number, to: number): void => {
    this.#edges.copyWithin(to * 4, from * 4, from * 4 + 4);
  };

  #grow(): void {
    const size = this.#colliders.length * 2;
    const grown = (old: Float64Array): Float64Array<ArrayBuffer> => {
      const array = new Float64Array(size * 4);
      array.set(old);
      return array;
    };
    this.#edges = grown(this.#edges);
    this.#before = grown(this.#before);
    this.#groups = new Int16Array(size);
    this.#cells = new Int16Array(size);
  }

  #matrixOf(node: GameNode): Matrix {
    const { parent } = node;
    if (parent !== this.#parent) {
      this.#parent = parent;
      if (parent instanceof GameNode) this.#above.copyFrom(parent.worldMatrix());
      else this.#above.identity();
    }
    const above = this.#above;
    if (node.rotation) {
      node.updateLocalTransform();
      return this.#matrix.appendFrom(node.localTransform, above);
    }
    // Most nodes are not rotated. Their matrix follows from place and scale, without the drawing library.
    const { position, scaleX, scaleY } = node;
    const { x, y } = position;
    const { a, b, c, d, tx, ty } = above;
    return this.#matrix.set(a * scaleX, b * scaleX, c * scaleY, d * scaleY, a * x + c * y + tx, b * x + d * y + ty);
  }

  #find(): void {
    const grid = this.#grid;
    const edges = this.#edges;
    for (let i = 0; i < this.#colliders.length; i++) {
      const group = this.#groups[i] as number;
      if (group < 0) continue;
      const left = grid.column(edges[i * 4] as number);
      const right = grid.column(edges[i * 4 + 1] as number);
      const low = grid.row(edges[i * 4 + 2] as number);
      const high = grid.row(edges[i * 4 + 3] as number);
      const first = grid.cell(left, low);
      this.#cells[i] = first;
      for (let row = low; row <= high; row++) {
        for (let column = left; column <= right; column++) {
          const cell = grid.cell(column, row);
          if (grid.holds(cell, group)) this.#search(cell, i);
          grid.add(cell, group, i);
        }
      }
    }
  }

  /** Finds the older colliders of a cell that a collider touches. */
  #search(cell: number, i: number): void {
    const grid = this.#grid;
    const cells = this.#cells;
    const edges = this.#edges;
    const meets = partners[this.#groups[i] as number] as readonly number[];
    const left = edges[i * 4] as number;
    const right = edges[i * 4 + 1] as number;
    const bottom = edges[i * 4 + 2] as number;
    const top = edges[i * 4 + 3] as number;
    for (let k = 0; k < meets.length; k++) {
      for (let entry = grid.first(cell, meets[k] as number); entry >= 0; entry = grid.after(entry)) {
        const j = grid.item(entry);
        if ((edges[j * 4] as number) > right || (edges[j * 4 + 1] as number) < left) continue;
        if ((edges[j * 4 + 2] as number) > top || (edges[j * 4 + 3] as number) < bottom) continue;
        // Two colliders that share several cells are compared only in the first one.
        if (cell !== grid.shared(cells[i] as number, cells[j] as number)) continue;
        const older = this.#colliders[j] as Collider;
        const collider = this.#colliders[i] as Collider;
        if (older.node !== collider.node && overlap(older, collider) && !this.#renew(older, collider)) {
          this.#fresh.push(j * STRIDE + i);
        }
      }
    }
  }

  /** Marks a contact as still present. False if there is none yet. */
  #renew(first: Collider, second: Collider): boolean {
    const list = first.contacts.length < second.contacts.length ? first.contacts : second.contacts;
    for (let i = 0; i < list.length; i++) {
      const contact = list[i] as Contact;
      if (contact.first !== first || contact.second !== second) continue;
      contact.seen = this.#step;
      return true;
    }
    return false;
  }

  #part(): void {
    const contacts = this.#contacts;
    const { length } = contacts;
    for (let i = 0; i < length; i++) {
      const contact = contacts[i] as Contact;
      if (!contact.over && contact.seen !== this.#step) this.#end(contact);
    }
    let count = 0;
    for (let i = 0; i < length; i++) {
      const contact = contacts[i] as Contact;
      if (!contact.over) contacts[count++] = contact;
    }
    contacts.length = count;
  }

  #meet(): void {
    const fresh = this.#fresh;
    if (fresh.length > 1) fresh.sort((a, b) => a - b);
    for (const pair of fresh) {
      const i = Math.floor(pair / STRIDE);
      const j = pair % STRIDE;
      const first = this.#colliders[i] as Collider;
      const second = this.#colliders[j] as Collider;
      // An earlier callback may have removed one of the two.
      if (!this.#isPlaced(i) || !this.#isPlaced(j)) continue;
      const contact: Contact = { first, second, seen: this.#step, over: false, told: false };
      this.#contacts.push(contact);
      first.contacts.push(contact);
      second.contacts.push(contact);
      enter(contact, first, second);
      if (contact.over) continue;
      contact.told = true;
      enter(contact, second, first);
    }
    fresh.length = 0;
  }

  /** True if the collider is enabled and its shape is up to date. */
  #isPlaced(place: number): boolean {
    return this.#roll.isHere(place) && (this.#roll.turns[place] as number) <= this.#placed;
  }

  #end(contact: Contact): void {
    const { first, second } = contact;
    contact.over = true;
    first.contacts.splice(first.contacts.indexOf(contact), 1);
    second.contacts.splice(second.contacts.indexOf(contact), 1);
    exit(first, second);
    if (contact.told) exit(second, first);
  }
}

function enter(contact: Contact, self: Collider, other: Collider): void {
  for (const component of [...self.node.components]) {
    if (contact.over) return;
    if (component.onCollisionEnter && component.enabled) guard(() => component.onCollisionEnter?.(other, self));
  }
}

function exit(self: Collider, other: Collider): void {
  for (const component of [...self.node.components]) {
    if (component.onCollisionExit) guard(() => component.onCollisionExit?.(other, self));
  }
}

export const contacts = new Contacts();
phases.contacts.push(() => contacts.step());
