import { GameData } from '../../data/GameData';
import type { OtherPet } from '../../role/followers/OtherPet';
import type { SkillEngine } from './SkillEngine';

/** Companions of the cores beside the hero. */
export class Companions {
  /** Companions by core. */
  readonly otherHeroInfo = new Map<number, OtherPet>();

  constructor(protected readonly engine: SkillEngine) {}

  /** Adds the companion of a learnt core, if the core has one. */
  addOtherHero(core: number): void {
    const effectId = GameData.I.coreBaseData.find(({ Id }) => Id === core)?.BattleSpine;
    const pet = effectId ? this.engine.actor?.followers.addOtherPet(effectId, core) : undefined;
    if (pet && !this.otherHeroInfo.has(core)) this.otherHeroInfo.set(core, pet);
  }
}
