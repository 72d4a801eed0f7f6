import { app, GameNode, Sprite, SpriteFrame, screen } from '../../engine';
import { EmptyFunc, mcMgr } from '../../framework';
import { GameData } from '../data/GameData';

/** Width of the trees at each side of a ground picture. */
const TREES = 100;
/** Smallest scale of the field. */
const FAR = 0.7;

/** A part of the ground. In wide windows the trees at its sides go on. */
export class GroundTile extends Sprite {
  /** Clip to which this tile holds a reference. */
  #clip = '';
  #picture = '';

  /** "bg_scene_1_2" is the second frame of the clip "bgImg/1". */
  show(picture: string): void {
    const [, , land, number] = picture.split('_');
    const clip = `bgImg/${land}`;
    this.node.color = GameData.I.light[0] ?? 0xffffff;
    this.#picture = picture;
    const isWanted = (): boolean => this.isValid && picture === this.#picture;
    const lay = (): void => {
      if (!isWanted()) return;
      this.#release();
      this.spriteFrame = mcMgr.getRes(clip)?.atlas.getSpriteFrames()[Number(number) - 1] ?? null;
      this.#clip = clip;
      this.#plant();
    };
    mcMgr.loadMc(clip, lay, EmptyFunc, isWanted);
  }

  override onLoad(): void {
    super.onLoad();
    app.events.on('resize', this.#plant, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    app.events.off('resize', this.#plant, this);
    this.#release();
  }

  /** Repeats the trees as often as the window needs them. Every second strip is mirrored, so that its edges fit. */
  #plant(): void {
    const { node, spriteFrame } = this;
    if (!spriteFrame) return;
    const { width } = spriteFrame.rect;
    const missing = screen.width / 2 / FAR / node.scaleX - width / 2;
    for (let i = node.childNodes.length / 2; i < missing / TREES; i++)
      for (const side of [-1, 1]) {
        const strip = new GameNode();
        node.addChild(strip);
        strip.addComponent(Sprite).spriteFrame = stripOf(spriteFrame, side < 0 ? 0 : width - TREES);
        strip.setPosition(side * (width / 2 + TREES * (i + 0.5)), 0);
        strip.scaleX = i % 2 ? 1 : -1;
        strip.color = node.color;
      }
  }

  #release(): void {
    if (this.#clip) mcMgr.remove(this.#clip);
    this.#clip = '';
  }
}

/** The part of a picture that begins so far from its left edge. */
function stripOf({ texture, rect }: SpriteFrame, left: number): SpriteFrame {
  const strip = new SpriteFrame(texture);
  Object.assign(strip.rect, { x: rect.x + left, y: rect.y, width: TREES, height: rect.height });
  Object.assign(strip.originalSize, { width: TREES, height: rect.height });
  return strip;
}
