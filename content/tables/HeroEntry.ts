import { E_BaseAttributeType as Attribute } from '../enums';
import { gainText } from './attributes';
import { attributes, int, server, table, text } from './columns';
import { entriesOf, HeroBase } from './HeroBase';

enum Target {
  Hero = 1,
  AllHeroes,
}

/**
 * Bonuses that a hero brings at certain levels, by quality. Some help all heroes even while this one is not in use, so
 * a second hero is worth raising.
 */
const entries = (quality: number) => [
  { level: 10, target: Target.Hero, attribute: Attribute.Atk, value: 10 * quality },
  { level: 20, target: Target.Hero, attribute: Attribute.HPCF, value: 100 * (quality + 2) },
  { level: 30, target: Target.AllHeroes, attribute: Attribute.AtkCF, value: 100 * (quality - 1) },
  { level: 45, target: Target.Hero, attribute: Attribute.CritRate, value: 100 * quality },
  { level: 60, target: Target.AllHeroes, attribute: Attribute.HPCF, value: 100 * (quality + 1) },
];

/**
 * One row for each attribute entry that heroes open by level.
 */
export const HeroEntry = table(
  'HeroEntry',
  {
    Id: int,
    Desc: text,
    /** Hero level. */
    UnlockLevel: int,
    /** 1 this hero, 2 all heroes. */
    Target: int,
    /** Pairs [attribute id, value], sent as SkillEntry. */
    ExtraAttr: server(attributes),
  },
  HeroBase.rows.flatMap(({ Id, Quality = 1 }) =>
    entries(Quality).map(({ level, target, attribute, value }, index) => ({
      Id: entriesOf(Id)[index] as number,
      Desc: `${target === Target.AllHeroes ? '全体英雄' : ''}${gainText(attribute, value)}`,
      UnlockLevel: level,
      Target: target,
      ExtraAttr: [[attribute, value]],
    })),
  ),
);
