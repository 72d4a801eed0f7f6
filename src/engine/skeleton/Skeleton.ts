import { Component } from '../core/Component';
import { frame } from '../core/clock';
import { guard } from '../core/guard';
import { phases } from '../core/Loop';
import { screen } from '../core/Stage';
import type { Material } from '../draw/Material';
import type { SkeletonAnimation, SkeletonData } from './SkeletonData';
import { SkeletonView } from './SkeletonView';

interface Track {
  animation: SkeletonAnimation;
  loop: boolean;
  time: number;
  ended: boolean;
  /** The track with the highest order is visible. */
  order: number;
  next: { animation: SkeletonAnimation; loop: boolean }[];
}

const awake = new Map<Skeleton, number>();
phases.animate.push((dt) => {
  for (const [skeleton, born] of awake) if (born !== frame.count) skeleton.advance(dt);
});

/** Distance beyond the edges of the screen up to which figures are still animated. */
const MARGIN = 300;
const place = { x: 0, y: 0 };

/** Plays the animations of a skeleton on its node. */
export class Skeleton extends Component {
  timeScale = 1;
  #data: SkeletonData | null = null;
  #skin = 'default';
  #view: SkeletonView | null = null;
  readonly #tracks = new Map<number, Track>();
  #order = 0;
  #onComplete: (() => void) | null = null;
  readonly #mixes = new Map<string, number>();
  #fade = { time: 0, length: 0 };
  #material: Material | null = null;

  get skeletonData(): SkeletonData | null {
    return this.#data;
  }

  /** New data begins without animation and in the skin "default"; the completion listener stays. */
  set skeletonData(data: SkeletonData | null) {
    if (data === this.#data) return;
    this.#data = data;
    this.#skin = 'default';
    this.#tracks.clear();
    this.#fade.length = 0;
    this.#view?.destroy({ children: true });
    this.#view = null;
    this.#pose();
  }

  /** In the order of the data. */
  get animationNames(): string[] {
    return this.#data?.animations.map((animation) => animation.name) ?? [];
  }

  findAnimation(name: string): SkeletonAnimation | null {
    return this.#data?.findAnimation(name) ?? null;
  }

  /** Name of the visible animation. Setting it repeats this animation on track 0. */
  get animation(): string {
    return this.#shown()?.animation.name ?? '';
  }

  set animation(name: string) {
    this.setAnimation(0, name, true);
  }

  /** The track that was set last is visible. An unknown name changes nothing. */
  setAnimation(track: number, name: string, loop = false): void {
    const animation = this.#find(name);
    if (!animation) return;
    const before = this.#shown()?.animation.name;
    this.#tracks.set(track, { animation, loop, time: 0, ended: false, order: ++this.#order, next: [] });
    this.#begin(before, name);
  }

  /** Plays the animation when the running one ends, or at the end of its present round. */
  addAnimation(track: number, name: string, loop = false): void {
    const running = this.#tracks.get(track);
    if (!running) {
      this.setAnimation(track, name, loop);
      return;
    }
    const animation = this.#find(name);
    if (animation) running.next.push({ animation, loop });
  }

  clearTrack(track: number): void {
    this.#tracks.delete(track);
  }

  /** The figure keeps its present pose. */
  clearTracks(): void {
    this.#tracks.clear();
  }

  /** Called at the end of every round on every track. There is only one listener; it may remove itself or destroy the node. */
  setCompleteListener(listener: (() => void) | null): void {
    this.#onComplete = listener;
  }

  /** Sets the blend time from one animation to the other, in seconds. */
  setMix(from: string, to: string, seconds: number): void {
    this.#mixes.set(`${from}>${to}`, seconds);
  }

  setSkin(name: string): void {
    if (name === this.#skin) return;
    if (this.#data && !this.#data.skins.includes(name)) {
      console.warn(`skeleton has no skin "${name}", only ${this.#data.skins.join(', ')}`);
      return;
    }
    this.#skin = name;
    this.#view?.setSkin(name);
    this.#pose();
  }

  setMaterial(material: Material | null): void {
    if (this.#material) this.#material.onChange = undefined;
    this.#material = material;
    if (material) material.onChange = () => this.#colour();
    this.#view?.wear(material);
    this.#colour();
  }

  override onLoad(): void {
    this.#pose();
  }

  override onEnable(): void {
    awake.set(this, frame.count);
    if (this.#view) this.#view.visible = true;
  }

  override onDisable(): void {
    awake.delete(this);
    if (this.#view) this.#view.visible = this.enabled;
  }

  override onDestroy(): void {
    this.setMaterial(null);
    this.#view?.destroy({ children: true });
    this.#view = null;
  }

  /** Called once a frame. */
  advance(dt: number): void {
    const passed = dt * this.timeScale;
    if (!this.#tracks.size || passed === 0) return;
    this.#fade.time += passed;
    for (const [index, track] of [...this.#tracks]) this.#play(index, track, passed);
    if (this.#view && this.#isNearScreen()) this.#pose();
  }

  #play(index: number, track: Track, passed: number): void {
    // The callback of another track's end may have changed this one.
    if (track.ended || this.#tracks.get(index) !== track) return;
    const { duration } = track.animation;
    track.time += passed;
    if (track.time < duration) return;
    const over = track.time % duration;
    const next = track.next.shift();
    if (next) {
      const before = this.#shown()?.animation.name;
      Object.assign(track, { ...next, time: over, ended: false });
      this.#begin(before, next.animation.name);
    } else if (track.loop) track.time = over;
    else {
      track.time = duration;
      track.ended = true;
    }
    if (this.#onComplete) guard(this.#onComplete);
  }

  #find(name: string): SkeletonAnimation | null {
    const animation = this.findAnimation(name);
    if (!animation && this.#data) console.warn(`skeleton has no animation "${name}", only ${this.animationNames.join(', ')}`);
    return animation;
  }

  #shown(): Track | null {
    let shown: Track | null = null;
    for (const track of this.#tracks.values()) if (!shown || track.order > shown.order) shown = track;
    return shown;
  }

  #begin(before: string | undefined, after: string): void {
    const length = this.#mixes.get(`${before}>${after}`) ?? 0;
    if (length) this.#view?.keepPose();
    this.#fade = { time: 0, length };
    this.#pose();
  }

  #pose(): void {
    if (!this.#data || !this.node || typeof document === 'undefined') return;
    if (!this.#view) {
      this.#view = new SkeletonView(this.#data, this.#skin);
      this.node.addView(this.#view);
      this.#view.wear(this.#material);
      this.#colour();
    }
    const shown = this.#shown();
    const { time, length } = this.#fade;
    this.#view.show(shown?.animation ?? null, shown?.time ?? 0, length ? Math.min(1, time / length) : 1, this.#skin);
  }

  #colour(): void {
    if (this.#view) this.#view.tint = this.#material?.tint(this.node.color) ?? this.node.color;
  }

  #isNearScreen(): boolean {
    const { x, y } = this.node.toWorld(0, 0, place);
    return x > -MARGIN && x < screen.width + MARGIN && y > -MARGIN && y < screen.height + MARGIN;
  }
}
