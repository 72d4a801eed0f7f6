import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { PetWear, SCMainScene, SCPetInfo, SCPetList } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm, show } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { setting } from '../shared/settings';
import { E_PetCtrl } from './E_Pet';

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
    return this.wearPetId || setting(E_GlobalConfigKey.DefaultPetId);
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

  CS_PetPage(): void {
    Server.request(Msg_Protocol.Pet_Page, null, (list) => this.SC_PetPage(list));
  }

  SC_PetPage({ PetList }: SCPetList): void {
    this.petMap = new Map(PetList.map((pet) => [pet.ConfId, pet]));
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.PetUpgrade);
    this.emit(E_PetCtrl.PetList);
  }

  /** Turns to another preset of skills. */
  CS_PetChange(preset: number): void {
    Server.request(Msg_Protocol.Pet_Change, { TakeWear: preset }, () => {
      this.presetId = preset;
      this.resetPetWear();
      this.emit(E_PetCtrl.PetPreset);
    });
  }

  /** Raises a pet by a star, or activates it. With `UseReplace` 1 its replacement item pays. */
  CS_PetStarUp(Confid: number, UseReplace = 2): void {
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

  /** Puts a skill into a slot, counted from 1, or takes it out. */
  CS_PetWearSkill(PetSkillId: number, IsWear: number, SlotIdx: number): void {
    Server.request(Msg_Protocol.Pet_WearSkill, { PetSkillId, IsWear, SlotIdx }, () => this.SC_PetWearSkill(PetSkillId, IsWear, SlotIdx));
  }

  SC_PetWearSkill(skill: number, isWear: number, slot: number): void {
    // It has one place in a preset: from another one it moves.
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
