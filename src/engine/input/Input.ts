import type { GameNode } from '../core/GameNode';
import { screen } from '../core/Stage';
import type { Point } from '../core/Vec2';
import type { Finger, FingerEventType } from './FingerEvent';
import { FingerEvent } from './FingerEvent';
import { hitTest } from './hitTest';

/** Pixels per line, for mice that report the wheel in lines. */
const LINE = 30;

interface Held extends Finger {
  /** The node that was hit, then its ancestors. They get the finger's events until it lifts, wherever it moves. */
  readonly path: readonly GameNode[];
}

/** Follows the fingers on the screen, and sends their events to the nodes. */
class Input {
  readonly #fingers = new Map<number, Held>();
  /** Our finger numbers, by the browser's pointer ids. */
  readonly #pointers = new Map<number, number>();
  /** Where a finger was last. */
  readonly last: Point = { x: 0, y: 0 };
  /** Called when a mouse wheel turns: the mouse's place, and the distance to the right and down, in units. */
  onWheel = (_at: Point, _x: number, _y: number): void => {};
  /** True if a mouse click at that point would press something. The cursor is a hand there. */
  canPress = (_at: Point): boolean => false;

  /** Listens to the canvas. Nodes get events during the browser's own ones, since sound and clipboard need that. */
  attach(canvas: HTMLCanvasElement): void {
    canvas.style.touchAction = 'none';
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    canvas.addEventListener('pointerdown', (event) => {
      if (event.pointerType === 'mouse' && event.button !== 0) return;
      canvas.setPointerCapture(event.pointerId);
      // It is the only one now. Some devices do not tell that an earlier finger has lifted, for instance in a gesture of the system.
      if (event.isPrimary) this.cancelAll();
      const id = this.#freeId();
      this.#pointers.set(event.pointerId, id);
      this.start(id, ...place(canvas, event));
    });
    // A pinch on a touchpad would enlarge the page over notices and text fields, and could not take it back over the canvas.
    const stopZoom = (event: WheelEvent): void => void (event.ctrlKey && event.preventDefault());
    globalThis.addEventListener?.('wheel', stopZoom, { passive: false });
    canvas.addEventListener('wheel', (event) => {
      event.preventDefault();
      const unit = (event.deltaMode ? LINE : 1) / screen.scale;
      const [x, y] = place(canvas, event);
      this.onWheel({ x, y }, event.deltaX * unit, event.deltaY * unit);
    });
    canvas.addEventListener('pointermove', (event) => {
      if (event.pointerType !== 'mouse' || event.buttons) return;
      const [x, y] = place(canvas, event);
      canvas.style.cursor = this.canPress({ x, y }) ? 'pointer' : '';
    });
    canvas.addEventListener('pointermove', (event) => {
      const id = this.#pointers.get(event.pointerId);
      if (id === undefined) return;
      // A click of the right button ends the capture, after which a release outside the window is not reported.
      if (event.pointerType === 'mouse' && !event.buttons) {
        this.#pointers.delete(event.pointerId);
        this.cancel(id);
        return;
      }
      // A slow frame combines several places of the finger. Listeners get each of them, to follow its path exactly.
      const places = event.getCoalescedEvents?.() ?? [];
      for (const one of places.length ? places : [event]) this.move(id, ...place(canvas, one));
    });
    const follow = (type: 'pointerup' | 'pointercancel', act: (id: number, x: number, y: number) => void): void =>
      canvas.addEventListener(type, (event) => {
        const id = this.#pointers.get(event.pointerId);
        if (id === undefined) return;
        this.#pointers.delete(event.pointerId);
        act(id, ...place(canvas, event));
      });
    follow('pointerup', (id, x, y) => this.end(id, x, y));
    follow('pointercancel', (id) => this.cancel(id));
  }

  start(id: number, x: number, y: number): void {
    this.cancel(id);
    const path: GameNode[] = [];
    for (let node = hitTest(x, y); node; node = node.parentNode) path.push(node);
    this.#fingers.set(id, { id, x, y, startX: x, startY: y, path });
    this.#tell('touchstart', id, x, y);
  }

  move(id: number, x: number, y: number): void {
    this.#tell('touchmove', id, x, y);
  }

  end(id: number, x: number, y: number): void {
    this.#tell('touchend', id, x, y);
  }

  cancel(id: number): void {
    const finger = this.#fingers.get(id);
    if (finger) this.#tell('touchcancel', id, finger.x, finger.y);
  }

  /** Called when the app is hidden, since fingers that lift then are not reported. */
  cancelAll(): void {
    for (const id of [...this.#fingers.keys()]) this.cancel(id);
    this.#pointers.clear();
  }

  #freeId(): number {
    let id = 0;
    while (this.#fingers.has(id)) id += 1;
    return id;
  }

  #tell(type: FingerEventType, id: number, x: number, y: number): void {
    const finger = this.#fingers.get(id);
    if (!finger) return;
    const delta = { x: x - finger.x, y: y - finger.y };
    finger.x = x;
    finger.y = y;
    Object.assign(this.last, { x, y });
    const touches = [...this.#fingers.values()].map((f) => ({ id: f.id, x: f.x, y: f.y, startX: f.startX, startY: f.startY }));
    if (type === 'touchend' || type === 'touchcancel') this.#fingers.delete(id);
    const [target] = finger.path;
    if (!target) return;
    const event = new FingerEvent(type, finger, delta, touches, target);
    const { path } = finger;
    for (let i = path.length - 1; i >= 0; i--) deliver(event, path[i] as GameNode, `capture:${type}`);
    for (const node of path) deliver(event, node, type);
  }
}

/** Nodes that were deactivated since the touch began get no more events; their ancestors do. */
function deliver(event: FingerEvent, node: GameNode, name: string): void {
  if (event.isStopped || !node.activeInTree) return;
  node.hearTouch(name, event);
}

/** Place of a browser event, in design units from the bottom left. */
function place(canvas: HTMLCanvasElement, event: MouseEvent): [number, number] {
  const box = canvas.getBoundingClientRect();
  return [((event.clientX - box.left) / box.width) * screen.width, ((box.bottom - event.clientY) / box.height) * screen.height];
}

export const input = new Input();
