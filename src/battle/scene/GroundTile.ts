import { Sprite } from '../../engine';
import { mcMgr } from '../../framework';

export class GroundTile extends Sprite {
  /** Clip to which this tile holds a reference. */
  #clip = '';

  /** "bg_scene_1_2" is the second frame of the clip "bgImg/1". */
  show(picture: string): void {
    const [, , land, number] = picture.split('_');
    const clip = `bgImg/${land}`;
    mcMgr.loadMc(clip, () => {
      if (!this.isValid) return;
      this.#release();
      this.spriteFrame = mcMgr.getRes(clip)?.atlas.getSpriteFrames()[Number(number) - 1] ?? null;
      this.#clip = clip;
    });
  }

  override onDestroy(): void {
    super.onDestroy();
    this.#release();
  }

  #release(): void {
    if (this.#clip) mcMgr.remove(this.#clip);
    this.#clip = '';
  }
}
