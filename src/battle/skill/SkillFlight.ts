import type { GameNode, Point } from '../../engine';
import type { Target } from '../contracts';
import type { OtherPet } from '../role/followers/OtherPet';
import type { Skill } from './Skill';

/** How it starts, and the way it takes. Angles are degrees; 0 is up the field. */
export class SkillFlight {
  constructor(protected readonly skill: Skill) {}

  reset(): void {}

  update(_dt: number): void {}

  Shoot(_angle: number, _onEnd?: () => void): void {}

  AngleShoot(angle: number, onEnd?: () => void): void {
    this.Shoot(angle, onEnd);
  }

  ShootToMons(_target: GameNode, _onEnd?: () => void): void {}

  ShootToMonsArc(_target: GameNode): void {}

  RandShoot(_target: GameNode | null, _layer: GameNode, _point?: Point): void {}

  highFallMove(_target?: GameNode, _point?: Point): void {}

  ShootToMonsPos(_canvasPos: Point, _onEnd?: () => void): void {}

  MMGShoot(): void {}

  parabolaMove(_target: GameNode): void {}

  flySwordMove(): void {}

  shootBoomerang(): void {}

  shootShadowLightWave(_index: number): void {}

  /** In an arc to one side. */
  shootCurve(_angle: number, _side: 1 | -1): void {}

  shootBagua(_pet: OtherPet, _target: GameNode, _count: number, _onArrive: () => void): void {}

  throwToShootLaser(): void {}

  LaserLockShoot(_target: Target | null, _start: GameNode, _index: number): void {}
}
