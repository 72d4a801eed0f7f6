import { Component, GameNode, Sprite } from '../../engine';
import { assets } from './assets';

/** The hp bar of a role. */
export class UIRoleHp extends Component {
  isHero = false;
  #progress!: Sprite;

  override onLoad(): void {
    this.node.addComponent(Sprite).spriteFrame = assets.sign('default_hp_bg');
    const bar = new GameNode('hp-progress');
    this.#progress = bar.addComponent(Sprite);
    this.#progress.fillMethod = 'horizontal';
    this.#progress.spriteFrame = assets.sign(this.isHero ? 'default_hp_hero' : 'default_hp_mons');
    this.node.addChild(bar);
  }

  setRatio(ratio: number): void {
    this.#progress.fillRange = ratio;
  }
}
