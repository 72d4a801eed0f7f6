import type { GameNode } from '../../../engine';
import type { Bird } from '../followers/Bird';
import type { OtherPet } from '../followers/OtherPet';
import type { Hero } from '../Hero';

export class HeroFollowers {
  PetObj: Bird | null = null;
  /** He bears the weapon that everybody begins with. */
  IsDefaultUmbrix = false;

  constructor(protected readonly hero: Hero) {}

  /** The companion of a core. There are four at most. */
  addOtherPet(_effectId: number, _coreBaseId: number): OtherPet | undefined {
    return undefined;
  }

  /** The weapon. */
  addUmbrixCore(): void {}

  showPet(): void {}

  addPet(_initY: number, _follow: GameNode, _isShow = false): GameNode | undefined {
    return undefined;
  }
}
