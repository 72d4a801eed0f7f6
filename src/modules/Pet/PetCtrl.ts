import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { PetWear, SCMainScene, SCPetInfo, SCPetList } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm, show } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { StarPay } from '../Item/payStar';
import { setting } from '../shared/settings';
import { E_PetCtrl } from './E_Pet';

declare module '../../framework' {
  interface Facade {
    petCtrl: PetCtrl;
  }
}

/** The player's pets, the pet that follows the hero, and the presets of pet skills. */
@bindCtrl()
export class PetCtrl extends BaseCtrl<Events<E_PetCtrl>> {
  static override CLS_NAME = 'petCtrl';

  /** All pets by id, those not owned too. */
  petMap = new Map<number, SCPetInfo>();
  petWear: PetWear | undefined;
  presetId = 0;
  /** Id of the pet that follows the hero, 0 for none. */
  wearPetId = 0;
  /** Skills of the active preset by slot; 0 for an empty slot. The same array as in `petWear`. */
  wearSkills: number[] = [];

  /** Id of the pet that follows the hero. Default: `DefaultPetId`. */
  getWearPetId(): number {
    return this.wearPetId || setting(E_GlobalConfigKey.DefaultPetId);
  }

  /** Sets `wearSkills` to the active preset. */
  resetPetWear(): void {
    const preset = this.petWear?.Skills.findLast(({ TakeWear }) => TakeWear === this.presetId);
    if (preset) this.wearSkills = preset.SkillId;
  }

  getPetInfo(confId: number): SCPetInfo | undefined {
    return this.petMap.get(confId);
  }

  /** Level of a skill: the star of the pet that has it, −1 if that pet is not owned. */
  getPetSkillLv(petSkillId: number): number {
    const pets = [...this.petMap.values()].sort((a, b) => a.ConfId - b.ConfId);
    return pets.find(({ PetSkill }) => PetSkill === petSkillId)?.Star ?? 0;
  }

  CS_PetPage(): void {
    Server.request(Msg_Protocol.Pet_Page, null, (list) => this.SC_PetPage(list));
  }

  SC_PetPage({ PetList }: SCPetList): void {
    this.petMap = new Map(PetList.map((pet) => [pet.ConfId, pet]));
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.PetUpgrade);
    this.emit(E_PetCtrl.PetList);
  }

  /** Activates another preset of skills. */
  CS_PetChange(preset: number): void {
    const done = (): void => {
      this.presetId = preset;
      this.resetPetWear();
      this.emit(E_PetCtrl.PetPreset);
    };
    // After a refusal the buttons show the active preset again.
    Server.request(Msg_Protocol.Pet_Change, { TakeWear: preset }, done, () => this.emit(E_PetCtrl.PetPreset));
  }

  /** Raises a pet's star, or unlocks the pet. */
  CS_PetStarUp(Confid: number, UseReplace = StarPay.Own): void {
    Server.request(Msg_Protocol.Pet_StarUp, { Confid, UseReplace }, (pet) => this.SC_PetInfo(pet));
  }

  SC_PetInfo(pet: SCPetInfo): void {
    this.petMap.set(pet.ConfId, pet);
    this.emit(E_PetCtrl.PetInfo);
    const cfg = Cfg.get('Pet', pet.ConfId);
    if (pet.Star === 0 && cfg) show('UI_PetGetDlg', { cfg });
  }

  CS_PetWearPet(Confid: number, IsWear: number): void {
    Server.request(Msg_Protocol.Pet_WearPet, { Confid, IsWear }, () => {
      const before = IsWear && this.getPetInfo(this.wearPetId);
      if (before) before.IsWear = 0;
      this.wearPetId = IsWear ? Confid : 0;
      const pet = this.getPetInfo(Confid);
      if (pet) pet.IsWear = IsWear;
      this.emit(E_PetCtrl.PetInfo);
    });
  }

  /** Puts a skill into a slot (`IsWear` 1) or takes it out (0). `SlotIdx` starts at 1. */
  CS_PetWearSkill(PetSkillId: number, IsWear: number, SlotIdx: number): void {
    Server.request(Msg_Protocol.Pet_WearSkill, { PetSkillId, IsWear, SlotIdx }, () => this.SC_PetWearSkill(PetSkillId, IsWear, SlotIdx));
  }

  SC_PetWearSkill(skill: number, isWear: number, slot: number): void {
    // A skill can be in one slot only, so it leaves its old one.
    const before = this.wearSkills.indexOf(skill);
    if (before >= 0) this.wearSkills[before] = 0;
    this.wearSkills[slot - 1] = isWear ? skill : 0;
    this.emit(E_PetCtrl.PetSkillWear);
  }

  takeSnapshot({ PetWear }: SCMainScene): void {
    if (!PetWear) return;
    this.presetId = PetWear.TakeWear;
    this.petWear = PetWear;
    this.wearPetId = PetWear.Pet?.ConfId ?? 0;
    this.resetPetWear();
  }
}
