/** What a door or a drop gives; which of these it has depends on its kind. Rates are per ten thousand. */
export interface Gift {
  /** Flies up over the hero. */
  doorStr?: string;

  /** The battle's `E_ItemType` of what has the tag `General`, and its values as in the table Prop. */
  propType?: number;
  propCF1?: number;
  propCF2?: number;
  propCF3?: number;

  /** Card. */
  skillType?: number;
  moreSkillIds?: readonly number[];
  /** Kind of the choice that it opens. */
  chooseDlgType?: number;

  /** Attribute by id. */
  attrData?: { attrId: number; value: number };
  /** For one skill; kind 2 is damage. */
  addValue?: number;
  addBulletId?: number;
  addType?: number;

  /** Share of the hero's hp, in whole percent. */
  randHp?: number;
  ExpRate?: number;
  EnergyRate?: number;
  speedUp?: number;

  /** Wheel: how many cards, and how likely. */
  rangeCount?: readonly number[];
  rangeWeight?: readonly number[];

  /** A bargain: what it costs, what it brings, and how often. */
  costType?: number;
  costValue?: number;
  getType?: number;
  getValue?: number;
  getCount?: number;

  /** Trial: an `E_DemoType`, and who or what it lends. */
  DemoType?: number;
  DemoId?: number;
}
