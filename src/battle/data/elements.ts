import { E_BaseAttributeType } from '../../../content/enums';
import { E_DmgType } from './enums';

export type Element = 'Phy' | 'Fire' | 'Ice' | 'Light' | 'Wind' | 'Dark';

const namesOf = <E extends Element>(element: E) =>
  ({
    /** Attributes of the attacker. */
    attack: `${element}Atk`,
    bonus: `${element}DmgCF`,
    defiance: `${element}DmgImmuneDefy`,
    /** Attributes of a monster. */
    resistance: `${element}DmgDefenseCF`,
    immunity: `${element}DmgImmune`,
    /** Skill system by which offers and doors tell elements apart: the attribute id of `bonus`. */
    system: E_BaseAttributeType[`${element}DmgCF`],
  }) as const;

/** Attribute names by `E_DmgType`; undefined for damage without an element. */
export const elements: Readonly<Record<number, ReturnType<typeof namesOf<Element>>>> = {
  [E_DmgType.PhyDmg]: namesOf('Phy'),
  [E_DmgType.FireDmg]: namesOf('Fire'),
  [E_DmgType.IceDmg]: namesOf('Ice'),
  [E_DmgType.LightDmg]: namesOf('Light'),
  [E_DmgType.WindDmg]: namesOf('Wind'),
  [E_DmgType.DarkDmg]: namesOf('Dark'),
};
