import { type GameNode, type Point, stopTweens, Vec2 } from '../../engine';
import type { Target } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { OtherPet } from '../role/followers/OtherPet';
import { flyTo } from './homing';
import { SkillMoveFactory } from './movers/SkillMoveFactory';
import type { Skill } from './Skill';

/** How it starts, and the way it takes. Angles are degrees; 0 is up the field. */
export class SkillFlight {
  /** The mover of its mode moves it in every frame. */
  updateMove = false;
  /** Direction of the way, counter-clockwise from the x axis. */
  moveFoward = 0;
  moveSpeed = 0;
  /** Seconds of battle since it left. */
  moveTime = 0;
  moveMaxTime = 0;
  moveEndCallback: (() => void) | null = null;
  targetPos: Point | null = null;
  /** On its way out and back. */
  booming = false;
  BaguaDuration = 0;
  /** Whom a flying sword is after. */
  flySwordTarget: Target | null = null;
  /** Where it began; the map may carry it on from there. */
  readonly InitPos = new Vec2();
  #facing = Number.NaN;

  constructor(protected readonly skill: Skill) {}

  reset(): void {
    const { node } = this.skill;
    this.updateMove = this.booming = false;
    this.moveTime = 0;
    this.moveEndCallback = this.targetPos = null;
    this.InitPos.set(node.x, node.y);
    this.#facing = Number.NaN;
  }

  get Speed(): number {
    const { owner, Config } = this.skill;
    return owner.stats.getSpeed(Config);
  }

  /** Turns the node, if it is not turned that way already. */
  face(angle: number): void {
    if (angle === this.#facing) return;
    this.#facing = angle;
    this.skill.node.angle = angle;
  }

  arrive(): void {
    const callback = this.moveEndCallback;
    this.moveEndCallback = null;
    callback?.();
  }

  update(dt: number): void {
    const { skill } = this;
    if (this.updateMove) SkillMoveFactory[skill.Config.AtkMode]?.(skill, dt);
    if (skill.isLive) this.#checkDistance();
  }

  Shoot(angle: number, onEnd?: () => void): void {
    const speed = this.Speed;
    if (!speed) return;
    this.updateMove = true;
    this.moveFoward = angle + 90;
    this.moveTime = 0;
    this.moveSpeed = speed;
    this.moveEndCallback = onEnd ?? null;
    this.face(angle);
  }

  AngleShoot(angle: number, onEnd?: () => void): void {
    this.Shoot(angle, onEnd);
  }

  /** Off an edge of the screen, on in this direction. */
  rebound(x: number, y: number): void {
    if (this.skill.Config.BounceReset) this.skill.hit.forgetCount();
    stopTweens(this.skill.node);
    this.Shoot((Math.atan2(y, x) * 180) / Math.PI - 90);
  }

  ShootToMons(target: Target, onEnd?: () => void): void {
    flyTo(this.skill, target, (reached) => {
      onEnd?.();
      if (reached) this.skill.contacts.arrive(reached);
      else this.skill.RemoveSelf();
    });
  }

  ShootToMonsArc(_target: Target): void {}

  RandShoot(_target: Target | null, _layer: GameNode, _point?: Point): void {}

  highFallMove(_target?: Target, _point?: Point): void {}

  ShootToMonsPos(_canvasPos: Point, _onEnd?: () => void): void {}

  MMGShoot(): void {}

  parabolaMove(_target: Target): void {}

  /** To the next monster. */
  flySwordMove(): void {}

  shootBoomerang(): void {}

  shootShadowLightWave(_index: number): void {}

  /** In an arc to one side. */
  shootCurve(_angle: number, _side: 1 | -1): void {}

  shootBagua(_pet: OtherPet, _target: Target, _count: number, _onArrive: () => void): void {}

  throwToShootLaser(): void {}

  /** From the monster that it has hit to the next one. */
  laserCatapult(_target: Target): void {}

  LaserLockShoot(_target: Target | null, _start: GameNode, _index: number): void {}

  #checkDistance(): void {
    const { Config, node } = this.skill;
    const { DisappearDis, Id } = Config;
    if (!(DisappearDis > 0)) return;
    const { ShadowLaserId, OpenBulletFlyDisappear, UmbrBulletId } = GameConfig.instance;
    if (Id === ShadowLaserId || Id === ShadowLaserId * 1000 + 153) return;
    if (!OpenBulletFlyDisappear && Id !== UmbrBulletId) return;
    if (this.InitPos.distance(node) > DisappearDis) this.skill.RemoveSelf();
  }
}
