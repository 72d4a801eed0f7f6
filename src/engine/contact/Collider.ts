import { Component } from '../core/Component';
import type { Matrix } from '../core/pixi';
import { Vec2 } from '../core/Vec2';
import type { Contact } from './Contacts';
import { contacts } from './Contacts';

/** A rectangle of the world; x and y are its lower left corner. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** An area that meets others. Its shape is tested in the world, with scale and turn. */
export abstract class Collider extends Component {
  tag = 0;
  /** The group by which it meets others, where that is not its node's. */
  group = '';
  readonly offset = new Vec2();
  readonly isRound: boolean = false;

  // ---- kept by the contact step ----

  /** Its place among the shapes of the last step, −1 before its first. */
  place = -1;
  /** Corners in the world, x and y in turn, while the shape is a turned rectangle. */
  corners: Float64Array | null = null;
  /** Name and number of the group at the last step. */
  groupName = '';
  groupNumber = -1;
  /** Counts the switchings on of all colliders: the lower, the older. */
  age = 0;
  readonly contacts: Contact[] = [];

  /** What it covered in the world at the last step. */
  get box(): Box {
    return contacts.boxAt(this.place);
  }

  /** The same at the step before; just after switching on, that of the last. */
  get prevBox(): Box {
    return contacts.boxAt(this.place, true);
  }

  /** Works out the shape in the world, and writes down its left, right, lower and upper edge. */
  abstract measure(matrix: Matrix, edges: Float64Array, at: number): void;

  override onEnable(): void {
    contacts.join(this);
  }

  override part(): void {
    contacts.leave(this);
  }

  override onDisable(): void {
    contacts.leave(this);
  }
}
