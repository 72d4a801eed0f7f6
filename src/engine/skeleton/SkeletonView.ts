import { Container, Matrix, Sprite } from '../core/pixi';
import { RADIANS } from '../core/plane';
import type { Material } from '../draw/Material';
import { boneValues } from './format';
import type { SkeletonAnimation, SkeletonData } from './SkeletonData';

const VALUES = boneValues.length;
const matrix = new Matrix();

/** Draws a skeleton: one picture for each slot, at the place of its bone. */
export class SkeletonView extends Container {
  /** Place, angle and scale of every bone, relative to the drawn pose. */
  readonly #pose: Float32Array;
  /** Matrix of each bone in the skeleton: a, b, c, d, x, y. */
  readonly #bones: Float32Array;
  readonly #pictures: (Sprite | null)[] = [];
  #fade: Float32Array | null = null;
  #skin = '';
  #material: Material | null = null;

  constructor(
    readonly data: SkeletonData,
    skin: string,
  ) {
    super();
    this.#pose = new Float32Array(data.bones.length * VALUES);
    this.#bones = new Float32Array(data.bones.length * 6);
    this.setSkin(skin);
  }

  setSkin(skin: string): void {
    for (const picture of this.removeChildren()) picture.destroy();
    this.#pictures.length = 0;
    for (const [index, slot] of this.data.slots.entries()) {
      const picture = this.data.picture(skin, index);
      const sprite = picture ? new Sprite(picture.texture) : null;
      if (sprite && picture) {
        sprite.anchor.set(picture.anchorX, picture.anchorY);
        if (slot.additive) sprite.blendMode = 'add';
        this.addChild(sprite);
      }
      this.#pictures.push(sprite);
    }
    this.#skin = skin;
    if (this.#material) this.wear(this.#material);
  }

  /** Shows the pictures as the material changes them. */
  wear(material: Material | null): void {
    this.#material = material;
    for (const [index, sprite] of this.#pictures.entries()) {
      const picture = sprite && this.data.picture(this.#skin, index);
      if (picture) sprite.texture = material?.texture(picture.texture) ?? picture.texture;
    }
  }

  /** Keeps the present pose as the start of the next blend. */
  keepPose(): void {
    this.#fade = this.#pose.slice();
  }

  /** `weight`: share of the animation, 0 to 1. The rest is the pose that was kept. */
  show(animation: SkeletonAnimation | null, time: number, weight: number, skin: string): void {
    this.#take(animation, time, weight);
    this.#standBones();
    const { slots } = this.data;
    for (let i = 0; i < slots.length; i++) {
      const sprite = this.#pictures[i];
      if (!sprite) continue;
      sprite.visible = !animation?.hidden.has(i);
      sprite.alpha = slots[i]?.opacity ?? 1;
    }
    if (animation)
      for (const { slot, line } of animation.slots) {
        const sprite = this.#pictures[slot];
        if (sprite) sprite.alpha = line.at(time);
      }
    for (let i = 0; i < slots.length; i++) {
      const sprite = this.#pictures[i];
      if (!sprite?.visible || sprite.alpha <= 0) continue;
      const at = (slots[i]?.bone ?? 0) * 6;
      const size = 1 / (this.data.picture(skin, i)?.scale ?? 1);
      const m = this.#bones;
      matrix.set(
        (m[at] as number) * size,
        (m[at + 1] as number) * size,
        (m[at + 2] as number) * size,
        (m[at + 3] as number) * size,
        m[at + 4] as number,
        m[at + 5] as number,
      );
      sprite.setFromMatrix(matrix);
    }
  }

  #take(animation: SkeletonAnimation | null, time: number, weight: number): void {
    const pose = this.#pose;
    for (let i = 0; i < pose.length; i++) pose[i] = i % VALUES < 3 ? 0 : 1;
    if (animation) for (const { index, line } of animation.bones) pose[index] = line.at(time);
    const from = this.#fade;
    if (!from) return;
    if (weight >= 1) this.#fade = null;
    else for (let i = 0; i < pose.length; i++) pose[i] = (from[i] as number) + ((pose[i] as number) - (from[i] as number)) * weight;
  }

  #standBones(): void {
    const pose = this.#pose;
    const m = this.#bones;
    const { bones } = this.data;
    for (let i = 0; i < bones.length; i++) {
      const bone = bones[i] as (typeof bones)[number];
      const at = i * VALUES;
      const angle = ((bone.angle ?? 0) + (pose[at + 2] as number)) * RADIANS;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      const a = cos * (pose[at + 3] as number);
      const b = sin * (pose[at + 3] as number);
      const c = -sin * (pose[at + 4] as number);
      const d = cos * (pose[at + 4] as number);
      const x = bone.x + (pose[at] as number);
      const y = bone.y + (pose[at + 1] as number);
      const to = i * 6;
      if (bone.parent === undefined) {
        m[to] = a;
        m[to + 1] = b;
        m[to + 2] = c;
        m[to + 3] = d;
        m[to + 4] = x;
        m[to + 5] = y;
        continue;
      }
      const up = bone.parent * 6;
      const pa = m[up] as number;
      const pb = m[up + 1] as number;
      const pc = m[up + 2] as number;
      const pd = m[up + 3] as number;
      m[to] = pa * a + pc * b;
      m[to + 1] = pb * a + pd * b;
      m[to + 2] = pa * c + pc * d;
      m[to + 3] = pb * c + pd * d;
      m[to + 4] = pa * x + pc * y + (m[up + 4] as number);
      m[to + 5] = pb * x + pd * y + (m[up + 5] as number);
    }
  }
}
