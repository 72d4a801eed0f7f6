import { app, Button, clamp, type FingerEvent, GameNode, hitTest, input, type Point, screen, world } from '../engine';
import { KitButton } from './KitButton';
import { KitComponent } from './KitComponent';
import { endWriting } from './KitInput';
import { KitObject } from './KitObject';
import { settle } from './layout';
import type { Scroller } from './Scroller';

/** Distance in units from which a finger scrolls instead of tapping: 10 pixels on a phone, as thumbs roll while they tap. */
const SLACK = 20;
/** Depth above every scene. */
const DEPTH = 10000;

/** Distance in units that a finger may be off a button and still tap it. */
const REACH = 30;

/** A finger on the user interface. */
interface Hand {
  /** The object that was hit, then its parents. */
  path: KitObject[];
  pressed: KitObject | null;
  scroller: Scroller | null;
  /** Only one finger moves the content. Others on it wait until that one lifts. */
  leads: boolean;
}

/** The interface object that a node belongs to. */
function ownerOf(node: GameNode | null): KitObject | null {
  let up = node;
  while (up && !(up.touchRule instanceof KitObject)) up = up.parentNode;
  return (up?.touchRule as KitObject | undefined) ?? null;
}

function pathOf(object: KitObject | null): KitObject[] {
  const path: KitObject[] = [];
  for (let up = object; up; up = up.parent) path.push(up);
  return path;
}

/** Scrollers along a path, the innermost first. */
const scrollersOn = (path: readonly KitObject[]): Scroller[] =>
  path.flatMap((object) => (object instanceof KitComponent && object.scroller) || []);

/** Place of a finger on an object, as a point of the screen. Null if the finger is away from the object. */
function touchOn(object: KitObject, finger: Point): Point | null {
  const { x, y } = object.globalToLocal(finger.x, screen.height - finger.y);
  const { width, height } = object;
  if (x < -REACH || y < -REACH || x > width + REACH || y > height + REACH) return null;
  // Not on the very edge, where the next hit test might miss the object.
  return object.localToGlobal(clamp(x, 1, width - 1), clamp(y, 1, height - 1));
}

function turnWheel(at: Point, x: number, y: number): void {
  const path = pathOf(ownerOf(hitTest(at.x, at.y)));
  const across = Math.abs(x) > Math.abs(y);
  // If only one direction can be scrolled, any wheel movement scrolls it.
  const scroller = scrollersOn(path).find((s) => s.accepts(across)) ?? scrollersOn(path).find((s) => s.accepts(!across));
  if (scroller?.accepts(across)) scroller.moveTo(scroller.x + x, scroller.y + y);
  else scroller?.moveTo(scroller.x + y, scroller.y + x);
}

function canPress(at: Point): boolean {
  const node = hitTest(at.x, at.y);
  if (node?.getComponent(Button)) return true;
  // Objects as wide as the screen only close or block.
  return pathOf(ownerOf(node)).some((object) => object instanceof KitButton && object.touchable && object.width < root.width);
}

/** Root of the user interface, which outlives the scenes. Turns touches into taps and scrolling. */
class KitRoot extends KitComponent {
  readonly #hands = new Map<number, Hand>();

  constructor() {
    super();
    this.name = 'root';
    this.through = true;
    const corner = new GameNode('ui');
    const align = (): void => corner.setPosition(0, screen.height);
    corner.depth = DEPTH;
    corner.addChild(this.node);
    world.addChild(corner);
    align();
    app.events.on('resize', align);
    this.setSize(screen.width, screen.height);
    const { touches } = this.node;
    touches.on('touchstart', this.#start, this);
    touches.on('touchmove', this.#move, this);
    touches.on('touchend', this.#end, this);
    touches.on('touchcancel', this.#cancel, this);
    input.onWheel = turnWheel;
    input.canPress = canPress;
  }

  #start(event: FingerEvent): void {
    const path = pathOf(ownerOf(event.target));
    endWriting(path[0]);
    // A touch on moving content stops it and does not tap. Nor does one beside the finger that scrolls.
    const scroller = scrollersOn(path).find((s) => s.touchable && (s.isMoving || this.#isHeld(s)));
    const hand: Hand = { path, pressed: null, scroller: null, leads: false };
    if (scroller) this.#grab(hand, scroller);
    else hand.pressed = path.find((object) => object.press(true)) ?? null;
    this.#hands.set(event.id, hand);
  }

  #isHeld(scroller: Scroller): boolean {
    return [...this.#hands.values()].some((hand) => hand.scroller === scroller);
  }

  #grab(hand: Hand, scroller: Scroller): void {
    hand.leads = !this.#isHeld(scroller);
    hand.scroller = scroller;
    if (hand.leads) scroller.hold();
  }

  #move(event: FingerEvent): void {
    const hand = this.#hands.get(event.id);
    if (!hand) return;
    const { delta, location, startLocation } = event;
    if (!hand.scroller) {
      const x = Math.abs(location.x - startLocation.x);
      const y = Math.abs(location.y - startLocation.y);
      if (Math.max(x, y) < SLACK) return;
      const scroller = scrollersOn(hand.path).find((s) => s.accepts(x > y));
      if (scroller) {
        this.#grab(hand, scroller);
        hand.pressed?.press(false);
        hand.pressed = null;
      }
    }
    if (hand.leads) hand.scroller?.drag(delta.x, -delta.y);
    else if (!hand.scroller) hand.pressed?.press(touchOn(hand.pressed, location) !== null);
  }

  #end(event: FingerEvent): void {
    const hand = this.#release(event);
    if (!hand || hand.scroller) return;
    const { pressed, path } = hand;
    const finger = event.location;
    const place = pressed ? touchOn(pressed, finger) : { x: finger.x, y: screen.height - finger.y };
    if (!place) return;
    // A touch that begins on a button's picture and ends on its title taps the button. A button that is covered by now is not tapped.
    const over = pathOf(ownerOf(hitTest(place.x, screen.height - place.y)));
    const tapped = path.find((object) => over.includes(object));
    if (tapped && tapped !== this && (!pressed || over.includes(pressed))) tapped.fireClick(place);
  }

  #cancel(event: FingerEvent): void {
    this.#release(event);
  }

  #release(event: FingerEvent): Hand | undefined {
    const hand = this.#hands.get(event.id);
    this.#hands.delete(event.id);
    hand?.pressed?.press(false);
    if (hand?.leads) this.#passOn(hand);
    return hand;
  }

  #passOn({ scroller }: Hand): void {
    const next = [...this.#hands.values()].find((hand) => hand.scroller === scroller);
    if (!next) {
      scroller?.letGo();
      return;
    }
    next.leads = true;
    scroller?.hold();
  }

  /** Every hit test begins here, so the layout is brought up to date first. */
  override reaches(x: number, y: number): boolean {
    settle();
    return super.reaches(x, y);
  }

  override hits(): boolean {
    return false;
  }
}

export const root = new KitRoot();
