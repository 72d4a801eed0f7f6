import type { GameNode } from '../../../engine';
import { Cfg } from '../../../framework';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import { Follower } from './Follower';

/** A figure in the chain behind the hero. */
export class Retinue extends Follower {
  protected readonly seconds = 0.1;

  /** Height relative to the followed node. */
  set InitY(y: number) {
    this.offsetY = y;
  }

  set FollowNode(node: GameNode) {
    this.follow = node;
  }

  /** `id`: a `Pet` row. */
  wear(id: number): void {
    const row = Cfg.get('Pet', id);
    if (row) this.show(row.Spine, 'idle', RemoteUtil.getPetIconById(id));
  }
}
