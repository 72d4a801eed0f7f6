import { Component, type Skeleton, type Sprite } from '../../../engine';

/** The weapon that floats beside the hero. */
export class UmbrixCore extends Component {
  spine!: Skeleton;
  img!: Sprite;
}
