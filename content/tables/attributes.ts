import { E_BaseAttributeType as Attribute } from '../enums';

const names: Partial<Record<Attribute, string>> = {
  [Attribute.Atk]: '攻击',
  [Attribute.HP]: '生命',
  [Attribute.CritRate]: '暴击',
  [Attribute.CritDmgCF]: '暴击伤害',
  [Attribute.DodgeRate]: '闪避率',
  [Attribute.DmgCF]: '伤害',
  [Attribute.FireDmgCF]: '火系伤害',
  [Attribute.IceDmgCF]: '冰系伤害',
  [Attribute.LightDmgCF]: '电系伤害',
  [Attribute.WindDmgCF]: '风系伤害',
  [Attribute.DarkDmgCF]: '暗系伤害',
  [Attribute.PhyDmgCF]: '物理系伤害',
  [Attribute.DefenseCF]: '伤害减免',
  [Attribute.FireDmgDefenseCF]: '火系伤害减免',
  [Attribute.IceDmgDefenseCF]: '冰系伤害减免',
  [Attribute.LightDmgDefenseCF]: '电系伤害减免',
  [Attribute.WindDmgDefenseCF]: '风系伤害减免',
  [Attribute.DarkDmgDefenseCF]: '暗系伤害减免',
  [Attribute.BossDmgCF]: '对首领伤害',
  [Attribute.EliteDmgCF]: '对精英伤害',
  [Attribute.MinorDmgCF]: '对小怪伤害',
  [Attribute.HPCF]: '生命',
  [Attribute.AtkCF]: '攻击',
  [Attribute.ImpactDmgCF]: '影子弹伤害',
  [Attribute.ImpactCritRate]: '影子弹暴击',
  [Attribute.ImpactCritDmgCF]: '影子弹暴击伤害',
};

/** Attack and life are points, all others 1/10000. */
export const isShare = (attribute: Attribute): boolean => attribute !== Attribute.Atk && attribute !== Attribute.HP;

export const attributeName = (attribute: Attribute): string => {
  const name = names[attribute];
  if (!name) throw new Error(`attribute ${Attribute[attribute]} has no name`);
  return name;
};

/** "攻击+20", "暴击+1.5%". */
export const gainText = (attribute: Attribute, value: number): string =>
  `${attributeName(attribute)}+${isShare(attribute) ? `${value / 100}%` : value}`;
