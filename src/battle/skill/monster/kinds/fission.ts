import type { MonSkill } from '../MonSkill';

/** It falls apart into smaller ones, where it stood. */
const split =
  (by: 'monsterFission' | 'monsterFission2') =>
  (skill: MonSkill): void => {
    const { Config, gameMgr, monster, deathPos } = skill;
    const { value1, value2, value3, value4 } = Config;
    const { x, y } = deathPos ?? monster.node;
    gameMgr.game.spawner[by](value1, { x, y }, value2, [value3, value4]);
    skill.removeSelf();
  };

export const fission = split('monsterFission');
export const fission2 = split('monsterFission2');
