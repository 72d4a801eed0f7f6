import { E_OpenId } from '../vocabulary';
import { int, ints, ref, signed, table, text, texts } from './columns';

/** Kind of trigger: a function was unlocked. */
const UNLOCKED = 3;

/** Steps on the home page that claim the task's reward and the chests, if there are any. */
const collect = (first: number, next: number) => [
  {
    Id: first,
    Record: first,
    NextId: first + 1,
    ElseId: first + 1,
    Tray: 'base_layer',
    Layer: 'UI_MainPage',
    Comps: ['MainView', 'task', 'btn_get'],
    IsForce: 1,
    Chat: '任务奖励别忘了领！',
  },
  {
    Id: first + 1,
    NextId: next,
    ElseId: next,
    Tray: 'base_layer',
    Layer: 'UI_MainPage',
    Comps: ['MainView', 'red_left'],
    IsForce: 1,
    Chat: '过关的宝箱也打开吧！',
  },
];

/** Steps from any screen to the shop, and on to one of its boxes. */
const inShop = (first: number, box: string) => [
  { Id: first, NextId: first + 1, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_shop'], Chat: '宝箱就在商店里！' },
  {
    Id: first + 1,
    NextId: -1,
    Tray: 'base_layer',
    Layer: 'UI_ShopPage',
    Comps: ['ShopView', 'list_shop', '0', box, 'btn_one'],
    Chat: '用钥匙打开它！',
  },
];

/** Steps from any screen to the hero page, and on to a button there. With `unlocked` they also introduce that function. */
const onHeroPage = (first: number, button: string, Chat: string, next = -1, unlocked?: E_OpenId) => [
  {
    Id: first,
    TriggerType: unlocked ? [UNLOCKED, unlocked] : [],
    NextId: first + 1,
    Tray: 'menu_layer',
    Layer: 'UI_MainMenu',
    Comps: ['btn_hero'],
    Chat: '在这里让自己变强！',
  },
  { Id: first + 1, NextId: next, Tray: 'base_layer', Layer: 'UI_EquipPage', Comps: ['EquipView', button], Chat },
];

/** Step that introduces an unlocked function by its button in the right column of the home page. `group` is the button's group there. */
const introduce = (Id: number, unlocked: E_OpenId, group: string, Chat: string) => ({
  Id,
  TriggerType: [UNLOCKED, unlocked],
  NextId: -1,
  // The player may have folded the column.
  ElseId: -1,
  Tray: 'base_layer',
  Layer: 'UI_MainPage',
  Comps: ['MainView', 'list_right', '-1', 'Group', group, 'btn_act'],
  Chat,
});

/**
 * One row for each step of the tutorial; also the locator of a function button.
 *
 * - two rows with the same trigger: the higher Id wins
 * - a newcomer begins with the first row
 * - a step that Record or a trigger saves can be reached from the bare home page
 * - an unlocked function's guide takes the place of the guide that the same stage has started, and has to lead back to it
 * - an empty text in Comps ends the path; "3" counts as index 3
 * - no Jump in the first step of a triggered guide
 */
export const Guide = table(
  'Guide',
  {
    Id: int,
    /** [type, value] that starts the guide at this step: 1 level, 2 stage cleared, 3 function unlocked; empty = none. */
    TriggerType: ints,
    /** Guide id saved on the server when the step starts; -1 = finished, 0 = nothing saved. */
    Record: signed(int),
    /** Next step; -1 = end, 0 = the step stays. */
    NextId: signed(ref('Guide')),
    /** Step that takes the place of this one if its view is open, but has no such target; 0 = the guide waits for it. */
    ElseId: signed(ref('Guide')),
    /** Jump row opened when the step starts; 0 = none. */
    Jump: ref('Jump'),
    /** 1 = offers the first recharge on the next home page; other values nothing. */
    EndOprate: int,
    /** Layer of the target, such as "base_layer". */
    Tray: text,
    /** Binder class of the view that holds the target, such as "UI_MainPage". */
    Layer: text,
    /** Path of child names, indexes and list keys down to the object that owns the click handler. */
    Comps: texts,
    /** 0 or 1, page of the overlay. */
    IsForce: int,
    /** Tip text beside the target; empty = none. */
    Chat: text,
    /** 0 = click the target and go on, 1 = go on only; any other value locks the player. */
    ClickType: int,
  },
  [
    // New players on the home page.
    {
      Id: 1,
      NextId: 2,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'hero'],
      IsForce: 1,
      Chat: '你好，我是橡果！一起去赶走森林里的怪物吧！',
      ClickType: 1,
    },
    {
      Id: 2,
      Record: 2,
      NextId: 3,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'task'],
      IsForce: 1,
      Chat: '跟着主线任务走，奖励拿不停！',
      ClickType: 1,
    },
    {
      Id: 3,
      Record: 3,
      NextId: -1,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'btn_play'],
      IsForce: 1,
      Chat: '准备好了吗？点这里出发！',
    },
    // After the first stage: the play button after a defeat, the main task after a victory.
    {
      Id: 101,
      TriggerType: [2, 1],
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'btn_play'],
      IsForce: 1,
      Chat: '点这里，继续前进！',
    },
    ...collect(102, 110),
    {
      Id: 110,
      NextId: -1,
      EndOprate: 1,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'btn_play'],
      Chat: '出发，下一关！',
    },
    // Introductions of new functions. Those of the first two stages continue with the steps that they have interrupted.
    {
      Id: 201,
      TriggerType: [3, 8],
      NextId: 202,
      Tray: 'menu_layer',
      Layer: 'UI_MainMenu',
      Comps: ['btn_hero'],
      IsForce: 1,
      Chat: '你捡到了一顶帽子，去看看！',
    },
    {
      Id: 202,
      NextId: 203,
      Tray: 'base_layer',
      Layer: 'UI_EquipPage',
      Comps: ['EquipView', 'list_equip', 'list_equip', '0', 'comp_equip', 'btn_img'],
      IsForce: 1,
      Chat: '就是它！点开看看。',
    },
    {
      Id: 203,
      NextId: 204,
      Tray: 'dlg_layer',
      Layer: 'UI_EquipInfoDlg1',
      Comps: ['equipInfoItem2', 'btn_change'],
      Chat: '戴上它，攻击更高！',
    },
    {
      Id: 204,
      Record: 205,
      NextId: 205,
      Tray: 'menu_layer',
      Layer: 'UI_MainMenu',
      Comps: ['btn_fight'],
      Chat: '真好看！回去继续冒险吧！',
    },
    ...collect(205, 101),
    {
      Id: 301,
      TriggerType: [3, 17],
      NextId: 302,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'btn_patrol'],
      IsForce: 1,
      Chat: '巡逻队带回了东西！',
    },
    { Id: 302, NextId: 303, Tray: 'dlg_layer', Layer: 'UI_PatrolDlg', Comps: ['btn_get'], Chat: '收下它们吧！' },
    { Id: 303, Record: 102, NextId: 102, Tray: 'dlg_layer', Layer: 'UI_PatrolDlg', Comps: ['btnClose'] },
    {
      Id: 401,
      TriggerType: [3, 30],
      NextId: 402,
      Tray: 'menu_layer',
      Layer: 'UI_MainMenu',
      Comps: ['btn_shop'],
      IsForce: 1,
      Chat: '商店开门了！宝箱都在这里。',
    },
    { Id: 402, NextId: 403, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_fight'], Chat: '跟着任务走，钥匙拿不停！' },
    ...collect(403, 405),
    {
      Id: 405,
      NextId: -1,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'task'],
      IsForce: 1,
      Chat: '点这里，我带你去做任务！',
    },
    {
      Id: 501,
      TriggerType: [3, 5],
      NextId: -1,
      Tray: 'menu_layer',
      Layer: 'UI_MainMenu',
      Comps: ['btn_pet'],
      IsForce: 1,
      Chat: '伙伴们在等你！',
    },
    {
      Id: 601,
      TriggerType: [3, 19],
      NextId: -1,
      Tray: 'menu_layer',
      Layer: 'UI_MainMenu',
      Comps: ['btn_base'],
      IsForce: 1,
      Chat: '去小岛上转转吧！',
    },
    {
      Id: 701,
      TriggerType: [3, 43],
      NextId: 702,
      Tray: 'base_layer',
      Layer: 'UI_MainPage',
      Comps: ['MainView', 'btn_pvp'],
      IsForce: 1,
      Chat: '竞技场开放了，跟我来！',
    },
    {
      Id: 702,
      NextId: -1,
      Tray: 'full_layer',
      Layer: 'UI_PVPRankView',
      Comps: ['btn_start'],
      Chat: '点这里挑战一位对手！',
    },
    // Buttons of functions. The unlock dialog lets the function's icon fly there.
    { Id: 905, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_pet'] },
    { Id: 906, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'list_right', '-1', 'Group', '10', 'btn_act'] },
    { Id: 908, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_hero'] },
    { Id: 909, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_hero'] },
    { Id: 911, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'list_right', '-1', 'Group', '9', 'btn_act'] },
    { Id: 917, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_patrol'] },
    { Id: 919, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_base'] },
    { Id: 930, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_shop'] },
    { Id: 933, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_endless'] },
    { Id: 943, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_pvp'] },
    // Where a player can do a task.
    { Id: 950, NextId: -1, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_play'], Chat: '点这里开始战斗！' },
    { Id: 951, NextId: -1, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_hero'], Chat: '在这里让自己变强！' },
    // To the equipment: first the better pieces are worn, one after the other.
    ...onHeroPage(960, 'btn_tab_1', '装备都在这里。', 962),
    {
      Id: 962,
      NextId: 963,
      ElseId: 964,
      Tray: 'base_layer',
      Layer: 'UI_EquipPage',
      Comps: ['EquipView', 'list_equip', 'list_equip', '-1', 'isBetter', 'true', 'comp_equip', 'btn_img'],
      Chat: '这件更好，换上它！',
    },
    { Id: 963, NextId: 962, Tray: 'dlg_layer', Layer: 'UI_EquipInfoDlg1', Comps: ['equipInfoItem2', 'btn_change'] },
    {
      Id: 964,
      NextId: 965,
      Tray: 'base_layer',
      Layer: 'UI_EquipPage',
      Comps: ['EquipView', 'btn_one_key_enh'],
      Chat: '金币和强化石，一起用上！',
    },
    { Id: 965, NextId: 1005, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_fight'], Chat: '变强了！回去继续冒险吧！' },
    ...collect(1005, -1),
    ...onHeroPage(970, 'btn_hero', '升级英雄吧！', 972),
    { Id: 972, NextId: 973, Tray: 'full_layer', Layer: 'UI_HeroListView', Comps: ['btn_upgrade'] },
    { Id: 973, NextId: -1, Tray: 'dlg_layer', Layer: 'UI_HeroInfoDlg', Comps: ['btn_upgrade'], Chat: '用训练手册升级！' },
    ...onHeroPage(975, 'btn_smith', '铁匠能让装备更进一步！', -1, E_OpenId.Smith),
    ...onHeroPage(980, 'btn_tab_0', '宝石都在这里。'),
    ...onHeroPage(985, 'btn_talent', '天赋永远有效！', -1, E_OpenId.Talent),
    ...onHeroPage(995, 'btn_hero', '英雄升星也在这里！'),
    ...onHeroPage(1000, 'btn_tab_0', '宝石都在这里。', 1002),
    {
      Id: 1002,
      NextId: 1003,
      Tray: 'base_layer',
      Layer: 'UI_EquipPage',
      Comps: ['EquipView', 'list_gem', 'list_gem', '0', 'btn_img'],
      Chat: '选一颗宝石。',
    },
    { Id: 1003, NextId: -1, ElseId: -1, Tray: 'base_layer', Layer: 'UI_EquipPage', Comps: ['EquipView', 'btn_wear2'], Chat: '镶上去！' },
    ...inShop(990, 'comp_box_1'),
    ...inShop(992, 'comp_box_2'),
    { Id: 953, NextId: -1, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_patrol'], Chat: '去巡逻队看看！' },
    { Id: 954, NextId: 959, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_pet'], Chat: '让伙伴们变强！' },
    { Id: 959, NextId: 966, Tray: 'base_layer', Layer: 'UI_PetPage', Comps: ['PetView', 'list_skill', '0', 'btn_icon'] },
    { Id: 966, NextId: -1, Tray: 'dlg_layer', Layer: 'UI_CoreInfoDlg', Comps: ['btn_upgrade'], Chat: '升级后，它的技能更强！' },
    introduce(955, E_OpenId.Gacha, '10', '扭蛋机在这里！'),
    introduce(958, E_OpenId.DailyTask, '9', '每天都有新任务和宝箱！'),
    { Id: 956, NextId: -1, Tray: 'menu_layer', Layer: 'UI_MainMenu', Comps: ['btn_base'], Chat: '去小岛上看看！' },
    { Id: 957, NextId: -1, Tray: 'base_layer', Layer: 'UI_MainPage', Comps: ['MainView', 'btn_endless'], Chat: '看看你能跑多远！' },
  ],
);
