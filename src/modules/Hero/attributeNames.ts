import { E_BaseAttributeType as Type } from '../../../content/enums';

const names: { readonly [type: number]: string | undefined } = {
  [Type.Atk]: '攻击',
  [Type.HP]: '生命',
  [Type.CritRate]: '暴击',
  [Type.CritDmgCF]: '暴击伤害',
  [Type.AS]: '攻速',
  [Type.DodgeRate]: '闪避率',
  [Type.DmgCF]: '伤害',
  [Type.FireDmgCF]: '火系伤害',
  [Type.IceDmgCF]: '冰系伤害',
  [Type.LightDmgCF]: '电系伤害',
  [Type.WindDmgCF]: '风系伤害',
  [Type.DarkDmgCF]: '暗系伤害',
  [Type.PhyDmgCF]: '物理系伤害',
  [Type.CDCF]: '技能冷却',
  [Type.FireCDCF]: '火系技能冷却',
  [Type.IceCDCF]: '冰系技能冷却',
  [Type.LightCDCF]: '电系技能冷却',
  [Type.WindCDCF]: '风系技能冷却',
  [Type.PhyCDCF]: '物理系技能冷却',
  [Type.DarkCDCF]: '暗系技能冷却',
  [Type.DefenseCF]: '伤害减免',
  [Type.FireDmgDefenseCF]: '火系伤害减免',
  [Type.IceDmgDefenseCF]: '冰系伤害减免',
  [Type.LightDmgDefenseCF]: '电系伤害减免',
  [Type.WindDmgDefenseCF]: '风系伤害减免',
  [Type.DarkDmgDefenseCF]: '暗系伤害减免',
  [Type.PhyDmgDefenseCF]: '物理系伤害减免',
  [Type.ImpactAtk]: 'Umbrix影子弹攻击',
  [Type.PhyAtk]: '物理系攻击',
  [Type.FireAtk]: '火系攻击',
  [Type.IceAtk]: '冰系攻击',
  [Type.LightingAtk]: '电系攻击',
  [Type.WindAtk]: '风系攻击',
  [Type.DarkAtk]: '暗系攻击',
  [Type.BossDmgCF]: '对首领伤害',
  [Type.EliteDmgCF]: '对精英伤害',
  [Type.MinorDmgCF]: '对小怪伤害',
  [Type.HPCF]: '生命',
  [Type.AtkCF]: '攻击',
  [Type.ImpactDmgCF]: 'Umbrix影子弹伤害',
  [Type.ImpactCritRate]: 'Umbrix影子弹暴击',
  [Type.ImpactCritDmgCF]: 'Umbrix影子弹暴击伤害',
  [Type.ImpactCDCF]: 'Umbrix影子弹冷却',
};

/** Points; all others are rates in 1/10000. */
const isFlat = (type: number): boolean => type === Type.Atk || type === Type.HP || (type >= Type.ImpactAtk && type <= Type.DarkAtk);

/** Names and values of the attributes that equipment, pets, talents and gems raise. */
export const attributeNames = {
  getLemmaTypeName: (type: number): string | undefined => names[type],

  /** "+120", "-1.5%". */
  getLemmaValue(type: number, value: number): string {
    if (type === Type.ImpactCDCF) return `${value / 100}%`;
    const sign = value < 0 ? '-' : '+';
    return isFlat(type) ? `${sign}${Math.abs(value)}` : `${sign}${Math.abs(value) / 100}%`;
  },

  getLemmaDesc: (type: number, value: number): string =>
    (attributeNames.getLemmaTypeName(type) ?? '') + attributeNames.getLemmaValue(type, value),

  getExtraAttrStr: (pairs: readonly { Type: number; Value: number }[]): string =>
    pairs.map(({ Type, Value }) => attributeNames.getLemmaDesc(Type, Value)).join(','),
};
