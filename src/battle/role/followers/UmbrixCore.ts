import type { GameNode, Point } from '../../../engine';
import { Cfg } from '../../../framework';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import { Follower } from './Follower';

/** The weapon that floats beside the hero. */
export class UmbrixCore extends Follower {
  protected readonly seconds = 0.05;

  /** `place`: offset from the followed node. */
  init(place: Point, follow: GameNode): void {
    this.offsetX = place.x;
    this.offsetY = place.y;
    this.follow = follow;
  }

  /** `rate`: speed of the animation. */
  setAniTimeScale(rate: number): void {
    this.skillSpeedScale = rate;
  }

  ChangeSkinById(id: number): void {
    const row = Cfg.get('UmbrixCore', id);
    if (row) this.show(row.Spine, 'run', RemoteUtil.getUmbrixCoreIcon(id));
  }
}
