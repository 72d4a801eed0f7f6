import { DIGIT_FONT, GameNode, Label, type NodeClip, ProgressBar, Sprite } from '../../engine';
import { CLoader } from '../role/CLoader';
import { AccuHarm } from '../ui/AccuHarm';
import { BuffIcon } from '../ui/BuffIcon';
import { HarmNode } from '../ui/HarmNode';
import { HeroSkillPro } from '../ui/HeroSkillPro';
import { HpBar } from '../ui/HpBar';
import { LvBar } from '../ui/LvBar';
import { MySkillItem } from '../ui/MySkillItem';
import { type Part, picturePrefab, prefab } from './grow';

const GOLD = 0xffcb2b;
const DANGER = 0xf04a3e;

// ---- hp and damage ----

prefab(
  'prefab/ui/hpBar',
  HpBar,
  {
    children: [
      { name: 'groove', picture: 'bar_life' },
      { name: 'bar', at: [-49, 0], anchor: [0, 0.5], picture: '', size: [100, 10], hidden: true, bind: { bar: GameNode } },
      { name: 'progress', picture: 'fill_life', color: DANGER, progress: 'horizontal', bind: { progress: ProgressBar } },
      { name: 'skull', at: [-54, 2], picture: 'boss_mark', scale: 0.5, hidden: true, bind: { skull: GameNode } },
      { name: 'lab-hp', at: [0, 1], text: 22, bind: { labHp: Label } },
      { name: 'harm-pos', at: [0, 32] },
      { name: 'harm-boss-pos', at: [0, -190] },
    ],
  },
  () => ({ harm1: 'prefab/ui/harm1', harm2: 'prefab/ui/harm2', harm3: 'prefab/ui/harm3', harm4: 'prefab/ui/harm4' }),
);

const jump: NodeClip = {
  seconds: 0.6,
  moves: {
    '': {
      scaleX: '0:1.3:quadOut 0.15:1 0.6:1',
      scaleY: '0:1.3:quadOut 0.15:1 0.6:1',
      y: '0:0:quadOut 0.6:60',
      opacity: '0:255 0.45:255 0.6:0',
    },
  },
};
const harm = (fontSize: number, color: number, below: readonly Part<HarmNode>[] = []): Part<HarmNode> => ({
  children: [...below, { name: 'label', color, text: { font: DIGIT_FONT, fontSize }, clips: { jump }, bind: { label: Label } }],
});
prefab('prefab/ui/harm1', HarmNode, harm(35, 0xffffff));
prefab('prefab/ui/harm2', HarmNode, harm(46, DANGER));
prefab('prefab/ui/harm3', HarmNode, harm(40, 0x7be04a));
// The star has the same animation as the number over it.
prefab(
  'prefab/ui/harm4',
  HarmNode,
  harm(52, 0xfff3a0, [{ name: 'burst', picture: 'burst', size: [190, 140], clips: { jump }, playing: true }]),
);

// ---- displays around the field ----

prefab('prefab/ui/LvBar', LvBar, {
  children: [
    { name: 'groove', picture: 'bar_level' },
    { name: 'w-bar', at: [-223, 0], anchor: [0, 0.5], picture: '', size: [0, 24], hidden: true, bind: { whiteBar: GameNode } },
    { name: 'progress', picture: 'fill_level', progress: 'horizontal', bind: { progress: ProgressBar } },
    { name: 'bar', size: [446, 28] },
    { name: 'bar-light', size: [446, 28], bind: { barLight: GameNode } },
    { name: 'bar-max', picture: 'fill_level', color: GOLD, hidden: true, bind: { barMax: GameNode } },
    // Position of the spark at the bar's left end, corrected by half of its own width.
    { name: 'edge', at: [-188, 0], children: [{ name: 'ani-progress', loader: 'raw', bind: { aniProgress: CLoader } }] },
    { name: 'lab-exp', text: 22, bind: { labExp: Label } },
    { name: 'badge', at: [-250, 0], picture: 'level_badge', size: [92, 92], bind: { badge: GameNode } },
    { name: 'lab-lv', at: [-250, 0], text: 26, bind: { labLv: Label } },
    { name: 'harm-pos' },
  ],
});

prefab('prefab/ui/MySkillItem', MySkillItem, {
  size: [88, 88],
  tap: 'btn_click',
  children: [
    { name: 'hide', picture: 'slot_empty', size: [96, 96], bind: { hide: GameNode } },
    {
      name: 'show',
      hidden: true,
      bind: { show: GameNode },
      children: [
        { name: 'icon', size: [94, 94], picture: 'slot', bind: { icon: Sprite } },
        // Rotated, so that the cooldown is filled from the top.
        { name: 'pro0', picture: 'cd-pro0', size: [80, 80], fill: 'vertical', angle: 180, bind: { pro0: Sprite } },
        { name: 'edge', picture: '', size: [78, 3], hidden: true, bind: { edge: GameNode } },
        { name: 'cd-bg1', picture: 'cd-pro-bg', size: [108, 108], hidden: true, bind: { cdProBg1: Sprite } },
        { name: 'pro', picture: 'ui_game_skill_CD_duration', size: [108, 108], fill: 'radial', bind: { pro: Sprite } },
        { name: 'dot', at: [34, -34], picture: 'slot_level', size: [34, 34], bind: { dot: GameNode } },
        { name: 'lab-lv', at: [34, -33], color: 0x1b2250, text: { fontSize: 21, stroke: 0 }, bind: { labLv: Label } },
      ],
    },
  ],
});

const still = { opacity: '0:0 0.2:0' };
prefab('prefab/ui/heroSkillPro', HeroSkillPro, {
  size: [132, 132],
  children: [
    { name: 'gauge', picture: 'gauge', size: [138, 138] },
    { name: 'pro', picture: 'gauge_fill', size: [138, 138], fill: 'radial', bind: { pro: Sprite } },
    { name: 'img', size: [76, 76], loader: 'custom', bind: { img: CLoader } },
    {
      name: 'animation',
      clips: {
        full: {
          seconds: 0.9,
          loop: true,
          moves: { glow: { opacity: '0:120 0.45:255 0.9:120', scaleX: '0:1 0.45:1.08 0.9:1', scaleY: '0:1 0.45:1.08 0.9:1' } },
        },
        normal: { seconds: 0.2, moves: { glow: still } },
      },
      bind: { animationNode: GameNode },
      children: [{ name: 'glow', picture: 'gauge_fill', size: [156, 156], opacity: 0 }],
    },
    { name: 'lab-tip', at: [0, -58], text: 30, words: '大招', color: 0xfff3a0, hidden: true, bind: { labTip: GameNode } },
    { name: 'btn', size: [132, 132], tap: 'btn_click', bind: { btn: GameNode } },
  ],
});

prefab('prefab/ui/buffIcon', BuffIcon, {
  size: [50, 50],
  tap: 'btnShowNodeTxt',
  children: [
    { name: 'img-icon', size: [50, 50], loader: 'custom', bind: { imgIcon: CLoader } },
    { name: 'up', at: [16, -15], picture: 'strong', size: [26, 26], hidden: true, bind: { up: GameNode } },
    { name: 'down', at: [16, -15], picture: 'weak', size: [26, 26], hidden: true, bind: { down: GameNode } },
    {
      name: 'node-txt',
      at: [0, -62],
      hidden: true,
      bind: { nodeTxt: GameNode },
      children: [
        { name: 'ground', picture: 'shade', size: [300, 56], opacity: 220 },
        { name: 'lab-txt', text: 22, bind: { labTxt: Label } },
      ],
    },
  ],
});

prefab('prefab/ui/AccuHarm', AccuHarm, {
  children: [
    { name: 'lab', at: [0, 24], text: 24, words: '总伤害', bind: { lab: Label } },
    { name: 'lab-harm', at: [0, -12], text: 40, color: 0xfff3a0, bind: { labHarm: Label } },
    { name: 'new', at: [110, 24], text: 24, words: '新纪录', color: GOLD, hidden: true, bind: { new: GameNode } },
  ],
});
picturePrefab('prefab/ui/AccuTime', { children: [{ name: 'lab-time', text: 34 }] });

/** The gate at the end of a stage. */
picturePrefab('prefab/ui/Finish', {
  size: [700, 180],
  group: 'prop',
  boxes: [{ width: 700, height: 180, tag: 10 }],
  children: [{ name: 'gate', picture: 'finish_gate' }],
});
