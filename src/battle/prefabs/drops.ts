import { GameNode, Label, MotionTrail, ParticleSystem, Sprite } from '../../engine';
import { PropDrop } from '../prop/PropDrop';
import { PropGroup } from '../prop/PropGroup';
import { PropToggle } from '../prop/PropToggle';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { type Part, picturePrefab, prefab } from './grow';

type Drop = Part<PropDrop>;

const BAND = 200;
const PILLAR = 40;
const toggle = () => ({ propToggle: 'prefab/prop/prop-toggle' });

class Sparkles extends ParticleSystem {
  override onEnable(): void {
    this.play('door');
  }
}

const icon: Drop = { name: 'img', loader: 'raw', bind: { imgNode: GameNode } };
const mask: Drop = { name: 'img-mask', has: [MotionTrail], bind: { imgMask: GameNode } };
const glow: Drop = { name: 'efx', has: [CSpine], bind: { efx: CSpine } };
const sparkles: Drop = { name: 'particlesystem', has: [Sparkles], bind: { particleSystem: GameNode } };
const label = (y: number, fontSize = 34): Drop => ({ name: 'label', at: [0, y], text: fontSize, bind: { label: Label } });
const pips = (y: number): Drop => ({ name: 'content', at: [0, y], row: 6, bind: { content: GameNode } });

/** The pillar needs a collider of its own; otherwise it stops the hero for one frame only. */
const pillar = (name: string, x: number): Drop => ({
  name,
  at: [x, 0],
  size: [PILLAR, BAND],
  group: 'wall',
  boxes: [{ width: PILLAR, height: BAND, tag: 1 }],
  loader: 'custom',
});

const drop = (tag: number, width: number, height: number, children: readonly Drop[]): Drop => ({
  group: 'prop',
  boxes: [{ width, height, tag }],
  children,
});

const drops: Record<string, Drop> = {
  'effect/exp': { group: 'prop', children: [mask, icon] },
  'prop/prop-blood': drop(3, 70, 70, [icon]),
  'prop/prop-coin': drop(4, 60, 60, [icon]),
  'prop/prop-exp-drop': drop(13, 80, 80, [icon]),
  'prop/prop-skill-drop': drop(19, 100, 100, [glow, icon, label(-74), pips(-108)]),
  'prop/prop-skill-door-drop': drop(19, 120, BAND, [
    { name: 'img-bg', size: [120, BAND], loader: 'custom', bind: { imgBg: CLoader } },
    sparkles,
    glow,
    { ...pillar('wall1', -60), bind: { walls: [CLoader] } },
    { ...pillar('wall2', 60), bind: { walls: [CLoader] } },
    { ...icon, at: [0, 78], scale: 0.9 },
    // Room for two lines of text, because the door is narrow.
    { name: 'label', at: [0, -8], size: [120, 80], text: { fontSize: 30, autoSize: 'shrink' }, bind: { label: Label } },
    pips(-64),
  ]),
  'prop/prop-buff-drop': drop(0, 90, 90, [icon, label(-66)]),
  'prop/prop-sprint-drop': drop(22, 90, 90, [sparkles, icon]),
  'prop/prop-crazy-drop': drop(23, 90, 90, [sparkles, icon]),
  'prop/prop-bagua-drop': drop(26, 90, 90, [icon]),
  'prop/prop-wall': {
    group: 'wall',
    boxes: [{ width: PILLAR, height: BAND, tag: 1 }],
    children: [{ name: 'pillar', picture: 'door_pillar', size: [58, BAND + 50] }, label(0)],
  },
  'prop/prop-prick': drop(5, 90, 60, [icon]),
  'prop/prop-sprick': drop(5, 60, 40, [icon]),
};
for (const [path, part] of Object.entries(drops)) prefab(`prefab/${path}`, PropDrop, part, toggle);

prefab('prefab/prop/prop-toggle', PropToggle, {
  size: [24, 24],
  children: [
    { name: 'bg', picture: 'skill_unlock_off', bind: { bg: Sprite } },
    { name: 'check', picture: 'skill_unlock_on', bind: { check: Sprite } },
  ],
});

// ---- gates: one door as wide as the field, or two lanes ----

const LANE = 340;
/** Height and centre of the gate's picture, which is higher than the collider, and scale of the signs on it. */
const HIGH = 240;
const MIDDLE = 10;
const LARGE = 1.25;
/** Width of a door's collider. A hero in front of a post touches neither door. */
const TOUCHED = LANE - 130;
type Gate = Part<PropGroup>;

const frame = (name: string, x: number, width: number): Gate => ({
  name,
  at: [x, MIDDLE],
  size: [width, HIGH],
  picture: 'door_small_yellow',
});
const holder = (name: string, x: number): Gate => ({ name, at: [x, MIDDLE], scale: LARGE });
const bar = (name: string, x: number): Gate => ({
  name,
  at: [x, -BAND / 2 - 12],
  picture: 'fill_level',
  size: [200, 14],
  fill: 'horizontal',
  hidden: true,
  bind: { pros: [Sprite] },
});
const post = (name: string, x: number): Gate => ({
  name,
  at: [x, 0],
  group: 'wall',
  boxes: [{ width: PILLAR, height: BAND, tag: 1 }],
  bind: { walls: [GameNode] },
  children: [{ name: 'pillar', at: [0, MIDDLE], picture: 'door_pillar', size: [58, HIGH + 10], bind: { Pillars: [Sprite] } }],
});
const faces = () => ({ propSkillDoor: 'prefab/prop/prop-skill', propDoor: 'prefab/prop/prop-door', ...toggle() });

prefab(
  'prefab/prop/propGroup1',
  PropGroup,
  {
    group: 'prop',
    boxes: [{ width: 2 * LANE, height: BAND }],
    children: [
      { ...frame('img2', 0, 2 * LANE), bind: { img2: Sprite } },
      holder('node-prop1', 0),
      holder('node-prop2', 0),
      bar('pro1', 0),
      post('wall1', -LANE),
      post('wall3', LANE),
    ],
  },
  () => ({ groupType: 1 as const, ...faces() }),
);
prefab(
  'prefab/prop/propGroup2',
  PropGroup,
  {
    group: 'prop',
    boxes: [
      { width: TOUCHED, height: BAND, x: -LANE / 2 },
      { width: TOUCHED, height: BAND, x: LANE / 2 },
    ],
    children: [
      { ...frame('img1', -LANE / 2, LANE), bind: { img1: Sprite } },
      { ...frame('img2', LANE / 2, LANE), bind: { img2: Sprite } },
      holder('node-prop1', -LANE / 2),
      holder('node-prop2', LANE / 2),
      bar('pro1', -LANE / 2),
      bar('pro2', LANE / 2),
      post('wall1', -LANE),
      post('wall2', 0),
      post('wall3', LANE),
    ],
  },
  () => ({ groupType: 2 as const, ...faces() }),
);

const face: readonly Part[] = [
  { name: 'img-iconBg', at: [0, 82], has: [Sprite] },
  { name: 'img', at: [0, 82], loader: 'raw' },
  { name: 'label', at: [0, -14], size: [218, 46], text: { fontSize: 34, autoSize: 'shrink', single: true } },
  { name: 'layout', at: [0, -58], row: 6 },
];
picturePrefab('prefab/prop/prop-skill', { children: face });
picturePrefab('prefab/prop/prop-door', {
  children: [{ name: 'particlesystem', has: [Sparkles] }, { name: 'spine', at: [0, 30], scale: 0.3, has: [CSpine] }, ...face],
});

picturePrefab('prefab/prop/prop-chest', {
  children: [
    {
      name: 'chest',
      size: [120, 120],
      clips: {
        open: {
          seconds: 0.7,
          moves: {
            closed: { angle: '0:0 0.1:-8 0.2:8 0.3:-8 0.4:0', opacity: '0:255 0.4:255:linear 0.41:0' },
            open: { opacity: '0:0 0.4:0:linear 0.41:255', scaleY: '0:1 0.41:0.8:backOut 0.7:1' },
          },
        },
      },
      children: [
        { name: 'closed', picture: 'chest' },
        { name: 'open', picture: 'chest_open', opacity: 0 },
      ],
    },
  ],
});
