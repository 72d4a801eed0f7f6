import { BoxCollider, GameNode, Label, Sprite } from '../../engine';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { Bird } from '../role/followers/Bird';
import type { Follower } from '../role/followers/Follower';
import { OtherPet } from '../role/followers/OtherPet';
import { Retinue } from '../role/followers/Retinue';
import { UmbrixCore } from '../role/followers/UmbrixCore';
import { Hero } from '../role/Hero';
import { NodeDlg } from '../role/NodeDlg';
import { Teammales } from '../role/Teammales';
import { type Part, prefab } from './grow';

const GOLD = 0xffcb2b;
const WHITE = 0xffffff;
const SKY = 0x35a7ff;
const WIDTH = 90;
const HEIGHT = 110;
const FEET = -HEIGHT / 2;

/** Child nodes of a hero, from back to front. `side`: side on which the weapon floats. */
const figure = (ring: number, charge: number, side: 1 | -1): Part<Hero> => ({
  size: [WIDTH, HEIGHT],
  children: [
    { name: 'ring', at: [0, FEET], picture: 'energy_ring', scale: [1, 0.42], color: ring, opacity: 150 },
    {
      name: 'energy',
      at: [0, FEET],
      picture: 'energy_ring',
      fill: 'radial',
      scale: [1, 0.42],
      color: charge,
      bind: { EnergyNodeSprite: Sprite },
    },
    { name: 'sur-blade2' },
    { name: 'sp-bg', at: [0, FEET], hidden: true, has: [CSpine], bind: { spBg: CSpine } },
    { name: 'hero-sp', at: [0, FEET], scale: 0.55, has: [CSpine], bind: { heroSp: CSpine } },
    { name: 'umbrix-core-pos', at: [140 * side, 45], bind: { umbrixCorePos: GameNode } },
    { name: 'other-hero-pos', at: [-125, -90], bind: { nodeOtherHero: GameNode } },
    { name: 'hp-pos', at: [0, FEET - 48], scale: 1.35 },
    { name: 'hit-pos' },
    { name: 'bird-pos', at: [-120, 40] },
    { name: 'sword-pos', at: [0, 60] },
    { name: 'laser-pos', at: [0, 60], bind: { laserPos: GameNode } },
    { name: 'sprint-pos' },
    { name: 'lab-skill', at: [0, 230], opacity: 0, text: 40, bind: { labSkill: GameNode } },
  ],
});

const parts = () => ({
  hpBar: 'prefab/ui/hpBar',
  umbrixCore: 'prefab/role/umbrixCore',
  bird: 'prefab/role/bird',
  otherPet: 'prefab/role/otherPet',
});

const body: Part<Hero> = { group: 'hero', boxes: [{ width: WIDTH, height: HEIGHT }], bind: { box: BoxCollider } };
prefab('prefab/role/hero', Hero, { ...figure(WHITE, GOLD, 1), ...body }, parts);
// The teammate has his weapon on the other side, and no collider.
prefab<Hero>('prefab/role/teammales', Teammales, figure(SKY, WHITE, -1), parts);

/** A follower shows a skeleton, or a picture if it has none. */
const follower = (scale: number): Part<Follower> => ({
  scale,
  children: [
    { name: 'spine', has: [CSpine], bind: { spine: CSpine } },
    { name: 'img', loader: 'raw', bind: { img: CLoader } },
  ],
});
prefab<Follower>('prefab/role/umbrixCore', UmbrixCore, follower(0.45));
prefab<Follower>('prefab/role/bird', Bird, follower(0.3));
prefab<Follower>('prefab/role/retinue', Retinue, follower(0.3));
prefab('prefab/role/otherPet', OtherPet, { scale: 0.3, children: [{ name: 'hero-sp', has: [CSpine], bind: { heroSp: CSpine } }] });

prefab('prefab/role/node-dlg', NodeDlg, {
  // Below the hero, because danger comes from above.
  at: [0, -215],
  picture: 'bubble',
  size: [380, 150],
  children: [
    {
      name: 'label',
      at: [0, -15],
      size: [336, 92],
      color: 0x1b2250,
      text: { fontSize: 32, stroke: 0, autoSize: 'shrink' },
      bind: { Label },
    },
  ],
});
