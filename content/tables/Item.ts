import { E_ItemType } from '../enums';
import { E_ItemId } from '../vocabulary';
import { CoreBase } from './CoreBase';
import { commonPicture, int, ints, ref, refs, table, text } from './columns';
import { Equipment } from './Equipment';
import { HeroBase } from './HeroBase';
import { Pet } from './Pet';
import { Rune } from './Rune';
import { fixed, must, valuesOf } from './rules';
import { UmbrixCore } from './UmbrixCore';

/**
 * One row for each item id that can be owned, shown or rewarded.
 *
 * - ids of Equipment, Rune, Pet and HeroBase rows are ids of items too, so these must not overlap
 * - core item: Type 15, DlgType 4, Value1[0] = CoreBase row; weapon item: Type 11, Value1[0] = UmbrixCore row
 * - choice box: Type 12, DlgType 2, OptionalId; merging fragment: DlgType 8, OptionalId, whose first pair is given
 * - the material bag shows Types 2, 4, 12 and 17
 * - a prize of the wheel draw has Value1[0] = CoreBase row
 * - no usable item of Type 14 (ChestBox): the choice dialog cannot open it
 */
export const Item = table(
  'Item',
  {
    Id: int,
    /** An E_ItemType of the configuration (0 to 17). */
    Type: int,
    /** Name. */
    Name: text,
    /** Description. */
    Desc: text,
    /** 1 to 7. */
    Quality: int,
    /** Picture name in the UI package "Common"; empty = the id. */
    Icon: commonPicture,
    /** Information dialog: 1 plain, 2 choice box, 3 hero, 4 core, 5 gem, 6 equipment, 8 merge. */
    DlgType: int,
    /** First element by kind: Equipment row (Type 7), CoreBase row (DlgType 4), UmbrixCore row (Type 11). */
    Value1: ints,
    /** Jump rows of the "where to get it" list. */
    AccessPathJump: refs('Jump'),
    /** ItemOptional row of a choice box or of a merge. */
    OptionalId: ref('ItemOptional'),
    IsUse: int,
  },
  [
    { Id: 1, Type: 1, Name: '金币', Desc: '到哪里都用得上的叶纹金币。', Quality: 2, Icon: 'gold', DlgType: 1, AccessPathJump: [18, 26, 3] },
    {
      Id: 2,
      Type: 1,
      Name: '钻石',
      Desc: '珍贵的粉色钻石，商店最喜欢它。',
      Quality: 4,
      Icon: 'diamond',
      DlgType: 1,
      AccessPathJump: [17, 36],
    },
    {
      Id: 3,
      Type: 13,
      Name: '体力',
      Desc: '开始战斗需要消耗体力，会随时间恢复。',
      Quality: 3,
      Icon: 'energy',
      DlgType: 1,
      AccessPathJump: [20, 16],
    },
    { Id: 4, Type: 13, Name: '经验', Desc: '提升账号等级。', Quality: 2, Icon: 'exp', DlgType: 1, AccessPathJump: [3] },
    {
      Id: 5,
      Type: 13,
      Name: '日活跃度',
      Desc: '完成每日任务获得，可开启每日宝箱。',
      Quality: 3,
      Icon: 'active_day',
      DlgType: 1,
      AccessPathJump: [17],
    },
    {
      Id: 6,
      Type: 13,
      Name: '周活跃度',
      Desc: '完成每日任务获得，可开启每周宝箱。',
      Quality: 4,
      Icon: 'active_week',
      DlgType: 1,
      AccessPathJump: [17],
    },
    { Id: 7, Type: 13, Name: '嘉年华积分', Desc: '完成七日嘉年华任务获得。', Quality: 4, Icon: 'active_seven', DlgType: 1 },
    {
      Id: 8,
      Type: 4,
      Name: '无尽门票',
      Desc: '参加无尽挑战需要的门票。',
      Quality: 3,
      Icon: 'ticket_endless',
      DlgType: 1,
      AccessPathJump: [31],
    },
    {
      Id: 9,
      Type: 4,
      Name: '巨龙门票',
      Desc: '参加打龙试炼需要的门票。',
      Quality: 3,
      Icon: 'ticket_dragon',
      DlgType: 1,
      AccessPathJump: [32],
    },
    {
      Id: 11,
      Type: 4,
      Name: '强化石',
      Desc: '强化装备部位的材料。',
      Quality: 2,
      Icon: 'stone_enhance',
      DlgType: 1,
      AccessPathJump: [3, 18, 25],
    },
    {
      Id: 12,
      Type: 4,
      Name: '升阶石',
      Desc: '让装备更进一步的材料。',
      Quality: 3,
      Icon: 'stone_promote',
      DlgType: 1,
      AccessPathJump: [21, 33, 25],
    },
    {
      Id: 13,
      Type: 4,
      Name: '洗练石',
      Desc: '为装备换上新的属性。',
      Quality: 4,
      Icon: 'stone_refine',
      DlgType: 1,
      AccessPathJump: [32, 12, 25],
    },
    {
      Id: 14,
      Type: 4,
      Name: '训练手册',
      Desc: '写满训练心得的小册子，用来提升英雄等级。',
      Quality: 3,
      Icon: 'book_training',
      DlgType: 1,
      AccessPathJump: [3, 31, 17],
    },
    {
      Id: 15,
      Type: 4,
      Name: '天赋书',
      Desc: '记载着古老天赋的书页。',
      Quality: 4,
      Icon: 'book_talent',
      DlgType: 1,
      AccessPathJump: [39, 17],
    },
    { Id: 16, Type: 4, Name: '宝石粉', Desc: '洗练宝石词条的材料。', Quality: 3, Icon: 'gem_dust', DlgType: 1, AccessPathJump: [18] },
    {
      Id: 17,
      Type: 4,
      Name: '核心精华',
      Desc: '提升核心等级的材料。',
      Quality: 3,
      Icon: 'core_essence',
      DlgType: 1,
      AccessPathJump: [18, 40],
    },
    {
      Id: 18,
      Type: 4,
      Name: '武器精魄',
      Desc: '沉睡在武器里的力量，可代替任何一把武器升星。',
      Quality: 5,
      Icon: 'soul_weapon',
      DlgType: 1,
      AccessPathJump: [33, 32],
    },
    {
      Id: 19,
      Type: 4,
      Name: '伙伴饼干',
      Desc: '没有宠物能拒绝它，可代替任何一只宠物升星。',
      Quality: 5,
      Icon: 'cookie_pet',
      DlgType: 1,
      AccessPathJump: [37, 35],
    },
    { Id: 25, Type: 4, Name: '普通宝箱钥匙', Desc: '开启一个普通宝箱。', Quality: 3, Icon: 'key_normal', DlgType: 1, AccessPathJump: [11] },
    {
      Id: 26,
      Type: 4,
      Name: '高级宝箱钥匙',
      Desc: '开启一个高级宝箱。',
      Quality: 5,
      Icon: 'key_advanced',
      DlgType: 1,
      AccessPathJump: [12],
    },
    { Id: 27, Type: 4, Name: '普通招募券', Desc: '旧的招募券。', Quality: 3, Icon: 'card_normal', DlgType: 1, AccessPathJump: [10] },
    {
      Id: 28,
      Type: 4,
      Name: '高级招募券',
      Desc: '招募一位稀有英雄。',
      Quality: 5,
      Icon: 'card_advanced',
      DlgType: 1,
      AccessPathJump: [10],
    },
    { Id: 39, Type: 4, Name: '转盘券', Desc: '转动一次幸运转盘。', Quality: 3, Icon: 'ticket_wheel', DlgType: 1, AccessPathJump: [28] },
    { Id: 41, Type: 1, Name: '龙币', Desc: '可在巨龙商店中使用。', Quality: 4, Icon: 'coin_dragon', DlgType: 1, AccessPathJump: [32] },
    { Id: 42, Type: 4, Name: '召唤券', Desc: '进行一次转盘召唤。', Quality: 4, Icon: 'ticket_draw', DlgType: 1, AccessPathJump: [34] },
    { Id: 43, Type: 4, Name: '扭蛋券', Desc: '转动一次伙伴扭蛋机。', Quality: 4, Icon: 'ticket_gacha', DlgType: 1, AccessPathJump: [35] },
    {
      Id: 50,
      Type: 4,
      Name: '英雄碎片',
      Desc: '收集10个碎片，可以合成一个英雄碎片自选箱。',
      Quality: 3,
      Icon: 'shard_hero',
      DlgType: 8,
      AccessPathJump: [10],
      OptionalId: 1,
    },
    { Id: 51, Type: 12, Name: '材料自选箱', Desc: '从几种材料中选择一种。', Quality: 4, Icon: 'box_choice', DlgType: 2, OptionalId: 2 },
    {
      Id: 52,
      Type: 12,
      Name: '英雄碎片自选箱',
      Desc: '从几位英雄中选择一位，获得他的碎片。',
      Quality: 5,
      Icon: 'box_choice',
      DlgType: 2,
      AccessPathJump: [10, 37],
      OptionalId: 3,
    },
    {
      Id: 53,
      Type: 12,
      Name: '核心碎片自选箱',
      Desc: '从所有核心中选择一种，获得它的碎片。',
      Quality: 5,
      Icon: 'box_choice',
      DlgType: 2,
      AccessPathJump: [32, 37],
      OptionalId: 4,
    },
    { Id: 61, Type: 4, Name: '竞技券', Desc: '在竞技场挑战一位对手。', Quality: 3, Icon: 'ticket_pvp', DlgType: 1, AccessPathJump: [41] },
    { Id: 62, Type: 4, Name: '组队券', Desc: '与伙伴组队冒险。', Quality: 3, Icon: 'ticket_team', DlgType: 1 },
    { Id: 93, Type: 4, Name: '翻牌券', Desc: '翻开一张宝牌。', Quality: 4, Icon: 'ticket_flip', DlgType: 1 },
    { Id: 94, Type: 13, Name: '营地活跃度', Desc: '完成营地任务获得。', Quality: 3, Icon: 'active_camp', DlgType: 1 },
    { Id: 96, Type: 1, Name: '营地贡献', Desc: '可在营地商店中使用。', Quality: 4, Icon: 'camp_coin', DlgType: 1, AccessPathJump: [37] },
    { Id: 98, Type: 4, Name: '改名卡', Desc: '换一个更响亮的名字。', Quality: 4, Icon: 'rename', DlgType: 1, AccessPathJump: [27] },
    { Id: 99999, Type: 13, Name: '任务积分', Desc: '完成活动任务获得。', Quality: 3, Icon: 'active_seven', DlgType: 1 },
    ...HeroBase.rows.flatMap(({ Id, Name, Desc, Quality = 1, StarItem = 0 }) => [
      { Id, Type: E_ItemType.Hero, Name, Desc, Quality, DlgType: 3 },
      {
        Id: StarItem,
        Type: E_ItemType.HeroFragment,
        Name: `${Name}碎片`,
        Desc: `用于招募${Name}或提升星级。`,
        Quality,
        Icon: `shard_${Id}`,
        DlgType: 1,
        AccessPathJump: [10],
      },
    ]),
    ...CoreBase.rows.flatMap(({ Id, Name, Quality = 1, PetShard = 0 }) =>
      PetShard
        ? [
            {
              Id: PetShard,
              Type: E_ItemType.PetFragment,
              Name: `${Name}碎片`,
              Desc: `用于解锁和提升${Name}。`,
              Quality,
              Icon: `core_${Id}`,
              DlgType: 4,
              Value1: [Id],
              AccessPathJump: [34, 3],
            },
          ]
        : [],
    ),
    ...Pet.rows.map(({ Id, Name, Quality = 1 }) => ({
      Id,
      Type: E_ItemType.Pet,
      Name,
      Desc: `可爱的伙伴${Name}。`,
      Quality,
      DlgType: 1,
      AccessPathJump: [35],
    })),
    ...UmbrixCore.rows.map(({ Id, Name, Quality = 1 }) => ({
      Id: 700 + Id,
      Type: E_ItemType.UmbrixCore,
      Name,
      Desc: `传说中的武器${Name}。`,
      Quality,
      Icon: `weapon_${Id}`,
      DlgType: 1,
      Value1: [Id],
      AccessPathJump: [33, 32],
    })),
    ...Equipment.rows.map(({ Id, Name, Quality = 1 }) => ({
      Id,
      Type: E_ItemType.Equipment,
      Name,
      Desc: '冒险者的装备。',
      Quality,
      Icon: `equip_${Math.floor(Id / 10000) % 10}_${Quality}`,
      DlgType: 6,
      Value1: [Id],
      AccessPathJump: [3],
    })),
    ...Rune.rows.map(({ Id, Name, Quality = 1, EquipPart }) => ({
      Id,
      Type: E_ItemType.Rune,
      Name,
      Desc: '镶嵌在装备上，强化你的技能。',
      Quality,
      Icon: `gem_${EquipPart}`,
      DlgType: 5,
      AccessPathJump: [11, 12],
    })),
  ],
);

must(
  Item,
  'OptionalId',
  'options for a choice box or a merging fragment',
  ({ DlgType, OptionalId }) => ![2, 8].includes(DlgType) || OptionalId,
);

fixed(Item, valuesOf(E_ItemId), 'client and server know it by name');
// Pushes carry gains of these, not totals.
must(
  Item,
  'Type',
  'virtual for stamina, experience and the points of tasks',
  ({ Id, Type }) => Id < 3 || Id > 6 || Type === E_ItemType.Virtual,
);
must(Item, 'Value1', 'its own id for equipment', ({ Id, Type, Value1 }) => Type !== E_ItemType.Equipment || Value1[0] === Id);
