import type { GameNode } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import { Follower } from './Follower';

/** The pet that the player wears. It comes when he has learnt his first skill. */
export class Bird extends Follower {
  protected readonly seconds = 0.1;
  bulletPos!: GameNode;

  /** Beside and above whom it follows. */
  init(x: number, y: number, follow: GameNode, isShow: boolean): void {
    this.offsetX = x;
    this.offsetY = y;
    this.follow = follow;
    const id = fm.petCtrl.getWearPetId();
    const row = Cfg.get('Pet', id);
    if (row) this.show(row.Spine, 'idle', RemoteUtil.getPetIconById(id));
    this.node.active = isShow;
  }

  showPet(): void {
    if (this.node.active || !this.follow) return;
    this.node.active = true;
    this.node.setPosition(this.follow.x, this.follow.y);
  }
}
