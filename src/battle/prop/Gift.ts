/** Content of a door or drop. Its kind decides which fields are set. Rates are in 1/10000. */
export interface Gift {
  /** Text that flies up over the hero. */
  doorStr?: string;

  /** For the tag `General`: an `E_ItemType` of the battle, and values as in the table `Prop`. */
  propType?: number;
  propCF1?: number;
  propCF2?: number;
  propCF3?: number;

  /** Id of a card. */
  skillType?: number;
  moreSkillIds?: readonly number[];
  /** Kind of the choice dialog to open. */
  chooseDlgType?: number;

  /** Attribute by id. */
  attrData?: { attrId: number; value: number };
  /** Bonus for one skill. `addType` 2 is damage. */
  addValue?: number;
  addBulletId?: number;
  addType?: number;

  /** Share of the hero's hp, in whole percent. */
  randHp?: number;
  ExpRate?: number;
  EnergyRate?: number;
  speedUp?: number;

  /** Wheel: possible numbers of cards, and their weights. */
  rangeCount?: readonly number[];
  rangeWeight?: readonly number[];

  /** A bargain: price, reward, and how often the reward is given. */
  costType?: number;
  costValue?: number;
  getType?: number;
  getValue?: number;
  getCount?: number;

  /** Trial: an `E_DemoType`, and the id of what is on trial. */
  DemoType?: number;
  DemoId?: number;
}
