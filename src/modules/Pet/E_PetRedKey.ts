export enum E_PetRedKey {
  All = 'RedKey_Pet_All',
  Core_Upgrade = 'RedKey_Pet_Core_Upgrade',
  /** The screen with the list of pets, and its two dots. They do not light the pet tab. */
  Pet_Switch = 'RedKey_Pet_Switch',
  Pet_Upgrade = 'RedKey_Pet_Can_Upgrade',
  Pet_Skill_Use = 'RedKey_Pet_Skill_Use',
  Pet_Library_Get = 'RedKey_Pet_Library_Get',
}
