import { Component, type GameNode, Vec2 } from '../../../engine';
import type { CSpine } from '../CSpine';

/** The companion of a core. */
export class OtherPet extends Component {
  heroSp!: CSpine;

  CorebaseId = 0;
  FollowId = 0;
  FollowNode: GameNode | null = null;
  delY = 0;
  InitY = 0;
  IsMoving = false;

  /** On the canvas. */
  get Pos(): Vec2 {
    return new Vec2(this.node.x, this.node.y);
  }

  changeSkin(_effectId: number): void {}
}
