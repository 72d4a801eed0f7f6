import type { EffectRow } from '../../auto/tables';
import type { GameNode, Point } from '../../engine';
import type { Cell, MonsterConfig } from '../contracts';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Brings monsters onto the map, a few in each frame. */
export class Spawner {
  constructor(protected readonly game: Game) {}

  AddSlime(
    _node: GameNode,
    _cell: Cell,
    _config: MonsterConfig,
    _effect: EffectRow | undefined,
    _line: number,
    _extraY = 0,
    _done?: (monster: Slime) => void,
  ): void {}

  /** A prop that a monster leaves. */
  createALittleItem(_id: number, _pos: Point, _type: number, _value: number, _width: number, _rows: readonly [number, number]): void {}

  processTasks(): void {}

  monsterFission(_avatar: number, _pos: Point, _count: number, _rows: readonly [number, number]): void {}

  monsterFission2(_monsterId: number, _pos: Point, _count: number, _rows: readonly [number, number]): void {}

  monsterSummon2(_avatar: number, _pos: Point, _count: number, _speed: number): void {}

  monsterSummon3(_monsterId: number, _pos: Point, _count: number, _speed: number): void {}
}
