import { type Point, Vec2 } from '../../engine';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Monsters of a wave make way for each other. */
export class Crowd {
  constructor(protected readonly game: Game) {}

  addAgent(_monster: Slime, _speed: number, _bodyType: number): void {}

  updateAgentVelocity(_id: number, _step: Point): void {}

  getAgentPos(_id: number): Vec2 {
    return new Vec2();
  }

  removeAgent(_id: number): void {}
}
