import { MotionTrail, screen, tween, Vec2 } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { GameManager } from '../manager/GameManager';
import { convertPos } from '../manager/positions';
import type { PropDrop } from './PropDrop';

/** Seconds for which an orb moves away from the hero before it flies to him. */
const RECOIL = 0.2;
/** Share of the distance to the hero in 1/60 s: first away from him, then towards him. */
const BACK = -0.02;
const COME = 0.2;
const ARRIVED = 30;
/** Seconds until an orb starts, in battles where orbs do not wait for the hero to come near. */
const REST = 0.3;
const TRAIL = 'tail_exp';
const HOP = 46;

const hero = new Vec2();
const shareOf = (share: number, dt: number): number => 1 - (1 - share) ** (60 * dt);

/** An orb of experience: it waits until the hero is near, backs off, and flies to him. */
export class ExpOrb {
  #manager: GameManager | null = null;
  #pay: (() => void) | null = null;
  #isFlying = false;
  #recoil = 0;
  #rest = 0;
  /** Position of the hero in the last frame. */
  readonly #last = new Vec2();

  constructor(private readonly drop: PropDrop) {}

  reset(): void {
    this.#pay = null;
    this.#isFlying = false;
    this.#recoil = this.#rest = 0;
    if (this.drop.imgMask) this.drop.imgMask.active = false;
  }

  /** `pay` runs once, when the orb arrives. */
  flyAction(manager: GameManager, pay: () => void): void {
    this.#manager = manager;
    this.#pay = pay;
    this.#rest = REST;
  }

  /** Plays a short jump when the orb is dropped. */
  hop(): void {
    const { imgNode } = this.drop;
    if (!imgNode) return;
    imgNode.setPosition(0, 0);
    tween(imgNode).to(0.12, { y: HOP }, 'quadOut').to(0.18, { y: 0 }, 'quadIn').start();
  }

  update(dt: number): void {
    const { IsPause, OpenExpMode, ExpDis, TimeScale } = GameConfig.instance;
    const manager = this.#manager;
    if (!this.#pay || !manager?.HeroNode || IsPause) return;
    const { node } = this.drop;
    convertPos(manager.game.layers.NodeMap, manager.HeroNode, undefined, hero);
    // Keeps up with the hero. Otherwise orbs would trail behind him for as long as he runs fast.
    if (this.#isFlying && !this.#recoil) node.setPosition(node.x + hero.x - this.#last.x, node.y + hero.y - this.#last.y);
    this.#last.copy(hero);
    const way = Math.hypot(hero.x - node.x, hero.y - node.y);
    if (!this.#isFlying) {
      this.#rest -= dt;
      if (OpenExpMode ? way < ExpDis : this.#rest <= 0) this.#start(manager);
      else if (hero.y - node.y > screen.height) this.drop.removeSelf();
      return;
    }
    this.#recoil = Math.max(0, this.#recoil - dt * TimeScale);
    if (way < ARRIVED) this.#arrive(manager);
    else if (this.#recoil > 0) node.y += (hero.y - node.y) * shareOf(BACK, dt);
    else node.setPosition(node.x + (hero.x - node.x) * shareOf(COME, dt), node.y + (hero.y - node.y) * shareOf(COME, dt));
  }

  #start(manager: GameManager): void {
    const { node, imgMask } = this.drop;
    const { NodeFollow } = manager.game.layers;
    this.#isFlying = true;
    this.#recoil = GameConfig.instance.OpenExpMode ? RECOIL : 0;
    // The orb flies above the monsters, in a layer that scrolls like the one in which it lay.
    NodeFollow.addChild(node);
    const trail = imgMask?.getComponent(MotionTrail);
    if (!imgMask || !trail) return;
    trail.spriteFrame ??= manager.effects.getSpriteByName(TRAIL);
    trail.layer = NodeFollow;
    imgMask.active = true;
  }

  #arrive(manager: GameManager): void {
    const pay = this.#pay;
    this.#pay = null;
    this.drop.removeSelf();
    manager.effects.playSound(E_AudioKey.ADD_EXP);
    manager.game.HeroObj?.pickUps.ring();
    pay?.();
  }
}
