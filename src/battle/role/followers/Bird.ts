import { Component, type GameNode, type Sprite } from '../../../engine';
import type { CSpine } from '../CSpine';

/** The pet that the player wears. */
export class Bird extends Component {
  spine!: CSpine;
  img!: Sprite;
  bulletPos!: GameNode;
}
