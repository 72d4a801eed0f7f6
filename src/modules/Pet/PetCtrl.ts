import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { PetWear, SCMainScene, SCPetInfo } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg } from '../../framework';
import type { E_PetCtrl } from './E_Pet';

declare module '../../framework' {
  interface Facade {
    petCtrl: PetCtrl;
  }
}

/** The player's pets, the one that follows the hero, and the slots for pet skills. */
@bindCtrl()
export class PetCtrl extends BaseCtrl<Events<E_PetCtrl>> {
  static override CLS_NAME = 'petCtrl';

  /** By id, owned or not. */
  petMap = new Map<number, SCPetInfo>();
  petWear: PetWear | undefined;
  presetId = 0;
  /** 0 when none is worn. */
  wearPetId = 0;
  /** Skills of the present preset, slot by slot; 0 is an empty slot. The very list that `petWear` holds. */
  wearSkills: number[] = [];

  /** The pet that follows the hero. */
  getWearPetId(): number {
    return this.wearPetId || (Cfg.get('GlobalConfig', E_GlobalConfigKey.DefaultPetId)?.IntValue ?? 0);
  }

  /** Turns to the skill slots of the present preset. */
  resetPetWear(): void {
    const preset = this.petWear?.Skills.findLast(({ TakeWear }) => TakeWear === this.presetId);
    if (preset) this.wearSkills = preset.SkillId;
  }

  getPetInfo(confId: number): SCPetInfo | undefined {
    return this.petMap.get(confId);
  }

  /** A skill is as strong as the star of the pet that carries it; −1 while that pet is not owned. */
  getPetSkillLv(petSkillId: number): number {
    const pets = [...this.petMap.values()].sort((a, b) => a.ConfId - b.ConfId);
    return pets.find(({ PetSkill }) => PetSkill === petSkillId)?.Star ?? 0;
  }

  takeSnapshot({ PetWear }: SCMainScene): void {
    if (!PetWear) return;
    this.presetId = PetWear.TakeWear;
    this.petWear = PetWear;
    this.wearPetId = PetWear.Pet?.ConfId ?? 0;
    this.resetPetWear();
  }
}
