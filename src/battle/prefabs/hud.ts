import { GameNode, Label, type NodeClip, Sprite, type SpriteFrame } from '../../engine';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { NodeUI } from '../ui/NodeUI';
import { WayMark } from '../ui/WayMark';
import { Wheel } from '../ui/Wheel';
import { type Part, prefab } from './grow';
import { pictureOf } from './pictures';

type Sign = Part<NodeUI>;

const LEFT = -321;
const RIGHT = 321;
const SLOT = 88;
const SLOTS_Y = 93;

/** A switch. Its grey picture means off; the code shows the green one over it for on. */
const toggle = (tap: 'btn_auto_battle' | 'btn_auto_up', words: string, y: number, mark: Sign): Sign => ({
  name: tap,
  at: [RIGHT, y],
  picture: 'switch_off',
  tap,
  children: [
    { name: 'on', picture: 'switch_on', ...mark },
    { name: 'words', at: [0, 3], text: { fontSize: 24, letterSpacing: -1 }, words },
  ],
});

/** Moves the hero's portrait like the ribbon in `efx/skill_banner`, 150 to the right of its middle. */
const withBanner: NodeClip = {
  seconds: 1,
  moves: { '': { x: '0:-750:quadOut 0.2:150 0.8:180:quadIn 1:1050', opacity: '0:0 0.1:255 0.9:255 1:0' } },
};

const above: Sign = {
  name: 'above',
  pin: ['notch', 0],
  children: [
    { name: 'btn-pause', at: [LEFT, -44], picture: 'pause', tap: 'onBtnPause', bind: { btnPause: GameNode } },
    { name: 'btn-info', at: [LEFT, -126], picture: 'info', tap: 'btn_battle_info' },
    { name: 'level', at: [29, -40], children: [{ name: 'lv-progress', use: 'prefab/ui/LvBar', bind: { lvProgress: GameNode } }] },
    { name: 'node-level', at: [0, -40], children: [{ name: 'lab-lv-name', text: 40 }] },
    {
      name: 'node-speed',
      bind: { nodeSpeed: GameNode },
      children: [{ name: 'btn-speed', at: [RIGHT, -44], picture: 'speed_1', tap: 'btn_speed2', bind: { btnSpeed: Sprite } }],
    },
    toggle('btn_auto_battle', '自动', -126, { bind: { btnAutoBattleOn: GameNode } }),
    toggle('btn_auto_up', '选卡', -208, { bind: { btnAutoUpOn: GameNode } }),
    {
      name: 'boss',
      at: [23, -110],
      hidden: true,
      opacity: 0,
      children: [
        {
          name: 'bar-boss',
          bar: 'fill',
          children: [
            { name: 'groove', picture: 'bar_boss' },
            { name: 'bar0', picture: 'fill_boss', fill: 'horizontal', color: 0xfff3d6 },
            { name: 'fill', picture: 'fill_boss', fill: 'horizontal', color: 0xf04a3e },
            ...[-110, 0, 110].map(
              (x): Sign => ({ name: 'quarter', at: [x, 0], picture: '', size: [3, 26], color: 0x1b2250, opacity: 150 }),
            ),
            { name: 'skull', at: [-222, 0], picture: 'boss_mark', scale: 1.15 },
            { name: 'lab-boss-hp', text: 22 },
          ],
        },
        { name: 'layout-buff', at: [0, -48], row: 8, bind: { layoutBuff: GameNode } },
      ],
    },
    { name: 'accu-harm-pos', at: [0, -188] },
    { name: 'accu-time-pos', at: [0, -40] },
    { name: 'lab-velocity', at: [LEFT, -200], text: 22, hidden: true, bind: { labVelocity: Label } },
    { name: 'lab-endless-dis', at: [0, -130], text: 30, hidden: true, bind: { labEndlessDis: Label } },
  ],
};

/** The hero's progress: a vertical bar at the left edge. */
const way: Sign = {
  name: 'way',
  pin: ['bottom', 455],
  children: [
    {
      name: 'way-frame',
      at: [-335, 0],
      children: [
        { name: 'groove', picture: 'bar_way' },
        {
          name: 'dis-progress',
          picture: 'fill_way',
          progress: 'vertical',
          children: [{ name: 'hero', picture: 'hero_mark', has: [WayMark] }],
        },
        { name: 'node-progress' },
        { name: 'last', at: [0, 172], picture: 'boss_mark' },
        { name: 'lab-dis', at: [8, -196], text: 24 },
        { name: 'node-point', picture: 'boss_mark', scale: 0.62, hidden: true, bind: { nodePoint: GameNode } },
      ],
    },
    // Outside of `way-frame`, because the time is also shown in battles without a progress bar.
    { name: 'lab-time', at: [-327, -230], text: 22 },
  ],
};

const below: Sign = {
  name: 'below',
  pin: ['bottom', 0],
  children: [
    { name: 'node-my-skill', at: [-342, SLOTS_Y], size: [0, SLOT], anchor: [0, 0.5], row: 20 },
    { name: 'node-my-skill-lv', at: [-342, SLOTS_Y] },
    { name: 'hero-skill', at: [288, 112], use: 'prefab/ui/heroSkillPro', bind: { heroSkillPro: GameNode } },
  ],
};

prefab('prefab/ui/wheel', Wheel, {
  size: [300, 300],
  children: [{ name: 'small-wheel', size: [100, 100], bind: { smallWheel: GameNode } }],
});

prefab(
  'prefab/ui/nodeUI',
  NodeUI,
  {
    children: [
      { name: 'layout-close', size: [4000, 4000], hidden: true, bind: { layoutClose: GameNode } },
      { name: 'node-wheel', use: 'prefab/ui/wheel', bind: { Wheel } },
      above,
      way,
      below,
      {
        name: 'node-guide',
        size: [5000, 5000],
        hidden: true,
        tap: 'btn_closeGuide',
        bind: { nodeGuide: GameNode },
        children: [
          { name: 'shade', picture: '', size: [5000, 5000], color: 0x000000, opacity: 150 },
          { name: 'words', at: [0, -190], text: 40, bind: { labGuide: Label } },
        ],
      },
      {
        name: 'hero-skill-eff',
        // Below the hero, where the banner covers no fight.
        at: [0, -400],
        spine: 'efx/skill_banner',
        hidden: true,
        bind: { heroSkillEff: CSpine },
        children: [
          {
            name: 'hero-skill-icon',
            // Small enough to leave the skill slots free.
            scale: 0.85,
            loader: 'raw',
            clips: { slide: withBanner },
            bind: { heroSkillIcon: CLoader },
          },
        ],
      },
    ],
  },
  () => ({
    buffIcon: 'prefab/ui/buffIcon',
    btnSpeedSp: ['speed_1', 'speed_2', 'speed_3'].map((name) => pictureOf(name) as SpriteFrame),
  }),
);
