import { E_BaseAttributeType } from '../enums';
import { gainText, isPoints } from './attributes';
import { CoreBase } from './CoreBase';
import { decks } from './cards';
import { add, type Change, cast, change, grow, raise, raiseShare, teach } from './cards/changes';
import { int, ref, refs, server, table, text } from './columns';
import { agrees } from './descriptions';
import { fixed, must } from './rules';

interface Gem {
  id: number;
  /** A slot can hold only one gem of each group. */
  group: number;
  /** Equipment slot and lowest quality of gems that can have this effect. */
  part: number;
  quality: number;
  text: string;
  change: Change;
  also?: Change;
  /** The core that the effect strengthens. */
  core?: number;
}

/** By gem quality: attack, and the factor for all other values. */
const attacks = [20, 50, 90, 150, 260, 420, 700];
const strengths = [1, 1.3, 1.8, 2.5, 3.3, 4.2, 5.5];

/** An attribute or the damage of a core, and its value at quality 1 (0 for attack). */
type Effect = [what: keyof typeof E_BaseAttributeType | number, value: number];

/** Basic effects of each slot: five, because it has five sockets and can hold only one gem of each group. */
const effects: [Effect, Effect, Effect, Effect, Effect][] = [
  [
    ['Atk', 0],
    ['DmgCF', 200],
    ['MinorDmgCF', 400],
    ['EliteDmgCF', 400],
    ['BossDmgCF', 400],
  ],
  [
    ['HPCF', 400],
    ['DefenseCF', 150],
    ['PhyAtk', 0],
    ['FireAtk', 0],
    ['IceAtk', 0],
  ],
  [
    ['CritRate', 150],
    ['CritDmgCF', 600],
    ['ImpactDmgCF', 600],
    ['ImpactCritRate', 200],
    ['ImpactCritDmgCF', 800],
  ],
  [
    ['PhyDmgCF', 400],
    ['DarkDmgCF', 400],
    [50001, 800],
    [40001, 800],
    [30001, 800],
  ],
  [
    ['FireDmgCF', 400],
    ['IceDmgCF', 400],
    [20001, 800],
    [70001, 800],
    [80001, 800],
  ],
  [
    ['LightDmgCF', 400],
    ['WindDmgCF', 400],
    ['LightingAtk', 0],
    ['WindAtk', 0],
    ['DarkAtk', 0],
  ],
];

function effectOf(what: keyof typeof E_BaseAttributeType | number, value: number): Pick<Gem, 'text' | 'change' | 'core'> {
  if (typeof what === 'string') {
    const text = gainText(E_BaseAttributeType[what], value);
    return { text, change: isPoints(E_BaseAttributeType[what]) ? raise(what, value) : raiseShare(what, value) };
  }
  const { SkillName } = CoreBase.rows.find((core) => core.Id === what) ?? {};
  const { skill = 0, damage = [skill] } = decks.find(({ core }) => core === what) ?? {};
  return { text: `${SkillName}伤害+${value / 100}%`, change: grow(damage, 'DmgCF', value), core: what };
}

/** The first two effects have short ids at quality 1, and those of the first slot at quality 4 as well. */
function gemId(part: number, place: number, quality: number): number {
  if (place <= 2 && quality === 1) return 1000 + 2 * (part - 1) + place;
  if (place <= 2 && quality === 4 && part === 1) return 3000 + place;
  return 10000 + 1000 * part + 10 * place + quality;
}

const common: Gem[] = effects.flatMap((list, slot) =>
  list.flatMap(([what, share], index) =>
    strengths.map((strength, step) => {
      const part = slot + 1;
      const place = index + 1;
      const quality = step + 1;
      return {
        id: gemId(part, place, quality),
        group: place <= 2 ? 2 * slot + place : 100 + 10 * part + place,
        part,
        quality,
        ...effectOf(what, share ? 10 * Math.round((share * strength) / 10) : (attacks[step] as number)),
      };
    }),
  ),
);

/** Effects on battles. */
const rare: Gem[] = [
  {
    id: 2001,
    group: 21,
    part: 1,
    quality: 4,
    core: 50001,
    text: '火球变大，伤害+20%',
    change: grow([5001011, 5001012], 'DmgCF', 2000),
    also: add(5001011, 'RngCF', 1500),
  },
  {
    id: 2002,
    group: 22,
    part: 1,
    quality: 5,
    core: 10001,
    text: '勇气弹有6%几率放出连锁闪电',
    change: cast(1001011, 'Hit', 3001011, 1, 600, true),
  },
  {
    id: 2003,
    group: 23,
    part: 2,
    quality: 5,
    core: 10001,
    text: '勇气弹有3%几率卷起龙卷风',
    change: cast(1001011, 'Hit', 2002011, 1, 300, true),
  },
  {
    id: 2004,
    group: 24,
    part: 3,
    quality: 5,
    core: 10001,
    text: '勇气弹有5%几率放出暗影弹',
    change: cast(1001011, 'Hit', 7001011, 2, 500, true),
  },
  { id: 2005, group: 25, part: 4, quality: 5, text: '孤注一掷：暴击率固定为35%', change: change('SetHeroStat', [], 3500, 3) },
  { id: 2006, group: 26, part: 5, quality: 5, text: '沉稳：暴击伤害+50%', change: raiseShare('CritDmgCF', 5000) },
  { id: 2007, group: 27, part: 6, quality: 4, text: '战斗中的治疗效果+30%', change: change('ScaleHealing', 1001011, 13000) },
  {
    id: 2008,
    group: 28,
    part: 2,
    quality: 4,
    core: 10001,
    text: '勇气弹击败敌人时，回复4点生命',
    change: change('HealOnSkillKill', 1001011, 4),
  },
  { id: 2009, group: 29, part: 3, quality: 6, core: 10001, text: '开战时自动学会一次勇气弹·伤害', change: teach(1103) },
];

const gemEntry = (id: number): number => 5900000 + id;

const secondEntry = (id: number): number => 10 * gemEntry(id);

export const gemChanges = [...common, ...rare].flatMap(({ id, change, also }) => [
  { Id: gemEntry(id), ...change },
  ...(also ? [{ Id: secondEntry(id), ...also }] : []),
]);

/**
 * One row for each attribute that a gem can carry.
 */
export const RuneEntry = table(
  'RuneEntry',
  {
    Id: int,
    /** A slot takes one gem of a group. */
    Group: int,
    Desc: text,
    /** Cores that it names; 0 = none. */
    CoreBaseId: refs('CoreBase'),
    /** SkillEntry rows. */
    SkillEntryId: refs('SkillEntry'),
    /** 1 = effects are summed over gems. */
    CanAdd: int,
    /** Slot whose gems can roll it. */
    EquipPart: server(int),
    /** Lowest gem quality that can roll it. */
    Quality: server(ref('Quality')),
  },
  [...common.map((gem) => ({ ...gem, adds: 1 })), ...rare.map((gem) => ({ ...gem, adds: 0 }))].map(
    ({ id, group, part, quality, text, core, adds, also }) => ({
      Id: id,
      Group: group,
      Desc: text,
      CoreBaseId: core ? [core] : [],
      SkillEntryId: also ? [gemEntry(id), secondEntry(id)] : [gemEntry(id)],
      CanAdd: adds,
      EquipPart: part,
      Quality: quality,
    }),
  ),
);

fixed(RuneEntry, [3001, 3002], 'they fill the reroll animation');
// The text of 2007 tells what results.
must(RuneEntry, 'Desc', 'the numbers that its entries have', ({ Id, Desc, SkillEntryId }) => Id === 2007 || agrees(Desc, SkillEntryId));
