import { int, ints, table, text, texts } from './columns';
import { find, must } from './rules';

/** Cells of the drawn formations: 2 = the second small monster of the stage, J2 = an elite of body type 2, P202 = prop 202. */
const cellText = (cell: string): string => (/^\d$/.test(cell) ? `G-${cell}` : cell.replace(/^[JP]/, '$&-'));

/** A formation as the player sees it: the first row is the farthest. */
function formation(id: number, name: string, rows: string[]) {
  const cells = rows
    .toReversed()
    .flatMap((row) => row.split(/ +/))
    .map((cell, index) => ({ cell, position: index + 1 }))
    .filter(({ cell }) => cell !== '.');
  return {
    Id: id,
    Name: name,
    GroupList: cells.map(({ position }) => position),
    GroupMonsterList: cells.map(({ cell }) => cellText(cell)),
  };
}

/**
 * One row for each formation of monsters and props.
 *
 * - an empty GroupMonsterList counts as "1" at every position
 */
export const MonsterGroup = table(
  'MonsterGroup',
  {
    Id: int,
    /** Name in the group editor. */
    Name: text,
    /** Positions, counted from the bottom left, MonLineMax per row. */
    GroupList: ints,
    /** One text per position: a Pokedex id, "G-k" k-th minor of the level, "J-b" elite of body type b, "P-prop id". */
    GroupMonsterList: texts,
  },
  [
    formation(1, '左边有路', [
      '.    2    2    2    2    2',
      '.    .    .    .    .    .',
      '.    .    .    .    .    .',
      '.    1    1    1    1    1',
    ]),
    formation(2, '右边有路', [
      '2    2    2    2    2    .',
      '.    .    .    .    .    .',
      '.    .    .    .    .    .',
      '1    1    1    1    1    .',
    ]),
    formation(3, '中间有路', [
      '1    1    .    .    1    1',
      '.    .    .    .    .    .',
      '2    2    .    .    2    2',
      '.    .    .    .    .    .',
      '1    1    .    .    1    1',
    ]),
    formation(4, '两边有路', [
      '.    .    2    2    .    .',
      '.    1    3    3    1    .',
      '.    .    2    2    .    .',
      '.    .    .    .    .    .',
      '.    1    1    1    1    .',
    ]),
    formation(5, '斜线', [
      '.    .    .    .    .    1',
      '.    .    .    .    2    .',
      '.    .    .    1    .    .',
      '.    .    2    .    .    .',
      '.    1    .    .    .    .',
      '2    .    .    .    .    .',
    ]),
    formation(6, '围住血瓶', [
      '.    2    2    2    2    .',
      '.    2    .    .    2    .',
      '.    2    P202 .    2    .',
      '.    2    .    .    2    .',
      '.    1    1    1    1    .',
    ]),
    formation(7, '围住经验瓶', [
      '.    3    3    3    3    .',
      '.    .    .    .    .    .',
      '.    3    P301 .    3    .',
      '.    .    .    .    .    .',
      '.    1    1    1    1    .',
    ]),
    formation(8, '金币小路', [
      '1    P501 .    .    P501 1',
      '1    .    P501 P501 .    1',
      '1    P501 .    .    P501 1',
      '1    .    P501 P501 .    1',
    ]),
    formation(9, '方阵', [
      '1    2    2    2    2    1',
      '.    .    .    .    .    .',
      '1    3    3    3    3    1',
      '.    .    .    .    .    .',
      '1    2    2    2    2    1',
    ]),
    formation(10, '会招的来了', [
      '4    .    .    .    .    4',
      '.    .    5    5    .    .',
      '.    .    .    .    .    .',
      '6    .    .    .    .    6',
      '.    1    1    1    1    .',
    ]),
    formation(11, '箭头', [
      '.    .    2    2    .    .',
      '.    .    .    .    .    .',
      '.    1    .    .    1    .',
      '.    .    .    .    .    .',
      '3    .    .    .    .    3',
      '2    .    .    .    .    2',
    ]),
    formation(12, '精英和护卫', [
      '.    .    2    J2   2    .',
      '.    .    .    .    .    .',
      '.    1    .    .    1    .',
      '.    .    .    .    .    .',
      '1    .    .    .    .    1',
    ]),
    formation(13, '技能在里面', [
      '.    2    2    2    2    .',
      '.    .    .    .    .    .',
      '2    .    P601 .    .    2',
      '.    .    .    .    .    .',
      '.    1    .    .    1    .',
    ]),
    formation(14, '尖刺左边有路', ['.    .    P101 P101 P101 P101']),
    formation(15, '尖刺右边有路', ['P101 P101 P101 P101 .    .']),
  ],
);

must(MonsterGroup, 'GroupMonsterList', 'props that have a row', (group) =>
  group.GroupMonsterList.every((cell) => !cell.startsWith('P-') || find('Prop', Number(cell.slice(2)))),
);
