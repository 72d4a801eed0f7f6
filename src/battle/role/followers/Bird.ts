import { Component, type GameNode, type Skeleton, type Sprite } from '../../../engine';

/** The pet that the player wears. */
export class Bird extends Component {
  spine!: Skeleton;
  img!: Sprite;
  bulletPos!: GameNode;
}
