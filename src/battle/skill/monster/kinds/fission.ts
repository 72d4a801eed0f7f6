import type { Point } from '../../../../engine';
import type { MonsterSkillRecord } from '../../../contracts';
import type { MonSkill } from '../MonSkill';

/** Splits the monster into smaller ones, at its place. */
export function fission(skill: MonSkill, { look, count, from, to }: MonsterSkillRecord<'Fission'>): void {
  skill.gameMgr.game.arrivals.monsterFission(look, placeOf(skill), count, [from, to]);
  skill.removeSelf();
}

export function fission2(skill: MonSkill, { monster, count, from, to }: MonsterSkillRecord<'Fission2'>): void {
  skill.gameMgr.game.arrivals.monsterFission2(monster, placeOf(skill), count, [from, to]);
  skill.removeSelf();
}

function placeOf({ deathPos, monster }: MonSkill): Point {
  const { x, y } = deathPos ?? monster.node;
  return { x, y };
}
