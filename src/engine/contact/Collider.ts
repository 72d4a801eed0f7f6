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
  /**
   * What it covered in the world at the last step, and at the one before; the same just after switching on.
   * The two change places in every step: ask for them anew.
   */
  box: Readonly<Box> = { x: 0, y: 0, width: 0, height: 0 };
  prevBox: Readonly<Box> = { x: 0, y: 0, width: 0, height: 0 };

  // ---- kept by the contact step ----

  /** Corners in the world, x and y in turn, while the shape is a turned rectangle. */
  corners: Float64Array | null = null;
  /** Greater than 0 for round shapes. */
  worldRadius = 0;
  /** Name and number of the group at the last step. */
  groupName = '';
  groupNumber = -1;
  /** Counts the switchings on of all colliders: the lower, the older. */
  age = 0;
  readonly contacts: Contact[] = [];

  /** Works out the shape in the world. */
  abstract place(matrix: Matrix): void;

  override onEnable(): void {
    contacts.join(this);
  }

  override part(): void {
    contacts.leave(this);
  }

  override onDisable(): void {
    contacts.leave(this);
  }

  protected setBox(x: number, y: number, width: number, height: number): void {
    const box: Box = this.box;
    box.x = x;
    box.y = y;
    box.width = width;
    box.height = height;
  }
}
