import { GameNode, tween } from '../../engine';
import { soundMgr } from '../../framework';
import type { E_AudioKey } from '../../modules/shared/E_Common';
import type { Game2Entity } from '../role/Game2Entity';
import { depthOf } from './depthOf';
import { UIRoleHp } from './UIRoleHp';

/** Distance from the middle of a role down to its feet. */
const FEET = 20;

/** Base class for the figures of roles. */
export abstract class RoleFigure {
  readonly node: GameNode;
  readonly body = new GameNode('body');
  readonly bar = new GameNode('hp').addComponent(UIRoleHp);
  protected abstract readonly size: number;
  /** Height of the hp bar above the role's middle. */
  protected abstract readonly barHeight: number;
  protected readonly barSize: number = 1;
  protected abstract readonly sounds: { readonly hurt: E_AudioKey; readonly die: E_AudioKey };
  #hp: number;

  constructor(readonly role: Game2Entity) {
    this.#hp = role.hp;
    this.bar.isHero = role.isHero;
    this.node = new GameNode(`role_entity_${role._uid}`);
    this.node.addChild(this.body);
  }

  draw(ratio: number): void {
    const { role, node, body, bar, size } = this;
    const x = role.logicX.getRenderV(ratio);
    const y = role.logicY.getRenderV(ratio);
    node.setPosition(x, -y - FEET);
    node.depth = depthOf(y);
    body.setScale(size * role.unitFoward, size);
    if (role.hp < this.#hp) {
      soundMgr.playEffect(this.sounds.hurt);
      this.hurt();
    }
    this.#hp = role.hp;
    this.act();
    bar.node.active = this.showsLife;
    if (!bar.node.active) return;
    bar.node.setPosition(x, this.barHeight - y);
    bar.node.setScale(this.barSize);
    bar.setRatio(role.hp / role.hpMax);
  }

  /** Pauses or resumes the animation. */
  hold(_still: boolean): void {}

  /** Called when the role is dead. */
  leave(): void {
    soundMgr.playEffect(this.sounds.die);
    this.bar.node.destroy();
    this.fall();
  }

  protected get showsLife(): boolean {
    return true;
  }

  /** Updates the animation in each frame. */
  protected abstract act(): void;

  protected abstract hurt(): void;

  protected fall(): void {
    const { node } = this;
    tween(node)
      .to(0.12, { scaleX: 1.2, scaleY: 0.7 })
      .to(0.2, { scaleX: 0.6, scaleY: 1.2, opacity: 0 })
      .call(() => node.destroy())
      .start();
  }
}
