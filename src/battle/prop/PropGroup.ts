import { BoxCollider, Component, type GameNode, type Sprite, tween } from '../../engine';
import type { EventRecord } from '../contracts';
import type { GameManager } from '../manager/GameManager';
import { convertPos } from '../manager/positions';
import { doorKinds } from './doorKinds';
import { GateDoor } from './GateDoor';
import type { Gift } from './Gift';
import { GroupCards } from './GroupCards';

const FADE = 0.2;

/** A gate of one or two doors. The hero takes one of them. */
export class PropGroup extends Component {
  // bound in the prefab
  img1: Sprite | null = null;
  img2: Sprite | null = null;
  walls: GameNode[] = [];
  Pillars: Sprite[] = [];
  pros: Sprite[] = [];
  // prefabs
  propSkillDoor = '';
  propDoor = '';
  propToggle = '';
  /** Number of doors. */
  groupType: 1 | 2 = 1;

  GameMgr!: GameManager;
  readonly doors: GateDoor[] = [];
  readonly cards = new GroupCards(this);
  #isLeaving = false;

  /** Creates a door for each event. False if a door has nothing to offer; the gate is destroyed then. */
  initProp(events: readonly EventRecord[]): boolean {
    for (const event of events.slice(0, this.groupType)) {
      const door = new GateDoor(this, this.doors.length);
      this.doors.push(door);
      const open = doorKinds[event.Type];
      if (!open) console.error('Unknown event type:', event.Type);
      else if (!open(door, event, this)) {
        this.node.destroy();
        return false;
      }
    }
    this.GameMgr.doors.addSkillPropDoor(this);
    return true;
  }

  /** Content of the door at `x`, measured from the gate's centre. */
  giftAt(x: number): Gift {
    return this.doors[x > 0 ? 1 : 0]?.gift ?? {};
  }

  /** One for each door, from the left. */
  get colliders(): BoxCollider[] {
    return this.node.components.filter((component) => component instanceof BoxCollider);
  }

  /** Moves the faces of the doors in front of the darkened battle, to where they are seen, and as large. */
  changePropParent(front: GameNode): void {
    for (const { face } of this.doors) {
      if (!face) continue;
      const { x, y } = convertPos(front, face);
      const { scaleX = 1 } = face.parentNode ?? {};
      front.addChild(face);
      face.setPosition(x, y);
      face.setScale(scaleX);
    }
  }

  /** Puts the faces back into the gate. */
  resumePropParent(): void {
    for (const { face, index } of this.doors) {
      if (!face) continue;
      this.node.getChild(`node-prop${index + 1}`)?.addChild(face);
      face.setPosition(0, 0);
      face.setScale(1);
    }
  }

  override onLoad(): void {
    if (this.groupType === 2 && this.GameMgr.game.waves.isOn) for (const bar of this.pros) this.#empty(bar);
  }

  override onDestroy(): void {
    this.cards.close();
    for (const wall of this.walls) this.GameMgr?.doors.delWallByUuid(wall.uuid);
  }

  /** Called when the map stops. Removes the gate if the hero has passed it, because it would be in his way. */
  removeSelf(): void {
    if (this.#isLeaving || !this.isValid || this.node.y > this.GameMgr.HeroNodeMapPos.y) return;
    this.#isLeaving = true;
    tween(this.node)
      .to(FADE, { opacity: 0 })
      .call(() => this.node.destroy())
      .start();
  }

  #empty(bar: Sprite): void {
    bar.node.active = true;
    bar.fillRange = 0;
  }
}
