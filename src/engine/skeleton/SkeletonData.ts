import { Rectangle, Texture } from '../core/pixi';
import { type BoneFile, boneValues, readAtlas, type SkeletonFile, type SlotFile } from './format';
import { Timeline } from './Timeline';

export type { SkeletonFile };

export interface SkeletonPicture {
  texture: Texture;
  /** Place of the bone on the picture, 0 to 1. */
  anchorX: number;
  anchorY: number;
  /** Pixels for each design unit. */
  scale: number;
}

export interface SkeletonAnimation {
  readonly name: string;
  /** In seconds. */
  readonly duration: number;
  /** `index` points into the pose: bone number × 5 + number of the value. */
  readonly bones: readonly { index: number; line: Timeline }[];
  readonly slots: readonly { slot: number; line: Timeline }[];
  readonly hidden: ReadonlySet<number>;
}

/** Data of a skeleton, shared by all figures that show it. */
export class SkeletonData {
  readonly bones: readonly BoneFile[];
  readonly slots: readonly SlotFile[];
  /** In the order of the file. */
  readonly animations: readonly SkeletonAnimation[];
  readonly skins: readonly string[];
  readonly #file: SkeletonFile;
  readonly #pictures = new Map<string, SkeletonPicture>();

  /**
   * `skeleton`: bytes of the `.skel` file, or value of a `.json` file. `atlas`: text of the `.atlas` file. `page`:
   * the texture that the atlas names.
   */
  constructor(skeleton: Uint8Array | SkeletonFile, atlas: string, page: Texture) {
    const file = skeleton instanceof Uint8Array ? (JSON.parse(new TextDecoder().decode(skeleton)) as SkeletonFile) : skeleton;
    this.#file = file;
    this.bones = file.bones;
    this.slots = file.slots;
    this.skins = Object.keys(file.skins);
    this.animations = Object.entries(file.animations).map(([name, { duration, bones, slots, hidden }]) => ({
      name,
      duration: Math.max(duration, 1 / 60),
      bones: bones.map(({ bone, value, keys }) => ({
        index: bone * boneValues.length + boneValues.indexOf(value),
        line: new Timeline(keys),
      })),
      slots: slots.map(({ slot, keys }) => ({ slot, line: new Timeline(keys) })),
      hidden: new Set(hidden),
    }));
    for (const { name, x, y, width, height, left, top, scale } of readAtlas(atlas).regions) {
      const texture = new Texture({ source: page.source, frame: new Rectangle(x, y, width, height) });
      this.#pictures.set(name, { texture, anchorX: -left / width, anchorY: -top / height, scale });
    }
    const missing = Object.values(file.skins)
      .flatMap((skin) => Object.values(skin))
      .find((name) => !this.#pictures.has(name));
    if (missing !== undefined) throw new Error(`the atlas has no picture "${missing}"`);
  }

  findAnimation(name: string): SkeletonAnimation | null {
    return this.animations.find((animation) => animation.name === name) ?? null;
  }

  /** The picture that a slot shows in a skin. */
  picture(skin: string, slot: number): SkeletonPicture | null {
    const { name } = this.slots[slot] as SlotFile;
    return this.#pictures.get(this.#file.skins[skin]?.[name] ?? this.#file.skins.default?.[name] ?? '') ?? null;
  }
}
