import { Cfg } from '../../../../framework';
import type { MonSkill } from '../MonSkill';

/** A formation, on the cells of the caller's line. */
export function summon(skill: MonSkill): void {
  const { Config, gameMgr, monster } = skill;
  const row = Cfg.get('Formation', Config.value1);
  if (row) gameMgr.summons.summonMons(monster.node, row.FormationConfig, row.MonsterConfig);
  skill.removeSelf();
}

/** Some of one kind, in a row, who walk at the hero. */
const call =
  (by: 'monsterSummon2' | 'monsterSummon3') =>
  (skill: MonSkill): void => {
    const { Config, gameMgr, monster } = skill;
    const { x, y } = monster.node;
    gameMgr.game.spawner[by](Config.value1, { x, y: y + (Config.value5[0] ?? 0) }, Config.value2, Config.value3);
    skill.removeSelf();
  };

export const summon2 = call('monsterSummon2');
export const summon3 = call('monsterSummon3');
