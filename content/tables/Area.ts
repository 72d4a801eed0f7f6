import { E_AreaMode } from '../battleCodes';
import { E_MonsterType } from '../enums';
import { code, int, intRows, pair, pairs, type RowOf, ref, refs, table } from './columns';
import { monsterAttack, monsterLife, onTheWay } from './growth';
import { enderOf, lettersOf, linesOf, nativeOf } from './lines';
import { find, must } from './rules';

const columns = {
  Id: int,
  /** Stage row id (Stage.Id, not the stage number). */
  Stage: ref('Stage'),
  /** Line number, from 1. */
  Area: int,
  /** Prop rows placed on the line. */
  PropId: refs('Prop'),
  /** One count range for each PropId, [min, max] or [n]. */
  PropNum: intRows,
  /** EventPool row; 0 = no doors. */
  EventPool: ref('EventPool'),
  /** MonsterGroup rows, one is drawn; 0 = none. */
  MonsterGroupId: refs('MonsterGroup'),
  /** Pairs [Monster row, number] added to the pool and spread over the line. */
  MinorConfig: pairs('Monster'),
  /** MonsterPool row; 0 = none. */
  MinorPoolConfig: ref('MonsterPool'),
  /** Number of single monsters spread over the line. */
  MinorNumConfig: int,
  /** Attack factor of the line, 1/10000; 0 = 10000. */
  AreaMinorAtkCF: int,
  /** Life factor of the line, 1/10000; 0 = 10000. */
  AreaMinorHpCF: int,
  Mode: code(E_AreaMode),
  /** [Monster row, attack factor, life factor]; empty = no boss; sent as BossConf. */
  BossConfig: pair('Monster'),
  /** MonsterSkill rows of the boss's drops. */
  DeadDrop: refs('MonsterSkill'),
};

/** Lines of the first two stages, one letter each. `lines.ts` explains the letters. */
const beginners = ['vGvaybIlaGbhz.GlqzHaGb*.Z', 'vwGwcybIbcqGbzbaHcb.abEbcGdbeJbqGcb*.Z'];

/** The lines of stages 3 to 12 of a region. */
const courses = [
  'abGbchbIecbqGdebHcsE.bcKebdGfcbJdcbhGbdq*.Z',
  'abGbchcIeobpGdebH*.Y..bcGdfehJcxbKfcdsE.bcGdeqbd*.Z',
  'baGcbeiIbdpcGfbeHcsE.beGdjcbLrcfdbJkeb*.Y..bcHdeqfd*.Z',
  'bbGcehcHbducGfepI*.Y..ebGcgdiJcbMexdfsF.bcIgeqdk*.Z',
  'cbGebidIcbpfGdetHcsE.cgGdbjeLcfdbkJecd*.Y..bgHdeqfkd*.Z',
  'bcGdehcHgbcrGfedI*.Y..cgGdbipJefcKxgdsF.beIdfqgkc*.Z',
  'cbGedigIcopdGfebHdsF.cgGdejuLcfgbkJedc*.Y..cgHdfqgkd*.Z',
  'ccGdehgHdbfrGgekI*.Y..dgGceipJfdgMxedsF.cgIdfqgkde*.Z',
  'dcGgeidIfcpgGdekHgsF.dgGfejtKcgdfkJegd*.Y..dgHfkqgdke*.Z',
  'dcGgekdHfjgdGfegI*.Y..dgIfekpJgdLfxgesF.dgKfkqHgdke*.Z',
];

/** Lines of elites and bosses. Their strength does not depend on their place in the stage. */
const fights = 'EFYZ';

/** Hp factors of the last bosses by region. A usual player should fight them for about half a minute. */
const endLife = [1.5, 1.1, 1.25, 1.3, 1.4];

/** Attack factors of the first stages, in which players learn to dodge. */
const gentle = [0.65, 0.55, 0.55, 0.85, 0.9];

/** The lines of a region's stages. */
function areas(region: number): RowOf<typeof columns>[] {
  // The first three stages are short. The later regions have the courses of stages 4 to 6 there, too.
  const all = region === 1 ? [...beginners, ...courses] : [...courses.slice(1, 4), ...courses.slice(1)];
  return all.flatMap((course, index) => {
    const stage = 12 * (region - 1) + index + 1;
    const known = linesOf(region, enderOf(stage), nativeOf(stage));
    return lettersOf(course).map((kind, line) => {
      const { life, attack } = fights.includes(kind)
        ? { life: (kind === 'Z' && endLife[region - 1]) || 1, attack: 1 }
        : onTheWay(stage, line / (course.length - 1));
      return {
        Id: 100 * stage + line + 1,
        Stage: stage,
        Area: line + 1,
        AreaMinorHpCF: Math.round(life * monsterLife(stage)),
        AreaMinorAtkCF: Math.round((gentle[stage - 1] ?? 1) * attack * monsterAttack(stage)),
        ...known[kind],
      };
    });
  });
}

const lookOf = (monster?: number) => find('Monster', monster)?.Avatar;
const typeOf = (monster: number) => find('Pokedex', lookOf(monster))?.Type;

/**
 * One row for each area line of a stage; the server sends them, the client reads them in its local-data mode.
 *
 * - stage 1 must be winnable by a beginner: no pause button before the first win
 */
export const Area = table('Area', columns, [1, 2, 3, 4, 5].flatMap(areas));

// Only the death of the last boss creates the gate at the end.
must(Area, 'BossConfig', 'a boss on the last line of a stage', (line) => line.BossConfig.length === 3 || find('Area', line.Id + 1));
must(Area, 'BossConfig', 'a monster whose look is a boss', ({ BossConfig: [boss] }) => !boss || typeOf(boss) === E_MonsterType.Boss);
must(Area, 'PropNum', 'a range for each PropId', (line) => line.PropNum.length === line.PropId.length);
// With MinorConfig the pool's weights would be read as counts.
must(Area, 'MinorPoolConfig', 'none beside MinorConfig', (line) => !line.MinorPoolConfig || !line.MinorConfig.length);
// The codex only takes in monsters of the stage's list.
must(Area, 'MinorConfig', 'monsters with a look that MonsterGroupPool of the stage contains', ({ Stage, MinorConfig }) => {
  const looks = find('Stage', Stage)?.MonsterGroupPool.map(lookOf);
  return MinorConfig.every(([monster]) => looks?.includes(lookOf(monster)));
});
