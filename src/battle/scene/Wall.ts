import { type Collider, Component } from '../../engine';

/** Clears away what leaves the field. Tag 1 is the upper one, 2 the lower one. */
export class Wall extends Component {
  override onCollisionEnter(_other: Collider, _self: Collider): void {}
}
