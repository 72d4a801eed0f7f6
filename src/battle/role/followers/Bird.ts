import type { GameNode } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import { Follower } from './Follower';

/** The player's equipped pet. It appears when the first skill is learnt. */
export class Bird extends Follower {
  protected readonly seconds = 0.1;

  /** `x` and `y`: offset from the followed node. */
  init(x: number, y: number, follow: GameNode, isShow: boolean): void {
    this.offsetX = x;
    this.offsetY = y;
    this.follow = follow;
    const id = fm.petCtrl.getWearPetId();
    const row = Cfg.get('Pet', id);
    if (row) this.show(row.Spine, 'idle', RemoteUtil.getPetIconById(id));
    this.node.active = isShow;
  }

  set FollowNode(node: GameNode) {
    this.follow = node;
  }

  showPet(): void {
    if (this.node.active || !this.follow) return;
    this.node.active = true;
    this.node.setPosition(this.follow.x, this.follow.y);
  }
}
