import { Component } from '../core/Component';
import { clamp } from '../core/clamp';
import type { GameNode } from '../core/GameNode';
import { phases } from '../core/Loop';
import { Mesh, MeshGeometry, Texture } from '../core/pixi';
import type { SpriteFrame } from './SpriteFrame';

const awake = new Set<MotionTrail>();
// After all movements, and before drawing.
phases.layout.push((dt) => {
  for (const trail of awake) trail.record(dt);
});

/** Recorded places per second. */
const RATE = 60;

const place = { x: 0, y: 0 };

/** A ribbon through the last places of a node. The left end of its picture is at the head. */
export class MotionTrail extends Component {
  /** Layer in which the places are recorded and the ribbon is drawn. Default: the node's parent. */
  layer: GameNode | null = null;
  headWidth = 24;
  tailWidth = 4;
  /** Offset from the node to the start of the ribbon. */
  readonly offset = { x: 0, y: 0 };
  #frame: SpriteFrame | null = null;
  #length = 12;
  #active = true;
  #mesh: Mesh | null = null;
  /** x, y, sine and cosine of the direction, newest first; y upwards. */
  #points = new Float32Array(12 * 4);
  #fresh = true;

  get spriteFrame(): SpriteFrame | null {
    return this.#frame;
  }

  set spriteFrame(frame: SpriteFrame | null) {
    this.#frame = frame;
    if (this.#mesh) this.#mesh.texture = frame?.view(true) ?? Texture.EMPTY;
  }

  /** Number of recorded places. */
  get length(): number {
    return this.#length;
  }

  set length(length: number) {
    const whole = Math.max(0, Math.round(length));
    if (whole === this.#length) return;
    this.#length = whole;
    this.#points = new Float32Array(whole * 4);
    this.#drop();
  }

  /** While false, the ribbon keeps its last shape. Set to true, it starts again at the node. */
  get active(): boolean {
    return this.#active;
  }

  set active(active: boolean) {
    this.#active = active;
    if (active) this.resetPos();
  }

  /** Draws the whole ribbon together at the node. */
  resetPos(): void {
    this.#fresh = true;
  }

  override onEnable(): void {
    this.resetPos();
    awake.add(this);
    if (this.#mesh) this.#mesh.visible = true;
  }

  override onDisable(): void {
    awake.delete(this);
    if (this.#mesh) this.#mesh.visible = false;
  }

  override onDestroy(): void {
    this.#drop();
  }

  /** Called once a frame. */
  record(dt: number): void {
    const layer = this.layer ?? this.node.parentNode;
    if (!this.#active || !this.#frame || this.#length < 2 || !layer) return;
    const world = this.node.toWorld(this.offset.x, this.offset.y, place);
    const { x, y } = layer.fromWorld(world.x, world.y, place);
    const points = this.#points;
    if (this.#fresh) {
      for (let i = 0; i < points.length; i += 4) points.set([x, y, 0, 1], i);
      this.#fresh = false;
    }
    // A long frame adds several places, so that the ribbon is as long at any frame rate.
    const added = clamp(Math.round(RATE * dt), 1, this.#length - 1);
    const [dx, dy, sin, cos] = [(points[0] as number) - x, (points[1] as number) - y, points[2] as number, points[3] as number];
    const distance = Math.hypot(dx, dy);
    points.copyWithin(4 * added, 0, points.length - 4 * added);
    // Only new places get a direction, so that a curve in the path stays one in the ribbon.
    for (let i = 0; i < added; i++) {
      points[4 * i] = x + (dx * i) / added;
      points[4 * i + 1] = y + (dy * i) / added;
      points[4 * i + 2] = distance ? dy / distance : sin;
      points[4 * i + 3] = distance ? dx / distance : cos;
    }
    this.#shape(layer);
  }

  #shape(layer: GameNode): void {
    if (typeof document === 'undefined') return;
    const mesh = this.#mesh ?? this.#build(layer);
    if (mesh.parent !== layer) layer.addView(mesh);
    mesh.alpha = this.node.opacity / 255;
    const { positions } = mesh.geometry as MeshGeometry;
    const points = this.#points;
    const last = this.#length - 1;
    for (let i = 0; i <= last; i++) {
      const half = (this.headWidth + ((this.tailWidth - this.headWidth) * i) / last) / 2;
      const [x, y] = [points[i * 4] as number, points[i * 4 + 1] as number];
      // The last place has no direction of its own.
      const from = i === last ? i - 1 : i;
      const [sin, cos] = [points[from * 4 + 2] as number, points[from * 4 + 3] as number];
      positions[i * 4] = x + sin * half;
      positions[i * 4 + 1] = -(y - cos * half);
      positions[i * 4 + 2] = x - sin * half;
      positions[i * 4 + 3] = -(y + cos * half);
    }
    mesh.geometry.getBuffer('aPosition').update();
  }

  #build(layer: GameNode): Mesh {
    const last = this.#length - 1;
    const uvs = new Float32Array((last + 1) * 4);
    const indices = new Uint32Array(last * 6);
    for (let i = 0; i <= last; i++) uvs.set([i / last, 1, i / last, 0], i * 4);
    for (let i = 0; i < last; i++) indices.set([i * 2, i * 2 + 1, i * 2 + 2, i * 2 + 1, i * 2 + 3, i * 2 + 2], i * 6);
    const geometry = new MeshGeometry({ positions: new Float32Array((last + 1) * 4), uvs, indices });
    this.#mesh = new Mesh({ geometry, texture: this.#frame?.view(true) ?? Texture.EMPTY });
    layer.addView(this.#mesh);
    return this.#mesh;
  }

  #drop(): void {
    if (this.#mesh && !this.#mesh.destroyed) this.#mesh.destroy();
    this.#mesh = null;
  }
}
