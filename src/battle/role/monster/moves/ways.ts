import { valuesOf } from '../../../../../content/monsterSkills';
import { MILLIS } from '../../../../../content/units';
import type { MonsterSkillRow } from '../../../../auto/tables';
import { clamp, random } from '../../../../engine';
import { GameConfig } from '../../../data/GameConfig';
import { getRandNum } from '../../../manager/chance';
import type { Slime } from '../Slime';
import { playTeleportEffect } from './Teleport';

/** 1 up, 2 down, 3 left, 4 right. */
const directions: Readonly<Record<number, readonly [x: number, y: number]>> = { 1: [0, 1], 2: [0, -1], 3: [-1, 0], 4: [1, 0] };
/** Height on the screen at which a wandering monster turns back. */
const EDGE = 600;

/** One step of a monster's permanent movement; `dt` is battle time. */
export type Way = (dt: number) => void;

function step(monster: Slime, x: number, y: number): void {
  const { node } = monster;
  node.setPosition(node.x + x, node.y + y);
  if (y) monster.updateZIndex();
}

/** Some way in one direction, a rest, the same way back. Monsters turn at the edge of the field instead of gathering there. */
export function toAndFro(monster: Slime, row: MonsterSkillRow): Way {
  const { direction, speed, way: whole, rest: pause } = valuesOf('ToAndFroMove', row);
  const [x, y] = directions[direction] ?? [0, 0];
  let sign = 1;
  let bounce = 1;
  let way = 0;
  let rest = 0;
  return (dt) => {
    if (rest > 0) {
      rest += dt;
      if (rest < pause) return;
      rest = way = 0;
      sign = -sign;
      return;
    }
    way += speed * dt;
    if (way >= whole) {
      rest += dt;
      return;
    }
    const aside = x * sign * bounce;
    if (aside * monster.node.x >= monster.manager.game.lines.side) bounce = -bounce;
    step(monster, x * sign * bounce * speed * dt, y * sign * speed * dt);
  };
}

/** Moves up to a line, then teleports back to the start. */
export function loop(monster: Slime, row: MonsterSkillRow): Way {
  const { direction, speed, end, back } = valuesOf('LoopMove', row);
  const [x, y] = directions[direction] ?? [0, 0];
  return (dt) => {
    if (monster.moves.isTeleporting) return;
    const { node, ScreenPosY } = monster;
    step(monster, x * speed * dt, y * speed * dt);
    const at = x ? node.x : ScreenPosY;
    if ((at - end) * (x + y) > 0) playTeleportEffect(monster, { x: node.x - x * back, y: node.y - y * back });
  };
}

const sign = (wanted: number): number => wanted || (random() < 0.5 ? -1 : 1);

/** Waits, runs, and waits again. Turns back at the edge of the field. */
export function wander(monster: Slime, row: MonsterSkillRow): Way {
  const { RandomCD, WarningTime } = row;
  const { side } = monster.manager.game.lines;
  const { x, speedX, y, speedY, turns, left, right, top, bottom } = valuesOf('Move', row);
  const [low, high] = [left || -side, right || side];
  const begin = { x: sign(x) * speedX, y: -sign(y) * speedY };
  const speed = { ...begin };
  const draw = (): number => (getRandNum(RandomCD) ?? 0) / MILLIS;
  let wait = draw();
  let time = 0;
  monster.moves.face(speed.x);
  return (dt) => {
    if (!GameConfig.instance.OpenNodeMove) return;
    time += dt;
    if (time < wait) return;
    if (time - wait >= WarningTime / MILLIS) {
      const turn = turns === 1 ? -1 : 1;
      speed.x = begin.x * turn;
      speed.y = begin.y * turn;
      time = 0;
      wait = draw();
      monster.moves.stopMonsRun();
      return;
    }
    const { node, manager } = monster;
    monster.moves.monsRun();
    // On the way up the speed of the map is added, so that the monster stays ahead of the hero.
    step(monster, speed.x * dt, (speed.y + (speed.y > 0 ? manager.game.speed.MoveSpeed : 0)) * dt);
    if (node.x <= low) speed.x = Math.abs(speed.x);
    else if (node.x >= high) speed.x = -Math.abs(speed.x);
    node.x = clamp(node.x, low, high);
    if (monster.ScreenPosY < (bottom || -EDGE)) speed.y = Math.abs(speed.y);
    else if (monster.ScreenPosY > (top || EDGE)) speed.y = -Math.abs(speed.y);
    monster.moves.face(speed.x);
  };
}
