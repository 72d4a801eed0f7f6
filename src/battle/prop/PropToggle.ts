import { Component, type Sprite } from '../../engine';

export enum PropToggleState {
  Off,
  On,
  Blink,
}

/** One light in the row that tells how often a card was learnt. */
export class PropToggle extends Component {
  bg!: Sprite;
  check!: Sprite;

  setState(_state: PropToggleState): void {}
}
