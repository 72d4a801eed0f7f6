import { type Change, change } from './cards/changes';
import { int, picture, table, text } from './columns';
import { agrees } from './descriptions';
import { must } from './rules';

interface Ultimate {
  Id: number;
  Name: string;
  Icon: string;
  Desc: string;
  change: Change;
}

const ultimates: Ultimate[] = [
  {
    Id: 9301,
    Name: '风铃祝福',
    Icon: 'wind_feathers',
    Desc: '主线、无尽和打龙开战时，多选1张技能卡。',
    change: change('AddStartOffers', [], 1),
  },
  { Id: 9302, Name: '铁壶护体', Icon: 'shield_magic', Desc: '开战后，抵挡前3次伤害。', change: change('AddShield', [], 3) },
  { Id: 9500, Name: '南瓜之怒', Icon: 'gain_hunt', Desc: '对首领的伤害提高15%。', change: change('DamageVsTypes', 3, 7, 1500) },
  { Id: 9600, Name: '不灭灯芯', Icon: 'fire_wick', Desc: '技能有5%几率再释放一次。', change: change('CastTwice', [], 500) },
];

export const ultimateChanges = ultimates.map(({ Id, change }) => ({ Id, ...change }));

/**
 * One row for each hero ultimate.
 *
 * - the ultimate of an owned hero works in every battle, also with other heroes, unless the player switches it off. Its effect is the
 *   `SkillEntry` row of the same id
 */
export const HeroCore = table(
  'HeroCore',
  {
    Id: int,
    Name: text,
    /** Picture name. */
    Icon: picture('skill/icon/', true),
    Desc: text,
  },
  ultimates.map(({ change, ...ultimate }) => ultimate),
);

must(HeroCore, 'Desc', 'the numbers that its entries have', ({ Id, Desc }) => agrees(Desc, [Id]));
