import { BoxCollider, GameNode } from '../../engine';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { Boss } from '../role/monster/Boss';
import { Rival } from '../role/monster/Rival';
import { Slime } from '../role/monster/Slime';
import { Snake } from '../role/snake/Snake';
import { type Part, picturePrefab, prefab } from './grow';

interface Build {
  width: number;
  height: number;
  /** Size of the collider. */
  box: readonly [width: number, height: number];
  /** Scale of the clip or skeleton. */
  figure: number;
  reach: string;
  skeleton?: boolean;
  /** Picture on the ground below the monster. */
  mark?: Part<Slime>;
}

/** Prefab of a monster. Its feet are on the lower edge of the node. */
function monster({ width, height, box, figure, reach, skeleton, mark }: Build): [Part<Slime>, () => Partial<Slime>] {
  const feet = -height / 2;
  return [
    {
      size: [width, height],
      group: 'slime',
      boxes: [{ width: box[0], height: box[1] }],
      bind: { boxCollider: BoxCollider, parentNode: GameNode },
      children: [
        ...(mark ? [{ ...mark, at: [0, feet] } as const] : []),
        {
          name: 'scale',
          children: [
            { name: 'clip', scale: figure, children: [{ name: 'c-loader', loader: 'raw', bind: { cLoader: CLoader } }] },
            { name: 'figure', at: [0, feet], scale: figure, children: [{ name: 'sp' }] },
          ],
        },
        // Monsters with a skeleton have the hp bar above their heads, others below their feet.
        { name: 'hp-pos', at: [0, skeleton ? height / 2 + 60 : feet - 14], bind: { HpPos: GameNode } },
        { name: 'hit-pos', bind: { hitPos: GameNode } },
        { name: 'atk-pos', at: [0, feet], bind: { atkPos: GameNode } },
        { name: 'atk-pos2', bind: { atkPos2: GameNode } },
      ],
    },
    () => ({ hpBar: 'prefab/ui/hpBar', monAtk: reach }),
  ];
}

prefab('prefab/mons/minor', Slime, ...monster({ width: 110, height: 100, box: [92, 84], figure: 1, reach: 'prefab/mons/monAtk1' }));
prefab(
  'prefab/mons/elite',
  Slime,
  ...monster({
    width: 210,
    height: 210,
    box: [190, 180],
    figure: 1.36,
    reach: 'prefab/mons/monAtk2',
    skeleton: true,
    mark: { name: 'ring', picture: 'elite_ring', scale: 1.1 },
  }),
);
// A boss consists of three copies side by side, one node width apart. The outer ones take hits, the middle one is visible.
const [boss, members] = monster({ width: 120, height: 380, box: [238, 300], figure: 1.45, reach: 'prefab/mons/monAtk3', skeleton: true });
prefab<Slime>('prefab/mons/boss', Boss, boss, members);

// The arena opponent. Its three copies are narrower than those of a boss.
const [rival, rivalMembers] = monster({
  width: 64,
  height: 190,
  box: [118, 180],
  figure: 0.86,
  reach: 'prefab/mons/monAtk3',
  skeleton: true,
});
const around: Part<Slime>[] = [
  { name: 'weapon', at: [128, 30], scale: 0.6, has: [CSpine] },
  { name: 'pet', at: [-128, -80], scale: 0.42, has: [CSpine] },
  { name: 'lab-name', at: [0, -122], text: 32 },
  { name: 'hat', at: [0, 110], children: [{ name: 'lab-skill', opacity: 0, text: 44 }] },
];
prefab<Slime>('prefab/mons/rival', Rival, { ...rival, children: [...(rival.children ?? []), ...around] }, rivalMembers);

// Area of a blow, as high as the body.
for (const [number, reach] of [70, 190, 300].entries()) picturePrefab(`prefab/mons/monAtk${number + 1}`, { size: [110, reach] });

// A part of the dragon: a head or a piece of the body.
prefab('prefab/mons/snake', Snake, {
  size: [90, 90],
  group: 'snake',
  boxes: [{ width: 84, height: 84 }],
  bind: { boxCollider: BoxCollider, parentNode: GameNode },
  children: [
    {
      name: 'scale',
      children: [
        {
          name: 'figure',
          children: [
            { name: 'img-body', scale: 1.2, loader: 'raw', bind: { cLoader: CLoader } },
            { name: 'spine-head', scale: 1.3, has: [CSpine], bind: { skeleton: CSpine } },
          ],
        },
      ],
    },
    { name: 'hit-pos', bind: { hitPos: GameNode } },
  ],
});
/** The cloud from which the dragon comes. */
picturePrefab('prefab/mons/snakeCloud', {
  depth: 3,
  picture: 'cloud',
  clips: { drift: { seconds: 4, loop: true, moves: { '': { scaleX: '0:1 2:1.07 4:1', scaleY: '0:1.06 2:1 4:1.06' } } } },
  playing: true,
});
/** Marks the hero before the dragon bites. */
picturePrefab('prefab/mons/snakeMark', {
  picture: 'warn_ring',
  hidden: true,
  clips: {
    beat: { seconds: 0.6, loop: true, moves: { '': { scaleX: '0:1.3 0.6:0.9', scaleY: '0:1.3 0.6:0.9', opacity: '0:90 0.6:255' } } },
  },
  playing: true,
});
picturePrefab('prefab/mons/snakeHpLab', { depth: 2, children: [{ name: 'hp', at: [0, -4], text: 34 }] });
picturePrefab('prefab/mons/snakeGift', { depth: 1, children: [{ name: 'chest', at: [0, 34], scale: 0.8, loader: 'raw' }] });
