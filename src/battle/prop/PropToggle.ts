import { Component, type Sprite, stopTweens, tween } from '../../engine';
import { DoorSpName } from '../data/names';
import { doorPicture } from '../prefabs/pictures';

export enum PropToggleState {
  Off,
  On,
  Blink,
}

const HALF = 0.5;

/** One light in the row that shows the progress of a big skill. */
export class PropToggle extends Component {
  bg!: Sprite;
  check!: Sprite;

  override onLoad(): void {
    this.bg.spriteFrame = doorPicture(DoorSpName.SkillUnlockOff);
    this.check.spriteFrame = doorPicture(DoorSpName.SkillUnlockOn);
  }

  setState(state: PropToggleState): void {
    const { node } = this.check;
    stopTweens(node);
    node.opacity = 255;
    node.active = state !== PropToggleState.Off;
    if (state === PropToggleState.Blink) this.blinkAni();
  }

  blinkAni(): void {
    tween(this.check.node).to(HALF, { opacity: 0 }, 'sineInOut').to(HALF, { opacity: 255 }, 'sineInOut').forever().start();
  }
}
