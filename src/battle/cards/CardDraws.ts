import type { Card } from '../contracts';
import type { SkillEngine } from '../skill/engine/SkillEngine';

/** Draws cards for offers and doors. */
export class CardDraws {
  constructor(protected readonly engine: SkillEngine) {}

  /** `isAL`: whatever the level of their cores. */
  randSkillByWeight(_isAL = false, _core?: number, _count = 3, _exceptCore?: number): Card[] {
    return [];
  }

  getSkillOne(_core?: number): Card | undefined {
    return undefined;
  }

  getSkillOne2(_card: number): Card | undefined {
    return undefined;
  }

  /** A core. */
  getSkillIdOne(_except = -1): number | undefined {
    return undefined;
  }

  /** Cards that a door shows are not drawn for another. */
  addShowSkillId(_card: number): void {}

  removeShowSkillId(_card: number): void {}

  randWheelSkill(_max: number): Card[] {
    return [];
  }
}
