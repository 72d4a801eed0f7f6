import { attributeName } from '../../../content/attributeNames';
import { E_Entry } from '../../../content/entries';
import { WHOLE } from '../../../content/units';
import { Cfg, type TableName } from '../../framework';

type Values = readonly number[];

/** Makes a function that returns the names for the codes 1, 2, 3 … */
const named =
  (...names: string[]) =>
  (code: number): string | undefined =>
    names[code - 1];

const nameIn = (table: TableName, id: number, quiet = false): string => {
  const row = Cfg.get(table, id, quiet);
  return row ? String(Reflect.get(row, 'Name') ?? '') : '';
};

/** Skill entries name their skill by 1000 times its id. */
const skillOf = (id: number): number => Math.floor(id / 1000);

const signWord = (value: number): string => (value > 0 ? '增加' : '减少');
const change = (value: number): string => signWord(value) + Math.abs(value);
const rateChange = (value: number): string => `${signWord(value)}${Math.abs(value) / 100}%`;

const getSkillAttrName = named(
  '伤害范围',
  '伤害',
  '释放次数',
  '移动速度',
  '伤害所属类型',
  '穿透数量',
  '弹射次数',
  '持续时间',
  '目标数量',
  '冷却时间',
  '伤害间隔',
  '发射数量',
  '暴击率',
  '暴击倍率',
);
const getTimingTypeName = named('命中目标', '首次命中目标', '攻击', '攻击结束', '受击', '死亡', '出生时');
const getConditionName = named('前置条件', '限制条件', '前置条件和限制条件');
const getBuffAttributeTypeName = named(
  '眩晕时间',
  '攻速变化',
  '冷却变化',
  '伤害减免',
  '伤害变化',
  '伤害所属类型',
  '伤害方式',
  '持续时间',
  '伤害间隔',
  '伤害上限怪物类型',
  '伤害上限',
  '层数',
  '最大层数',
  '新子弹',
  '状态',
);
const monsterKind = named('小怪', '精英', 'Boss');
const damageKind = named('造成伤害', '造成暴击伤害');

const writers: { readonly [kind: number]: ((first: number, values: Values) => string | number | undefined) | undefined } = {
  1: (v) => nameIn('CoreSkill', v),
  3: getSkillAttrName,
  4: change,
  5: rateChange,
  6: getTimingTypeName,
  7: (v) => v,
  8: (v) => `${v / 100}%`,
  9: (v) => nameIn('HeroBullet', v),
  10: (v) => nameIn('Buff', v),
  11: getConditionName,
  12: attributeName,
  13: (v) => nameIn('CoreSkill', skillOf(v), true),
  14: (v, [, count]) => (count === undefined ? '' : `${count}个`) + nameIn('CoreSkill', skillOf(v), true),
  15: (v) => v / 1000,
  16: (v) => v / WHOLE,
  17: (_, values) => values[2],
  18: getBuffAttributeTypeName,
  19: monsterKind,
  20: damageKind,
};

/** Descriptions of skill entries. Each effect type has a text with placeholders for target and values. */
export const entryTexts = {
  getSkillAttrName,
  getTimingTypeName,
  getConditionName,
  getBuffAttributeTypeName,

  getDescBySkillEntryId(id: number): string {
    const entry = Cfg.get('SkillEntry', id);
    return entry ? fill(entry.EffectType, entry.Target, entry.EffectValue1, entry.EffectValue2, entry.EffectValue3) : '';
  },

  getDescByRuneEntryId(id: number): string {
    const first = Cfg.get('RuneEntry', id)?.SkillEntryId[0];
    return first ? entryTexts.getDescBySkillEntryId(first) : '';
  },

  /** Description of an effect from single values. */
  getDesc: (type: number, skillId: number, p1?: number, p2?: number, p3?: number): string =>
    fill(type, ...[skillId, p1, p2, p3].map((value) => (value === undefined ? [] : [value]))),

  getFormat: (type: number): string => Cfg.get('EntryInfo', type)?.Desc ?? '',

  /** Text for a placeholder of this kind. */
  getParamStr(kind: number, values: Values): string {
    const [first] = values;
    return first === undefined ? '' : String(writers[kind]?.(first, values) ?? '');
  },

  /** Name of the skill and of the attribute that an entry changes. Only for the types 102 and 103. */
  getAttrName(type: number, skillId: number, p1: number): string | undefined {
    return type === E_Entry.AddSkillStat || type === E_Entry.GrowSkillStat
      ? `${entryTexts.getCoreSkillName1000(skillId)}的${getSkillAttrName(p1) ?? ''}`
      : undefined;
  },

  /** Text for the amount of a change, such as "增加5%". */
  getValueStr(type: number, _p1: number, p2: number, p3: number): string | undefined {
    if ([E_Entry.AddSkillStat, E_Entry.Unused115, E_Entry.Unused116, E_Entry.AddHeroStat, E_Entry.AddStatPerKill].includes(type))
      return change(p2);
    if (
      [E_Entry.GrowSkillStat, E_Entry.AddStatPerBounce, E_Entry.AddHeroPercent, E_Entry.GrowOnTouch, E_Entry.DamageAtLowHp].includes(type)
    )
      return rateChange(p2);
    if ([E_Entry.SetHeroStat, E_Entry.AddBuffStat2].includes(type)) return signWord(p2) + Math.abs(p3);
    if ([E_Entry.SetHeroPercent, E_Entry.AddStatVsBuffed].includes(type)) return rateChange(p3);
    return undefined;
  },

  getAttrTypeStr: (id: number): string => `词条${id}`,
  getCoreSkillName: (id: number): string => nameIn('CoreSkill', id),
  getCoreSkillName1000: (id: number): string => nameIn('CoreSkill', skillOf(id)),
  getCoreBulletName: (id: number): string => nameIn('CoreBullet', id),
  getBuffName: (id: number): string => nameIn('Buff', id),
};

function fill(type: number, target: Values = [], value1: Values = [], value2: Values = [], value3: Values = []): string {
  const info = Cfg.get('EntryInfo', type);
  if (!info) return '';
  const write = entryTexts.getParamStr;
  return info.Desc.replaceAll('{T}', () => write(info.TType, target))
    .replaceAll('{V1}', () => write(info.V1Type, value1))
    .replaceAll('{V2}', () => write(info.V2Type, value2))
    .replaceAll('{V3}', () => write(info.V3Type, value3));
}
