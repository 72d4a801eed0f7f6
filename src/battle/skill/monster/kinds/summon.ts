import { Cfg } from '../../../../framework';
import type { MonsterSkillRecord } from '../../../contracts';
import type { MonSkill } from '../MonSkill';

/** A formation, on the cells of the caller's line. */
export function summon(skill: MonSkill, { formation }: MonsterSkillRecord<'Summon'>): void {
  const { gameMgr, monster } = skill;
  const row = Cfg.get('Formation', formation);
  if (row) gameMgr.summons.summonMons(monster.node, row.FormationConfig, row.MonsterConfig);
  skill.removeSelf();
}

/** Some of one kind, in a row, who walk at the hero. */
export function summon2(skill: MonSkill, { look, count, speed, above }: MonsterSkillRecord<'Summon2'>): void {
  const { x, y } = skill.monster.node;
  skill.gameMgr.game.spawner.monsterSummon2(look, { x, y: y + above }, count, speed);
  skill.removeSelf();
}

export function summon3(skill: MonSkill, { monster, count, speed, above }: MonsterSkillRecord<'Summon3'>): void {
  const { x, y } = skill.monster.node;
  skill.gameMgr.game.spawner.monsterSummon3(monster, { x, y: y + above }, count, speed);
  skill.removeSelf();
}
