import type { Game2Entity } from '../role/Game2Entity';
import type { SkillAbility } from './SkillAbility';
import { SkillAbilityArcaneMissiles } from './SkillAbilityArcaneMissiles';
import { SkillAbilityFireBall } from './SkillAbilityFireBall';
import { SkillAbilityIcePiton } from './SkillAbilityIcePiton';
import { SkillAbilityLaser } from './SkillAbilityLaser';
import { SkillAbilityMelee } from './SkillAbilityMelee';

const all = [SkillAbilityLaser, SkillAbilityMelee, SkillAbilityIcePiton, SkillAbilityFireBall, SkillAbilityArcaneMissiles];

export const heroAbilities = (hero: Game2Entity): SkillAbility[] => all.map((Ability) => new Ability(hero));
