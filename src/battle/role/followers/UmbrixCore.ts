import { Component, type Sprite } from '../../../engine';
import type { CSpine } from '../CSpine';

/** The weapon that floats beside the hero. */
export class UmbrixCore extends Component {
  spine!: CSpine;
  img!: Sprite;
}
