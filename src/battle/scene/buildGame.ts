import { Canvas, GameNode, type NodeClip, registerScene } from '../../engine';
import { grow, type Part } from '../prefabs/grow';
import { loadPictures } from '../prefabs/pictures';
import { Game } from './Game';
import { GroundTile } from './GroundTile';
import { LowHpMask } from './LowHpMask';
import { Mist } from './Mist';
import { SkyColor } from './SkyColor';
import { Wall } from './Wall';

/** Wider than any window. */
const WIDE = 4000;
const HALF_FIELD = 375;
const TILE = 1000;

const breathe: NodeClip = { seconds: 1.2, loop: true, moves: { '': { opacity: '0:120 0.6:255 1.2:120' } } };

const layer = (name: string): Part<Game> => ({ name });

/** An edge of the screen, from which shots bounce off. */
const border = (tag: number, width: number, height: number, rest: Part<Game>): Part<Game> => ({
  name: `border${tag}`,
  group: 'border',
  boxes: [{ width, height, tag }],
  ...rest,
});

/** Removes what leaves the field. */
const wall = (tag: number, rest: Part<Game>): Part<Game> => ({
  name: `wall${tag}`,
  group: 'edge',
  boxes: [{ width: WIDE, height: 600, tag }],
  has: [Wall],
  ...rest,
});

const field: Part<Game> = {
  name: 'battlefield',
  scale: 0.8,
  bind: { battlefield: GameNode },
  // From back to front.
  children: [
    // Fills the sides of windows that are wider than the ground.
    { name: 'sides', picture: '', size: [2 * WIDE, 2 * WIDE], has: [SkyColor] },
    {
      name: 'node-bg',
      children: [-2, -1, 0, 1, 2].map((k) => ({ name: `bg${k}`, at: [0, 216 + TILE * k], has: [GroundTile] })),
    },
    layer('node-map-warn'),
    layer('node-bullet-area'),
    layer('node-map'),
    layer('node-snake'),
    layer('node-map-skill'),
    { name: 'mist', anchor: [0.5, 1], size: [750, 450], has: [SkyColor, Mist] },
    { name: 'node-pet', at: [0, -214] },
    { name: 'hero-pos', at: [0, -214] },
    layer('node-bullet'),
    layer('node-bullet-follow'),
    layer('node-bullet-follow-high'),
    layer('node-bullet-follow-high2'),
    layer('node-boss-skill-follow'),
    layer('node-effect'),
    layer('node-hit'),
    layer('node-hammer'),
    layer('node-harm'),
    layer('node-hero-harm'),
  ],
};

const canvas: Part<Game> = {
  name: 'Canvas',
  has: [Canvas],
  children: [
    field,
    border(1, WIDE, 100, { pin: ['top', -50] }),
    border(2, WIDE, 100, { pin: ['bottom', -50] }),
    border(3, 100, WIDE, { at: [-HALF_FIELD - 50, 0] }),
    border(4, 100, WIDE, { at: [HALF_FIELD + 50, 0] }),
    wall(1, { at: [0, 1040] }),
    wall(2, { at: [0, -1030] }),
    {
      name: 'low_hp_warning',
      hidden: true,
      bind: { low_hp_warning: GameNode },
      children: [{ name: 'mask', has: [LowHpMask], clips: { breathe }, playing: true }],
    },
    { name: 'node-touch', size: [WIDE, WIDE] },
  ],
};

registerScene(
  'game',
  () => {
    const scene = new GameNode();
    scene.addChild(grow(canvas, new Game()));
    return scene;
  },
  loadPictures,
);
