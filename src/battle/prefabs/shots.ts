import { CircleCollider, GameNode, MotionTrail, Sprite } from '../../engine';
import { FOE_SHOT, SkillType } from '../data/enums';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { MonSkill } from '../skill/monster/MonSkill';
import { Skill } from '../skill/Skill';
import { type Part, prefab } from './grow';

// ---- shots of the hero: they face up ----

/** The collider has a group of its own, because the hero's shots start inside his collider and must not hit him. */
const shot = (children: readonly Part<Skill>[], width = 50, height = 50): Part<Skill> => ({
  group: 'bullet',
  boxes: [{ width, height, group: 'shot' }],
  children,
});
const streak: Part<Skill> = { name: 'motion-streak', has: [MotionTrail], bind: { motionStreak: MotionTrail } };
const looks: readonly Part<Skill>[] = [
  { name: 'spine', has: [CSpine], bind: { spine: CSpine } },
  { name: 'ani', loader: 'raw', bind: { ani: CLoader } },
  { name: 'ani2', loader: 'raw', bind: { ani2: CLoader } },
];

prefab('prefab/weapon/bullet/shot', Skill, shot([streak, { name: 'scale', children: looks }]));
prefab(
  'prefab/weapon/bullet/tail',
  Skill,
  shot([
    { name: 'motion', has: [MotionTrail] },
    { name: 'img', has: [Sprite] },
  ]),
  () => ({ isTail: true }),
);
// A chain. The node is at the far end, and the picture, 400 long, is stretched back to the start.
prefab('prefab/weapon/bullet/chain', Skill, shot([{ name: 'scale', size: [40, 400], anchor: [0.5, 1], children: looks }], 40, 40), () => ({
  isChain: true,
}));

// ---- skills of monsters: they face down ----

interface Cast {
  /** Hidden during a blinking warning, but visible from the start if the warning grows. */
  img: Part<MonSkill>;
  warn?: Part<MonSkill>;
  box?: readonly [width: number, height: number, tag?: number];
}

const cast = ({ img, warn, box }: Cast): Part<MonSkill> => ({
  group: 'bullet',
  ...(box && { boxes: [{ width: box[0], height: box[1], tag: box[2] }] }),
  children: [
    {
      name: 'scale',
      bind: { scale: GameNode },
      children: [
        { name: 'img', ...img, bind: { img: Sprite } },
        { name: 'img-warn', ...warn, bind: { imgWarn: GameNode } },
        { name: 'spine', has: [CSpine], bind: { spine: CSpine } },
      ],
    },
  ],
});

const BODY = 110;
const nothing: Part<MonSkill> = { has: [Sprite], size: [100, BODY] };
/** The white ring shows the area of the attack from the start; the disc grows until the attack comes. */
const round: Cast = { img: { picture: 'warn_ring', size: [150, BODY] }, warn: { picture: 'warn_disc', size: [150, BODY] } };
/** The same for a strip, which hangs down from its node and fills from the monster on. */
const strip: Cast = {
  img: { picture: 'warn_frame', size: [100, 600], anchor: [0.5, 1] },
  warn: { picture: 'warn_fill', size: [100, 600], anchor: [0.5, 1] },
};
const lane: Part<MonSkill> = { picture: 'warn_lane', size: [60, 600], anchor: [0.5, 1] };
const ball: Part<MonSkill> = { picture: 'foe_ball' };

const casts: Record<number, Cast> = {
  [SkillType.Fire]: { img: ball, warn: lane, box: [46, 46, FOE_SHOT] },
  [SkillType.Ele]: round,
  [SkillType.Floor]: strip,
  [SkillType.Ice]: { ...round, box: [130, 90] },
  [SkillType.AngleShoot]: { img: ball, warn: lane, box: [46, 46, FOE_SHOT] },
  [SkillType.VenomFall]: round,
  [SkillType.Kick]: strip,
  [SkillType.Summon]: { img: nothing },
  [SkillType.ThrowStone]: round,
};
for (const [number, kind] of Object.entries(casts)) prefab(`prefab/weapon/monskill/MonSkill${number}`, MonSkill, cast(kind));

// Moving this skill also rotates it, which a round picture does not show.
prefab('prefab/weapon/monskill/MonSkill17', MonSkill, {
  group: 'bullet',
  circle: { radius: 20, tag: FOE_SHOT },
  bind: { circleCollider: CircleCollider },
  children: [{ name: 'scale', bind: { scale: GameNode }, children: [{ name: 'img', loader: 'custom', bind: { img: CLoader } }] }],
});
