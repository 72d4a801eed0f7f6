import { Component } from '../core/Component';
import type { Matrix } from '../core/pixi';
import { Vec2 } from '../core/Vec2';
import type { Contact } from './Contacts';
import { contacts } from './Contacts';
import { groupNumber } from './groups';

/** A rectangle of the world; x and y are its lower left corner. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** An area that can touch others. Its shape is tested in the world, with scale and rotation. */
export abstract class Collider extends Component {
  tag = 0;
  readonly isRound: boolean = false;
  #group = '';
  /** Created when needed: most colliders have no offset, and there are thousands of them. */
  #offset: Vec2 | null = null;

  // ---- kept by the contact step ----

  /** Corners in the world, x and y in turn, while the shape is a rotated rectangle. */
  corners: Float64Array | null = null;
  groupNumber = -1;
  readonly contacts: Contact[] = [];

  /** Group that decides which colliders this one can touch. Empty: the node's group when the collider was enabled. */
  get group(): string {
    return this.#group;
  }

  set group(name: string) {
    this.#group = name;
    this.groupNumber = groupNumber(name || this.node.group);
  }

  get offset(): Vec2 {
    this.#offset ??= new Vec2();
    return this.#offset;
  }

  protected get offsetX(): number {
    return this.#offset ? this.#offset.x : 0;
  }

  protected get offsetY(): number {
    return this.#offset ? this.#offset.y : 0;
  }

  /** Area covered in the world at the last step. */
  get box(): Box {
    return contacts.boxOf(this);
  }

  /** Area covered at the step before the last. For a new collider it equals `box`. */
  get prevBox(): Box {
    return contacts.boxOf(this, true);
  }

  /** Computes the shape in the world, and writes its left, right, lower and upper edge into `edges`. */
  abstract measure(matrix: Matrix, edges: Float64Array, at: number): void;

  override onEnable(): void {
    this.groupNumber = groupNumber(this.#group || this.node.group);
    contacts.join(this);
  }

  override part(): void {
    contacts.leave(this);
  }

  override onDisable(): void {
    contacts.leave(this);
  }
}
