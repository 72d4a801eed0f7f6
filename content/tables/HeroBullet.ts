import { int, ref, sound, table, text } from './columns';
import { fixed } from './rules';

/** Effect row of the hit, and the middle of the sound keys. */
const kinds = {
  impact: [9001, 'impact'],
  sword: [9001, 'sword'],
  wind: [9002, 'wind'],
  lightning: [9003, 'light'],
  ice: [9004, 'ice'],
  fire: [9005, 'fire'],
  dark: [9006, 'dark'],
} as const;

/** Looks with the same sounds and hit effect. The effect row is the look's id, or 8000 above it. */
function looks(kind: keyof typeof kinds, list: [id: number, name: string, effect?: number][]) {
  const [hit, sound] = kinds[kind];
  return list.map(([id, name, effect = 8000 + id]) => ({
    Id: id,
    Name: name,
    PreFab: effect,
    HitPreFab: hit,
    ShootVolume: `a_skill_${sound}_shoot`,
    HitVolume: `a_skill_${sound}_hit`,
  }));
}

/**
 * One row for each look of a hero projectile.
 */
export const HeroBullet = table(
  'HeroBullet',
  {
    Id: int,
    /** Name in texts. */
    Name: text,
    /** Effect row of the projectile. */
    PreFab: ref('Effect'),
    /** Effect row of the hit; 0 or less = none. */
    HitPreFab: ref('Effect'),
    /** Sound key of the shot. */
    ShootVolume: sound,
    /** Sound key of the hit. */
    HitVolume: sound,
  },
  [
    { Id: 101, Name: '勇气弹', PreFab: 8101, HitPreFab: 9001, ShootVolume: 'a_skill_impact_shoot', HitVolume: 'a_game_hit1' },
    ...looks('impact', [
      [102, '小勇气弹'],
      [601, '冲击'],
      [602, '冲击波'],
      [603, '回旋击'],
      [616, '热茶壶'],
    ]),
    ...looks('sword', [
      [801, '剑气'],
      [802, '环刃'],
      [803, '飞剑', 92],
      [804, '剑环'],
      [805, '阵盘'],
      [806, '阵剑'],
    ]),
    ...looks('wind', [
      [201, '风刃'],
      [202, '回旋风刃'],
      [203, '风痕'],
      [204, '龙卷风', 51],
      [205, '小龙卷', 115],
      [206, '狂风'],
      [604, '疾风冲击'],
      [612, '风冲击波'],
      [608, '风回旋击'],
    ]),
    ...looks('lightning', [
      [103, '光弹', 9],
      [301, '闪电链', 73],
      [302, '球雷'],
      [303, '落雷'],
      [304, '天雷', 8303],
      [307, '金闪电链'],
      [308, '金红闪电链'],
      [309, '雷羽箭'],
      [807, '雷剑'],
      [605, '雷霆冲击'],
      [613, '雷冲击波'],
      [609, '雷回旋击'],
    ]),
    ...looks('ice', [
      [401, '冰锥'],
      [402, '碎冰'],
      [403, '暴风雪'],
      [404, '落冰'],
      [405, '霜环'],
      [409, '霜光'],
      [606, '寒冰冲击'],
      [614, '冰冲击波'],
      [610, '冰回旋击'],
    ]),
    ...looks('fire', [
      [501, '火球'],
      [507, '火球二'],
      [509, '火球三'],
      [512, '火球四'],
      [502, '爆炸'],
      [503, '火花朵'],
      [504, '燃地'],
      [505, '陨石', 120],
      [506, '陨石爆炸'],
      [508, '龙息弹'],
      [510, '南瓜火球'],
      [511, '火龙'],
      [633, '小陨石爆炸'],
      [808, '炎剑'],
      [607, '烈焰冲击'],
      [615, '火冲击波'],
      [611, '火回旋击'],
    ]),
    ...looks('dark', [
      [701, '暗影弹'],
      [702, '暗影光束'],
      [703, '小暗影弹', 91],
      [704, '幻灯', 132],
      [705, '影潮'],
      [714, '折射光束'],
    ]),
    // Objects that the hero can pick up.
    { Id: 618, Name: '包子', PreFab: 8618 },
    { Id: 619, Name: '药瓶', PreFab: 2009 },
  ],
);

const named = [307, 308, 501, 507, 508, 509, 510, 512, 602, 603, 608, 609, 610, 611, 612, 613, 614, 615, 618, 619, 633, 714];
fixed(HeroBullet, named, 'battles name it');
