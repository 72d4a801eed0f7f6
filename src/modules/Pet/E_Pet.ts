export enum E_PetCtrl {
  PetList = 'PetList',
  PetInfo = 'PetInfo',
  PetPreset = 'PetPreset',
  PetSkillWear = 'PetSkillWear',
}
