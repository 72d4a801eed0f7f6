import { BoxCollider, Component, type GameNode, type Label } from '../../engine';
import type { GameManager } from '../manager/GameManager';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';
import { DropCard } from './DropCard';
import { DropFace } from './DropFace';
import { ExpOrb } from './ExpOrb';
import type { Gift } from './Gift';

/** A single object on the map: a card, door, coin or orb. */
export class PropDrop extends Component {
  // bound in the prefab
  label: Label | null = null;
  imgNode: GameNode | null = null;
  imgMask: GameNode | null = null;
  particleSystem: GameNode | null = null;
  content: GameNode | null = null;
  efx: CSpine | null = null;
  /** Pillars of a door. */
  walls: CLoader[] = [];
  imgBg: CLoader | null = null;
  /** Prefab of a light below a card. */
  propToggle = '';

  manager!: GameManager;
  readonly face = new DropFace(this);
  readonly card = new DropCard(this);
  readonly orb = new ExpOrb(this);

  /** Values for the hero's reaction to the collider's tag. */
  Data = { value1: 0, value2: 0, value3: 0 };
  /** What the hero gets from a door. */
  gift: Gift = {};
  #poolName = '';
  #wall = 0;

  get collider(): BoxCollider | null {
    return this.getComponent(BoxCollider);
  }

  /** Resets a new or pooled drop. `poolName`: the pool to which it returns; without a name it is destroyed. */
  initStatus(manager: GameManager, poolName: string): void {
    this.manager = manager;
    this.#poolName = poolName;
    this.node.opacity = 255;
    this.Data = { value1: 0, value2: 0, value3: 0 };
    this.gift = {};
    this.face.reset();
    this.card.reset();
    this.orb.reset();
  }

  /** `tag`: an `E_PropTag`. */
  setTag(tag: number): void {
    if (this.collider) this.collider.tag = tag;
  }

  /** Sets the strength of a wall that shots can destroy. */
  setWallNum(strength: number): void {
    this.#wall = strength;
    this.face.setLabel(String(strength));
  }

  reduceDoorLab(harm: number): void {
    if (this.#wall > harm) this.setWallNum(this.#wall - harm);
    else this.removeSelf();
  }

  override update(dt: number): void {
    this.orb.update(dt);
  }

  override onDestroy(): void {
    this.#leave();
  }

  removeSelf(): void {
    this.#leave();
    if (this.#poolName) this.manager.pools.putNodePool(this.#poolName, this.node);
    else this.node.destroy();
  }

  /** Removes the drop from the lists of doors and walls, and releases its card. */
  #leave(): void {
    this.card.withdraw();
    this.manager?.doors.removeSkillPropDropDoor(this);
    for (const { node } of this.walls) this.manager?.doors.delWallByUuid(node.uuid);
  }
}
