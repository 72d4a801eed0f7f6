import { int, ints, table, text, texts } from './columns';

/**
 * One row for each formation of monsters and props.
 *
 * - an empty GroupMonsterList counts as "1" at every position
 * - both lists have the same length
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
    {
      Id: 1,
      Name: '左边有路',
      GroupList: [2, 3, 4, 5, 6, 20, 21, 22, 23, 24],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2'],
    },
    {
      Id: 2,
      Name: '右边有路',
      GroupList: [1, 2, 3, 4, 5, 19, 20, 21, 22, 23],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2'],
    },
    {
      Id: 3,
      Name: '中间有路',
      GroupList: [1, 2, 5, 6, 13, 14, 17, 18, 25, 26, 29, 30],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'G-2', 'G-2', 'G-2', 'G-1', 'G-1', 'G-1', 'G-1'],
    },
    {
      Id: 4,
      Name: '两边有路',
      GroupList: [2, 3, 4, 5, 15, 16, 20, 21, 22, 23, 27, 28],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'G-2', 'G-1', 'G-3', 'G-3', 'G-1', 'G-2', 'G-2'],
    },
    { Id: 5, Name: '斜线', GroupList: [1, 8, 15, 22, 29, 36], GroupMonsterList: ['G-2', 'G-1', 'G-2', 'G-1', 'G-2', 'G-1'] },
    {
      Id: 6,
      Name: '围住血瓶',
      GroupList: [2, 3, 4, 5, 8, 11, 14, 15, 17, 20, 23, 26, 27, 28, 29],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'G-2', 'G-2', 'P-202', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2'],
    },
    {
      Id: 7,
      Name: '围住经验瓶',
      GroupList: [2, 3, 4, 5, 14, 15, 17, 26, 27, 28, 29],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-3', 'P-301', 'G-3', 'G-3', 'G-3', 'G-3', 'G-3'],
    },
    {
      Id: 8,
      Name: '金币小路',
      GroupList: [1, 3, 4, 6, 7, 8, 11, 12, 13, 15, 16, 18, 19, 20, 23, 24],
      GroupMonsterList: [
        'G-1',
        'P-501',
        'P-501',
        'G-1',
        'G-1',
        'P-501',
        'P-501',
        'G-1',
        'G-1',
        'P-501',
        'P-501',
        'G-1',
        'G-1',
        'P-501',
        'P-501',
        'G-1',
      ],
    },
    {
      Id: 9,
      Name: '方阵',
      GroupList: [1, 2, 3, 4, 5, 6, 13, 14, 15, 16, 17, 18, 25, 26, 27, 28, 29, 30],
      GroupMonsterList: [
        'G-1',
        'G-2',
        'G-2',
        'G-2',
        'G-2',
        'G-1',
        'G-1',
        'G-3',
        'G-3',
        'G-3',
        'G-3',
        'G-1',
        'G-1',
        'G-2',
        'G-2',
        'G-2',
        'G-2',
        'G-1',
      ],
    },
    {
      Id: 10,
      Name: '会招的来了',
      GroupList: [2, 3, 4, 5, 7, 12, 21, 22, 25, 30],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-6', 'G-6', 'G-5', 'G-5', 'G-4', 'G-4'],
    },
    {
      Id: 11,
      Name: '箭头',
      GroupList: [1, 6, 7, 12, 20, 23, 33, 34],
      GroupMonsterList: ['G-2', 'G-2', 'G-3', 'G-3', 'G-1', 'G-1', 'G-2', 'G-2'],
    },
    {
      Id: 12,
      Name: '精英和护卫',
      GroupList: [1, 6, 14, 17, 27, 28, 29],
      GroupMonsterList: ['G-1', 'G-1', 'G-1', 'G-1', 'G-2', 'J-2', 'G-2'],
    },
    {
      Id: 13,
      Name: '技能在里面',
      GroupList: [2, 5, 13, 15, 18, 26, 27, 28, 29],
      GroupMonsterList: ['G-1', 'G-1', 'G-2', 'P-601', 'G-2', 'G-2', 'G-2', 'G-2', 'G-2'],
    },
  ],
);
