import { lightOf } from '../pictures/drawing/lights';
import { grounds, int, ints, pairs, picture, refs, server, table, text } from './columns';
import { pieceId, pieceStage } from './Equipment';
import { enderOf, nativeOf } from './lines';
import { Monster } from './Monster';
import { find, must } from './rules';

const regions = [
  {
    maps: 1,
    hazards: [],
    places: [
      '林间小路',
      '蘑菇坡',
      '迷雾森林',
      '老树桩',
      '藤蔓桥',
      '月光空地',
      '橡果谷',
      '树精营地',
      '雾中石阵',
      '荆棘道',
      '古树之根',
      '雾角圣地',
    ],
  },
  {
    maps: 3,
    hazards: [21],
    places: [
      '泥泞渡口',
      '芦苇荡',
      '呼噜水塘',
      '浮萍小径',
      '沉船湾',
      '萤火沼地',
      '胖王领地',
      '苔藓洞',
      '漩涡滩',
      '腐木林',
      '黑水潭',
      '女王泥宫',
    ],
  },
  {
    maps: 5,
    hazards: [31, 32],
    places: [
      '黄沙路口',
      '仙人掌坡',
      '旧驿站',
      '风蚀谷',
      '流沙地',
      '白骨滩',
      '日落石林',
      '蜃楼绿洲',
      '断柱神庙',
      '沙暴峡',
      '巨像之影',
      '砂岩王座',
    ],
  },
  {
    maps: 6,
    hazards: [41],
    places: ['初雪村', '冰凌小径', '雪松林', '冻河', '雪人坡', '极光台', '冰晶洞', '风雪关', '霜牙兽穴', '冰封湖', '寂静山脊', '永冬之巅'],
  },
  {
    maps: 7,
    hazards: [51, 52],
    places: [
      '焦土路',
      '灰烬林',
      '热泉谷',
      '黑曜石桥',
      '火蜥蜴洞',
      '熔岩河',
      '铁匠遗迹',
      '赤焰台',
      '硫磺坑',
      '火山口',
      '烈焰之门',
      '熔火之心',
    ],
  },
];

/** The number of the last stage: each region has twelve. */
export const LAST_STAGE = 12 * regions.length;

const lookOf = (monster: number): number => Monster.rows.find(({ Id }) => Id === monster)?.Avatar ?? 0;

/** Equipment for one slot after the other, of a new equipment stage every eight stages. */
function pieceOf(stage: number): number[] {
  return [pieceId(((stage - 1) % 6) + 1, pieceStage(stage), stage % 12 ? 2 : 3), 1];
}

/**
 * One row for each stage of the main road and each server flag.
 *
 * - no Map name "bg_scene_2_..." while the second battle mode uses the clip bgImg/2
 * - test mode 102 picks stages 9001, 9011 to 9071; only needed for that mode
 */
export const Stage = table(
  'Stage',
  {
    Id: int,
    /** Stage number, from 1. */
    Stage: int,
    /** ServerFlag with which the row counts. */
    UserFlag: int,
    Name: text,
    /** Picture name under /img/chapter/. */
    Icon: picture('chapter/', true),
    /** Background names "bg_scene_N_k" = frame k of the clip bgImg/N. */
    Map: grounds,
    /** Colour factor of the ground and colour of the mist, 0xRRGGBB, in the light of the icon; empty = daylight. */
    Light: ints,
    /** Entry k-1 = experience from battle level k to k+1; its length + 1 is the level cap. */
    FightLevelExp: ints,
    /** Pokedex rows shown in the stage preview. */
    MonsterPreview: refs('Pokedex'),
    /** Monster rows of the level, besides the bosses. */
    MonsterGroupPool: refs('Monster'),
    /** StageSkill rows that run in the stage. */
    MapSkillIds: server(refs('StageSkill')),
    /** Stamina taken at the start. */
    Power: int,
    /**
     * Reward of a victory, pairs [item id, count]. A defeat brings a share of it by progress, rounded down, so single
     * items come with a victory only.
     */
    Reward: server(pairs('Item')),
    /** Items of chest 1. */
    Award1: server(pairs('Item')),
    /** Items of chest 2. */
    Award2: server(pairs('Item')),
    /** Items of chest 3. */
    Award3: server(pairs('Item')),
    /** Patrol income per hour, pairs [item id, count]; the first two, gold and experience, are shown as rates. */
    PatrolReward: server(pairs('Item')),
  },
  regions.flatMap(({ maps, places, hazards }, region) =>
    places.map((name, index) => {
      const stage = region * 12 + index + 1;
      const ender = enderOf(stage);
      // A picture for each monster that ends a stage.
      const card = [23, 24, 21, 25, 26].indexOf(ender);
      const id = (monster: number) => 1000 * (region + 1) + monster;
      return {
        Id: stage,
        Stage: stage,
        UserFlag: 1,
        Name: name,
        Icon: `chapter_${region + 1}_${card + 1}`,
        Map: [`bg_scene_${maps}_1`, `bg_scene_${maps}_2`],
        Light: lightOf(card).battle,
        // Thirty levels within a battle. Each needs slightly more experience than the one before.
        FightLevelExp: Array.from({ length: 30 }, (_, level) => 20 + 12 * level + level ** 2),
        MonsterPreview: [id(1), id(2), id(3), nativeOf(stage), id(ender)].map(lookOf),
        MonsterGroupPool: [...[1, 2, 3, 4, 5, 6, 11, 12, 31].map(id), nativeOf(stage)],
        MapSkillIds: hazards,
        // Grows more slowly than the gold, so that no earlier stage pays more for the same stamina.
        Power: Math.max(5, Math.round(1.7 * stage ** 0.6)),
        Reward: [[1, 800 + 220 * stage], [4, 40 + 6 * stage], [11, 6 + stage], [2, 5], [14, 1 + Math.floor(stage / 6)], pieceOf(stage)],
        // At first also books, so that the hero can reach a new level after nearly every victory.
        Award1: [[1, 500 + 100 * stage], ...(stage <= 8 ? [[14, 6]] : [])],
        Award2: [
          [2, 20],
          [11, 5 + stage],
        ],
        Award3: [
          [2, 40],
          [stage % 5 ? 25 : 26, 1],
        ],
        PatrolReward: [
          [1, 240 + 60 * stage],
          [4, 6 + 2 * stage],
          [11, 2 + Math.floor(stage / 3)],
          [17, 1 + Math.floor(stage / 8)],
          [16, 1 + Math.floor(stage / 12)],
        ],
      };
    }),
  ),
);

must(Stage, 'Stage', 'lines in Area', (stage) => find('Area', 100 * stage.Id + 1));
