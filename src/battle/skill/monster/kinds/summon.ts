import { Cfg } from '../../../../framework';
import type { MonsterSkillRecord } from '../../../contracts';
import type { MonSkill } from '../MonSkill';

/** Summons a formation onto the cells of the caster's line. */
export function summon(skill: MonSkill, { formation }: MonsterSkillRecord<'Summon'>): void {
  const { gameMgr, monster } = skill;
  const row = Cfg.get('Formation', formation);
  if (row) gameMgr.summons.summonMons(monster.node, row.FormationConfig, row.MonsterConfig);
  skill.removeSelf();
}

/** Summons a row of equal monsters, which walk towards the hero. */
export function summon2(skill: MonSkill, { look, count, speed, above }: MonsterSkillRecord<'Summon2'>): void {
  const { x, y } = skill.monster.node;
  skill.gameMgr.game.arrivals.monsterSummon2(look, { x, y: y + above }, count, speed);
  skill.removeSelf();
}

export function summon3(skill: MonSkill, { monster, count, speed, above }: MonsterSkillRecord<'Summon3'>): void {
  const { x, y } = skill.monster.node;
  skill.gameMgr.game.arrivals.monsterSummon3(monster, { x, y: y + above }, count, speed);
  skill.removeSelf();
}
