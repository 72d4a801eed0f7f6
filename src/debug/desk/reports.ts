import { Cfg } from '../../framework';
import { entryTotals } from '../../modules/Equip/gemTotals';
import { AttrUtil } from '../../modules/Hero/AttrUtil';

const elements = { Fire: '火系', Ice: '冰系', Light: '电系', Wind: '风系', Dark: '暗系', Phy: '物理' };
const withImpact = { ...elements, Impact: 'Umbrix武' };

const label = (words: object, field: string, name: (word: string) => string): Record<string, string> =>
  Object.fromEntries(Object.entries(words).map(([element, word]) => [element + field, name(word)]));

/** Names of the fields of an attribute record. */
const labels: Readonly<Record<string, string>> = {
  A: '基础攻击力',
  ACF: '攻击力加成',
  ATK: '最终攻击力',
  H: ' 基础生命值',
  HCF: ' 生命值加成',
  HP: '最终最大生命值',
  CritRate: '暴击概率',
  CritDmgCF: '暴击伤害',
  ASCF: '攻速',
  DodgeRate: '闪避率',
  DmgCF: '全伤害加成比例',
  CDCF: '技能冷却比例',
  DefenseCF: '伤害减免比例',
  ImpactCDCF: '撞击技能冷却比例',
  ImpactDmgCF: 'Umbrix武伤害比例',
  ImpactCritRate: 'Umbrix武暴击率',
  ImpactCritDmgCF: 'Umbrix武暴击伤害比例',
  BossDmg: '对首领伤害加成比例',
  EliteDmg: '对精英伤害加成比例',
  MinorDmg: '对小怪伤害加成比例',
  ...label(elements, 'DmgCF', (word) => `${word}伤害加成比例`),
  ...label(elements, 'CDCF', (word) => `${word}冷却比例`),
  ...label(elements, 'DmgDefenseCF', (word) => `${word}伤害减免比例`),
  ...label(withImpact, 'A', (word) => `基础${word}攻击`),
  ...label(withImpact, 'CF', (word) => `${word}攻击加成`),
  ...label(withImpact, 'Atk', (word) => `最终${word}攻击`),
};

/** Logs the player's attributes as the client calculates them. */
export const debugAttr = (): void => console.log(AttrUtil.calcTotalAttributes());

/** Logs the sum of all entries that gems can have. */
export const debugGemAttr = (): void => console.log(entryTotals(Cfg.allArr('RuneEntry')));

/** Describes an attribute record, given as JSON, in words. */
export function debugRankUser(text: string): string {
  const record = JSON.parse(text) as Record<string, number | number[]>;
  return Object.entries(record)
    .map(([field, value]) =>
      Array.isArray(value)
        ? `技能列表: \n${value.map(describeSkill).join('')}`
        : `${labels[field] ?? ''}\t${value < 0 ? '-' : '+'}${Math.abs(value)}\n`,
    )
    .join('');
}

function describeSkill(id: number): string {
  const row = Cfg.get('SkillEntry', id, true);
  if (!row) return `技能ID: ${id} \n`;
  const { EffectType, Target, EffectValue1, EffectValue2, EffectValue3 } = row;
  return `${AttrUtil.getDesc(EffectType, Target[0] ?? 0, EffectValue1[0], EffectValue2[0], EffectValue3[0])}\n`;
}
