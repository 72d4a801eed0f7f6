import { beforeEach, expect, test, vi } from 'vitest';
import { E_JumpType, E_RandomExplainType } from '../../content/enums';
import { E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { SCGuildPush } from '../auto/messages';
import { app, fitScreen, screen } from '../engine';
import { BaseRed, fm, type Screens, soundMgr, uiMgr } from '../framework';
import { frames, opened, settle, told, useScreens } from '../screens.fixture';
import type { KitButton, KitList, KitLoader, KitObject, KitText } from '../uikit';
import { ItemUtil } from './Item/ItemUtil';
import { E_PageIndex } from './Menu/E_PageIndex';
import { E_PetRedKey } from './Pet/E_PetRedKey';
import { accepted, find, openScreen, tapAt, usePlayer } from './player.fixture';
import { E_RankType } from './Rank/E_Rank';
import { expectSeen, readAll } from './reading.fixture';
import { E_ShopPos } from './Shop/sections';
import { E_SystemCtrl, E_TipsEffect } from './System/E_System';
import { E_AudioKey } from './shared/E_Common';
import { E_GameRedKey } from './shared/E_GameRedKey';
import { GameStart } from './shared/GameStart';
import { E_ReturnUIType } from './shared/UICtrl';

import.meta.glob('./**/view/*.ts', { eager: true });
useScreens('Common');
usePlayer();

beforeEach(() => {
  BaseRed.root.add(E_GameRedKey.All);
  BaseRed.root.add(E_PetRedKey.Pet_Switch);
  frames(6);
});

/** "…" stands for anything between two parts. */
test.each<[seen: string, screen: string, ...taps: string[]]>([
  // Home
  [
    '第59关 · 烈焰之门 … stage-weapon_3 300 fox … 领宝箱 最佳进度 0% … 1% 50% 100% 开始战斗 ×20 patrol endless • arena • … 通过第1关 (1/1) 100% diamond 50 领取 • 300 0% 50 玩家1',
    'UI_MainPage',
  ],
  [
    'diamond 10000 gold 997K energy 30/40 0 … 32,361 • column month-card • ui_main_btn_pay_first • ui_main_btn_seven • ui_main_btn_team ui_main_btn_pay_treasure • … column ui_main_btn_task • ui_main_btn_gacha • ui_main_btn_card_get • ui_main_btn_lucky • ui_main_btn_sign •',
    'UI_MainPage',
  ],
  [
    '第58关 · 火山口 … 100% 50% glow chest-brown • glow chest-blue • chest-purple … 再次挑战 ×19',
    'UI_MainPage',
    'UI_MainPage/MainView/btn_left',
  ],
  ['通过第2关 (2/2) 100% diamond 50 领取', 'UI_MainPage', 'UI_MainPage/MainView/task/btn_get'],
  ['diamond 40 key_normal 1 宝箱奖励', 'UI_MainPage', 'UI_MainPage/MainView/btn_chest_2'],
  [
    '第56关 · 赤焰台 100% glow chest-brown • … 第57关 · 硫磺坑 0% … 剩余血量 50% 50% … row-take chapter_5_2 第59关 · 烈焰之门 当前关卡 … 正在查看：烈焰之门',
    'UI_MainPage',
    'UI_MainPage/MainView/img_chapter',
  ],
  ['143 熔甲 145 焦苞 … 关卡奖励 gold 13780 exp 394', 'UI_MainPage', 'UI_MainPage/MainView/btn_help'],
  ['弱点 weak_ice 抗性 strong_fire', 'UI_MainPage', 'UI_MainPage/MainView/btn_help', 'UI_StageDetailDlg/list_monster/0'],
  ['chapter_4_2 window 45 · 霜牙兽穴 … 59 · 烈焰之门', 'UI_MainStageListView'],
  ['function_equip 装备 通过1关解锁 diamond 50 领取', 'UI_FunctionPreviewDlg'],
  ['装备 通过1关解锁 diamond 50 function_patrol', 'UI_FunctionPreviewDlg', 'UI_FunctionPreviewDlg/list_func/0/btn_get'],
  [
    'chapter_5_1 300 fox 巡逻 火山口 已巡逻 04:00 … gold +3720/时 … exp +122/时 gold 14880 exp 488 … 快速巡逻 energy 5 … 无限次 今日视频 2 次',
    'UI_PatrolDlg',
  ],
  ['今日视频 1 次', 'UI_PatrolDlg', 'UI_PatrolDlg/btn_video'],
  ['已巡逻 00:00 … 奖励正在积累，稍后再来 (领取)', 'UI_PatrolDlg', 'UI_PatrolDlg/btn_get'],
  ['邮件 • … 公告 • … 好友 • … 功能预告 •', 'UI_MoreMenu'],

  [
    '第58关 · 火山口 … 100% 50% chest-brown-open tick chest-blue-open tick chest-purple',
    'UI_MainPage',
    'UI_MainPage/MainView/btn_left',
    'UI_MainPage/MainView/btn_right',
    'UI_MainPage/MainView/red_left',
    'UI_MainPage/MainView/btn_left',
  ],
  [
    '第58关 · 火山口 … 100% 50% chest-brown-open tick chest-blue-open tick chest-purple',
    'UI_MainPage',
    'UI_MainPage/MainView/btn_left',
    'UI_MainPage/MainView/btn_chest_0',
  ],
  ['(chapter_5_3) stage-card 第60关 · 熔火之心 lock … (未解锁 ×20)', 'UI_MainPage', 'UI_MainPage/MainView/btn_right'],
  ['通过第59关解锁', 'UI_MainPage', 'UI_MainPage/MainView/btn_right', 'UI_MainPage/MainView/btn_play'],
  [
    '第48关 · 永冬之巅',
    'UI_MainPage',
    'UI_MainPage/MainView/img_chapter',
    'UI_ChapterListDlg/btn_all',
    'UI_MainStageListView/list_stage/3',
  ],
  ['month-card • ui_main_btn_pay_first • column ui_main_btn_task', 'UI_MainPage', 'UI_MainPage/MainView/btn_act_collaps'],
  ['第59关 · 烈焰之门 … menu-shop 商店 • … 战斗 • … 岛屿 •', 'UI_MainMenu', 'UI_MainMenu/btn_pet', 'UI_MainMenu/btn_fight'],
  ['menu-shop 商店 • menu-equip 装备 • menu-fight 战斗 • menu-pet 伙伴 • menu-island 岛屿 •', 'UI_MainMenu'],

  // Island
  [
    '<core/50001> library board 图鉴 podium board 排行榜 • • … 营地 banner fire • • … resources diamond 10000 gold 997K energy',
    'UI_IslandPage',
  ],
  [
    'energy 30/40 … 食物 4/4 row-take food-2 体力 +5 0天1小时59分钟后过期 领取 row-take food-3 体力 +5 0天7小时59分钟后过期 领取',
    'UI_FoodView',
  ],
  ['energy 50/40 • 食物 0/4 row-lock … 体力 +5 01:59 … 后送达 准备中 (一键领取)', 'UI_FoodView', 'UI_FoodView/btn_get'],
  [
    'ui_island_library_bg_texture 图鉴 … entry-unknown 100_mask question 雾团 entry-monster 101 咬菇 entry-glow entry-monster 102 桩怪 diamond • … 1 • 2 • 3 •',
    'UI_LibraryView',
  ],
  ['entry-boss 300 雾角古灵 entry-glow entry-boss 301 泥沼女王 diamond •', 'UI_LibraryView', 'UI_LibraryView/btn_tab2'],
  ['<mons/300> 雾角古灵 迷雾森林的主人', 'UI_LibraryView', 'UI_LibraryView/btn_tab2', 'UI_LibraryView/list_boss/0/btn_reward'],
  ['tab-chosen 精英 首领 dot dot dot entry-elite 200 沼泽胖王', 'UI_LibraryView', 'UI_LibraryView/btn_tab1'],
  ['首领 dot dot dot entry-boss 200 太上胖王', 'UI_LibraryView', 'UI_LibraryView/btn_tab2', 'UI_LibraryView/list_page/1'],
  [
    '102_idle 桩怪 … 弱点 无 抗性 无 row-done diamond 10 图鉴奖励 tick 已领取',
    'UI_LibraryView',
    'UI_LibraryView/list_monster/2/btn_reward',
  ],

  // Tasks
  [
    'active_day 0 0% chest-brown 20 … active_week 0 0% chest-brown 150 … row-take active_day 10 登录1天 (1/1) 100% 领取 •',
    'UI_MainPage',
    'UI_MainPage/MainView/list_right/0/btn_act',
  ],
  [
    'active_day 10 13% … active_week 10 2% … 挑战主线关卡3次 (0/3) 0%',
    'UI_MainPage',
    'UI_MainPage/MainView/list_right/0/btn_act',
    'UI_MissionDlg/list_mission/0/btn_get',
  ],
  ['diamond 50 通过第5关 (5/5) 100% 领取 •', 'UI_MainPage', 'UI_MainPage/MainView/list_right/0/btn_act', 'UI_MissionDlg/tab_achievement'],
  [
    '剩余时间：6天13:59 … 5 5% chest-brown 20 … chest-purple 70 box_core 10 … tab-chosen 第1天 … 第2天 lock … 账号达到5级 active_seven 5 diamond 50 5/5 领取 •',
    'UI_MainPage',
    'UI_MainPage/MainView/list_act/1/btn_act',
    'UI_SevenDayMissionDlg/list_mission/0/btn_get',
  ],
  [
    'row-take 营地捐献1次 (1/1) active_camp 20 camp_coin 10 领取 • … 参与1次营地砍价 (0/1)',
    'UI_CampView',
    'UI_CampView/list_camp/2/img_bg',
  ],

  [
    'chest-red 100 … diamond 20 宝箱奖励',
    'UI_MainPage',
    'UI_MainPage/MainView/list_right/0/btn_act',
    'UI_MissionDlg/daily_progress/btn_chest_1/btn_get',
  ],

  ['七日嘉年华 创建角色后的七天内', 'UI_MainPage', 'UI_MainPage/MainView/list_act/1/btn_act', 'UI_SevenDayMissionDlg/btn_help'],

  // Pets
  [
    'gain_speed … 攻击+4.8%,生命+4.8% … chosen pet-3 fox 叶尾狐 出战中 … pet-0 (snail) lock 糖卷蜗 • 叶尾狐 star star star star-empty star-empty 宠物 技能 •',
    'UI_PetListView',
  ],
  ['攻击+5%,生命+5% 204 100/1 激活 •', 'UI_PetListView', 'UI_PetListView/list_pet/3'],
  [
    '宠物升星 201 star star star star-empty star-empty gain_speed 3星 攻击+4.8%,生命+4.8% star star star star star-empty gain_speed 4星 攻击+5.4%,生命+5.4% 201 100/4 不足时可用 cookie_pet 10000/4 升星',
    'UI_PetListView',
    'UI_PetListView/btn_upgrade',
  ],
  ['plus • gain_study life_wings … row-lock 空位 gain_study 伤害+4%', 'UI_PetListView', 'UI_PetListView/tab_2'],
  [
    'hole-chosen gain_study … gain_speed 开战后48秒内，伤害提高30% 装配 row-chosen gain_study … 卸下 2号位',
    'UI_PetListView',
    'UI_PetListView/tab_2',
    'UI_PetListView/skill_hole_2',
  ],
  [
    'way-pet • 全部核心：暴击伤害+47% stump … <core/50001> element-2 36级 … card-5 20002 element-5 36级 龙卷 fill-thin-green 10000/1481 上阵 • … card-5 30002 element-4 6级 雷矛 … resources diamond 10000 gold 997K energy',
    'UI_PetPage',
  ],
  ['神话 (portrait-6) (80002) element-1 lock 剑阵 传说 portrait-5 20002 element-5 龙卷', 'UI_PetPage', 'UI_PetPage/PetView/btn_library'],

  ['<pet/202> gain_study … 攻击+5.2%,生命+5.2% 出战 升星 •', 'UI_PetListView', 'UI_PetListView/btn_right'],
  ['<pet/201> gain_speed 晨跑 4级 开战后48秒内，伤害提高30%', 'UI_PetListView', 'UI_PetListView/btn_skill_detail'],
  ['<pet/204> life_sweet … 激活成功', 'UI_PetListView', 'UI_PetListView/list_pet/3', 'UI_PetListView/btn_active', 'UI_PetGetDlg/btn_close'],
  ['已装配的技能 row-lock 空位', 'UI_PetListView', 'UI_PetListView/tab_2', 'UI_PetListView/skill_hole_2', 'UI_PetListView/btn_cancel'],
  ['获得宠物 <pet/204> 糖卷蜗 传说', 'UI_PetListView', 'UI_PetListView/list_pet/3', 'UI_PetListView/btn_active'],
  [
    '<pet/202> plus • … 水滴豹 宠物 技能 •',
    'UI_PetListView',
    'UI_PetListView/btn_right',
    'UI_PetListView/btn_load',
    'UI_PetListView/tab_2',
  ],
  ['4星 攻击+5.4%,生命+5.4% … 201 96/5 … 升星成功', 'UI_PetListView', 'UI_PetListView/btn_upgrade', 'UI_PetUpgradeDlg/btn_confirm'],
  [
    'star star star star star gain_speed 5星 攻击+6%,生命+6% 已满星 … 升星成功',
    'UI_PetListView',
    'UI_PetListView/btn_upgrade',
    'UI_PetUpgradeDlg/btn_confirm',
    'UI_PetUpgradeDlg/btn_confirm',
  ],
  ['核心阵容 上阵的核心会在战斗中陪你冒险', 'UI_PetPage', 'UI_PetPage/PetView/btn_help'],
  [
    'hole-chosen plus • plus • life_wings … gain_study 伤害+4%；主线、无尽和打龙开战时多选1张技能卡，3星起2张 装配',
    'UI_PetListView',
    'UI_PetListView/tab_2',
    'UI_PetListView/skill_hole_1',
    'UI_PetListView/list_skill/1/btn_unload',
  ],
  [
    'plus • plus • plus • … row-lock 空位 row-lock 空位 row-lock 空位',
    'UI_PetListView',
    'UI_PetListView/tab_2',
    'UI_PetListView/btn_preset_2',
  ],

  // Ranks
  [
    '<weapon/3> <hero/300> medal-3 玩家3 58关 … crown medal-1 玩家1 58关 … 4 300 玩家4 58关 medal-1 300 玩家1 58关 主线关卡 way-first • 主线关卡 史莱姆大战 僵尸狂潮',
    'UI_RankView',
  ],
  ['玩家1 3关 史莱姆大战', 'UI_RankView', 'UI_RankView/list_tab/1'],
  [
    '首通第60关 虚位以待 未达成 row-done diamond 30 首通第5关 300 玩家1 已领取',
    'UI_RankRewardDlg',
    'UI_RankRewardDlg/list_reward/0/btn_get',
  ],
  [
    '玩家信息 <hero/300> <weapon/3> … 最高关卡 火山口 … <core/50001> element-2 … 300 50 编号：2 复制 玩家2 拉黑 删除好友',
    'UI_RankView',
    'UI_RankView/list_rank/1/head',
  ],
  [
    '虚位以待 medal-3 … 暂无排名 未上榜 300 玩家1 -- 出发 ticket_endless 1 • 无尽挑战 剩余 4天13: … tier-1 当前段位\n青铜 … resources ticket_endless 100',
    'UI_EndlessRankView',
  ],
  [
    '未上榜 赛季奖励 剩余 4天13: … medal-1 diamond 100 … medal-2 2-3 diamond 80 … 51+ diamond 20 … 每日奖励 剩余 13: … medal-1 book_training 10',
    'UI_EndlessRankView',
    'UI_EndlessRankView/btn_rank_reward',
  ],
  ['未上榜 300 玩家1 -- 挑战 ticket_pvp 1 • 竞技场 剩余 4天13: … resources ticket_pvp 100', 'UI_PVPRankView'],
  ['foe-1 <weapon/3> <hero/300> 玩家 … 1000分 挑战 foe-2', 'UI_PvpMatchDlg'],
  ['medal-1 玩家1 10.00M … 伤害 medal-1 300 玩家1 10.00M', 'UI_GuildBossRankView'],
  [
    'step-2 虚位以待 … medal-1 橡果 10.00M … medal-1 ui_union_flag_1 ui_union_flag_logo_1 橡果 营长 玩家1 10.00M 营地讨伐 个人讨伐 营地讨伐',
    'UI_GuildBossRankView',
    'UI_GuildBossRankView/list_tab/1',
  ],

  ['攻击 8895 生命 13349 最高关卡 火山口 … 编号：1 复制 玩家1 出战核心', 'UI_RankView', 'UI_RankView/list_rank/0/head'],
  ['玩家2 取消拉黑 加好友', 'UI_RankView', 'UI_RankView/list_rank/1/head', 'UI_OtherPlayerInfoDlg/btn_black'],
  ['无尽挑战 每周一开始新的赛季', 'UI_EndlessRankView', 'UI_EndlessRankView/btn_help'],
  ['竞技场 战胜对手获得20积分', 'UI_PVPRankView', 'UI_PVPRankView/btn_help'],
  [
    '首领试炼 way-bands 排名奖励 未上榜 … medal-1 diamond 300',
    'UI_BossTrialView',
    'UI_BossTrialView/btn_rank',
    'UI_RankTemplateView/btn_reward',
  ],

  ['暂无排名 未上榜 300 玩家1 -- 首领试炼', 'UI_BossTrialView', 'UI_BossTrialView/btn_rank'],
  ['营地首领 每天可以挑战2次', 'UI_GuildBossRankView', 'UI_GuildBossRankView/btn_help'],

  // Offers
  [
    '每日充值 累计达标 fill-thin-green card_advanced 1 ticket_gacha 2 box_core 20 剩余时间：6天13时59分 2天 4天 7天 row-done 第一天 diamond 60 key_normal 1 book_training 15 … 60/60 已领取 第二天 diamond 60 key_normal 1 book_training 20 前往充值 … tab-chosen 每日60 diamond 每日300 diamond • resources diamond',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/cont/UI_ActDailyRecharge/0/list_recharge/0/btn_get',
  ],
  [
    '签到好礼 • 累计充值 特惠礼包 •',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/2',
    'UI_ActContainer4View2/cont/UI_ActSumRecharge/0/list_recharge/0/btn_get',
  ],
  [
    '签到好礼 免费 剩余时间：4天13时59分 签到豪礼 diamond 40 key_normal 2 lock diamond 30 补签 周一 … row-take key_normal 3 core_essence 80 lock 签到 周三 未开启 core_essence 60 card_advanced 1 lock 周四 … lock 周日 … ¥12',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/1',
  ],
  [
    '11月29日前的每一笔充值都算数 row-take 累计充值 60 key_normal 2 gold 20000 领取 100% 10000/60',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/2',
  ],
  [
    'row-take 每日免费礼包 diamond 10 stone_enhance 40 免费 限购 0/1 每日视频礼包 key_normal 1 book_training 5 video 观看 限购 0/1 每日材料礼包 core_essence 60 stone_promote 40 diamond 60 购买 tag-red 限购 0/1 7折 每日特惠 diamond 60 key_normal 1 book_training 20 ¥3 tag-red 限购 0/1 超值 tab-chosen 每日 • 每周 • 每月 • 剩余时间：0天13时59分 … 每日充值 • 签到好礼 • 累计充值 • 特惠礼包 •',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/3',
  ],
  [
    'row-done 每日免费礼包 diamond 10 stone_enhance 40 tick 限购 1/1 已领取',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/3',
    'UI_ActContainer4View2/cont/UI_ActTehui/0/list_tehui/0/btn_free',
  ],
  [
    'row-done 每日视频礼包 key_normal 1 book_training 5 tick 限购 1/1 已领取',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/3',
    'UI_ActContainer4View2/cont/UI_ActTehui/0/list_tehui/1/btn_video',
  ],
  [
    '宝石通行证 … energy 50/50 等级 40 … row-take row-take key_normal 1 key_advanced 1 领取 领取 35 … 一键领取 宝石通行证 • 宠物通行证 等级基金 • 英雄通行证 付费奖励已解锁',
    'UI_ActPassView',
  ],
  [
    'row-done row-done gem_dust 46 gem_dust 92 已领取 已领取 36 … (一键领取) 宝石通行证 宠物通行证',
    'UI_ActPassView',
    'UI_ActPassView/btn_get',
  ],
  [
    'banner-fund 等级基金 账号等级就是基金等级 免费 等级 付费 row-take diamond 30 diamond 120 lock 领取 未解锁 35 … 一键领取 解锁奖励 ¥68',
    'UI_ActPassView',
    'UI_ActPassView/list_btn/2',
  ],
  ['banner-heroes 英雄通行证 升级英雄提升等级 … 0/100 等级 0', 'UI_ActPassView', 'UI_ActPassView/list_btn/3'],
  [
    'banner-pets 宠物通行证 … 0/50 等级 0 … core_essence 22 core_essence 44 lock 未达成 未解锁 1 … 解锁奖励 ¥30',
    'UI_ActPassView',
    'UI_ActPassView/list_btn/1',
  ],
  [
    '<efx/panel_1> guest-1 day-take 第一天 core_50003 20 diamond 100 day-take 第二天 … key_advanced 1 领取 首充礼包 core_50003 ¥6 301 ¥30 500 ¥98 50003 购买当天起，每天领取一份；每档限购一次 火龙',
    'UI_FirstRechargeDlg',
  ],
  ['<efx/panel_2> guest-2 day 第一天 301 1 diamond 300 … card_advanced 2 ¥30 首充礼包', 'UI_FirstRechargeDlg', 'UI_FirstRechargeDlg/tab_1'],
  ['<efx/panel_3> guest-3 day 第一天 500 1 … ¥98', 'UI_FirstRechargeDlg', 'UI_FirstRechargeDlg/tab_2'],
  [
    '月卡 tag-green diamond 80 续费 ¥30 立即获得 diamond 300 剩余 10天00小时 免看视频，直接领奖励 每8分钟恢复1点体力 每天 … diamond 120 key_normal 1 续费 ¥68 立即获得 diamond 680 … row-take 领取 diamond 100 key_normal 1 见面礼 … row-take 领取 card_advanced 2 diamond 200',
    'UI_MonthCardDlg',
  ],
  [
    'column month-card ui_main_btn_pay_first',
    'UI_MainPage',
    'UI_MainPage/MainView/btn_month_card',
    'UI_MonthCardDlg/linkReward/btn_get',
    'UI_MonthCardDlg/com_traffic/btn_get',
  ],
  ['row-done card_advanced 2 diamond 200 两张月卡都生效 领取一次 已领取', 'UI_MonthCardDlg', 'UI_MonthCardDlg/linkReward/btn_get'],
  ['row-done diamond 100 key_normal 1 见面礼 … 已领取', 'UI_MonthCardDlg', 'UI_MonthCardDlg/com_traffic/btn_get'],
  [
    '<hero/500> 剩余 2天13:59 … diamond 120 购买 限购 0/3 ticket_gacha 1 扭蛋券 8折 diamond 190 购买 限购 0/2 card_advanced 1',
    'UI_MainPage',
    'UI_MainPage/MainView/list_act/9/btn_act',
  ],
  ['购买 限购 1/3 ticket_gacha 1 扭蛋券', 'UI_MainPage', 'UI_MainPage/MainView/list_act/9/btn_act', 'UI_LimitBuyDlg/list_limit/0/btn_buy'],
  [
    'row-done tag-grey 限购 3/3 ticket_gacha 1 扭蛋券 8折 已售罄',
    'UI_MainPage',
    'UI_MainPage/MainView/list_act/9/btn_act',
    ...Array(3).fill('UI_LimitBuyDlg/list_limit/0/btn_buy'),
  ],
  [
    'row-done key_normal 3 core_essence 80 lock tick 周三 已签到',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/1',
    'UI_ActContainer4View2/cont/UI_ActSignIn/0/list_sign/2/btn_sign',
  ],
  [
    '核心碎片自选箱 本周限购 0/15 box_core 1 coin_dragon 30 … 洗练石 今日限购 0/1 stone_refine 5 coin_dragon 15 … 雷鸣弓 限购 0/1 weapon_2 1 coin_dragon 500 resources coin_dragon 10000',
    'UI_LoongView',
    'UI_LoongView/btn_shop',
  ],
  [
    '营地商店 英雄碎片自选箱 本周限购 0/10 box_hero 1 camp_coin 40 … row-lock 核心精华 今日限购 0/2 core_essence 30 lock 营地2级解锁',
    'UI_CampView',
    'UI_CampView/list_camp/3/img_bg',
  ],

  [
    'card_advanced 2 soul_weapon 1 box_hero 30 … diamond 300 key_advanced 1 stone_promote 60 领取 当日充值 100% 300/300',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/cont/UI_ActDailyRecharge/0/tab1',
  ],

  ['每日充值 每天充值达到指定金额即可领取奖励。', 'UI_ActContainer4View2', 'UI_ActContainer4View2/cont/UI_ActDailyRecharge/0/btn_info'],
  [
    '每月特惠 diamond 600 box_hero 20 key_advanced 3 ¥30 tag-red 限购 0/1 超值 … tab-chosen 每月 • 剩余时间：15天13时59分',
    'UI_ActContainer4View2',
    'UI_ActContainer4View2/list_tab/3',
    'UI_ActContainer4View2/cont/UI_ActTehui/0/btn_month',
  ],
  ['tab-chosen 每周', 'UI_ActContainer4View2', 'UI_ActContainer4View2/list_tab/3', 'UI_ActContainer4View2/cont/UI_ActTehui/0/btn_week'],

  // Shop
  [
    '免费开启 video 今日剩余 200 次 稀有 1.8% … 开1次 key_normal 1 开10次 key_normal 10 • • • … 开10次 key_advanced 10 • • • … diamond 80 stone_enhance 160 … 第5关礼包 … ¥6 首充额外赠送 60 60',
    'UI_ShopPage',
  ],
  [
    '材料 row-take 每日补给 限购 0/1 • 免费 stone_enhance 50 强化石 限购 0/3 diamond 40 stone_enhance 200 升品石 限购 0/3 … 材料自选箱 限购 0/2 diamond 48 box_choice 1 tag-red 8折 awning-gold … 视频金币 限购 0/3 • 免费 gold 10000',
    'UI_ShopPage',
  ],
  [
    'row-done 每日补给 限购 1/1 stone_enhance 50 tag-grey 已售罄',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/3/list_material/0/btn_free',
  ],
  [
    '普通宝箱 点击任意处关闭 … 再开1次 key_normal 1 再开10次 … 今日剩余 190 次',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_ten',
  ],
  [
    'stone_enhance 400 强化石 购买 diamond 80 50% 2',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/3/list_material/1/btn_buy',
    'UI_ShopBuyConfirmDlg2/counter/btn_add',
  ],
  [
    '高级宝箱 点击任意处关闭 … 再开1次 key_advanced 1 再开10次 key_advanced 10 • • 今日剩余 98 次 … resources diamond 10000 key_advanced 98 key_normal 100',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/0/comp_box_2/btn_one',
    'UI_ShopBoxGetItemDlg/btn_one',
  ],
  ['视频金币 限购 1/3', 'UI_ShopPage', 'UI_ShopPage/ShopView/list_shop/4/list_coin/1/btn_free'],
  [
    '一袋金币 限购 1/5 … resources diamond 9950',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/4/list_coin/2/btn_buy',
    'UI_ShopBuyConfirmDlg2/btn_buy',
  ],
  ['稀有宝石 1.8% … tab-chosen 普通宝箱', 'UI_ShopRandomExplainDlg'],
  ['神话宝石 0.6% … tab-chosen 高级宝箱', 'UI_ShopPage', 'UI_ShopPage/ShopView/list_shop/0/comp_box_2/btn_info'],
  ['energy 今日剩余 3 次 +10 购买 diamond 50 领取 video • energy 今日剩余 2 次 +30 … 食物 4/4', 'UI_PowerBuyDlg', 'UI_PowerBuyDlg/btn_buy'],
  ['ticket_dragon 今日剩余 2 次 +1 购买 diamond 50 领取 video • ticket_dragon 今日剩余 2 次 +1', 'UI_DragonTicketBuyDlg'],
  ['ticket_dragon 今日剩余 2 次 +1 购买 diamond 50 … 今日剩余 1 次 +1', 'UI_DragonTicketBuyDlg', 'UI_DragonTicketBuyDlg/btn_buy'],

  ['第10关礼包', 'UI_ShopPage', 'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_right'],
  [
    '第5关礼包',
    'UI_ShopPage',
    'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_right',
    'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_left',
  ],
  ['lock 通过第60关解锁', 'UI_ShopPage', ...Array(11).fill('UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_right')],
  ['购买 diamond 100 … 第10关礼包', 'UI_ShopPage', 'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_buy'],
  ['今日剩余 189 次', 'UI_ShopPage', 'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_one', 'UI_ShopBoxGetItemDlg/btn_ten'],
  ['无尽门票 ticket_endless 今日剩余 2 次 +1 购买 diamond 50', 'UI_EndlessTicketBuyDlg'],
  ['食堂 前往 食物 0/4', 'UI_PowerBuyDlg', 'UI_PowerBuyDlg/btn_jump2', 'UI_FoodView/btn_get', 'UI_FoodView/com_bottom/$btn_close'],
  ['ticket_endless 今日剩余 1 次 +1', 'UI_EndlessTicketBuyDlg', 'UI_EndlessTicketBuyDlg/btn_video'],
  ['(购买 diamond 50) … 购买次数不足', 'UI_DragonTicketBuyDlg', ...Array(3).fill('UI_DragonTicketBuyDlg/btn_buy')],

  // The player, mail and settings
  ['攻击 8895 生命 13349 最高关卡 火山口 300 0% 50 编号：1 … 玩家1', 'UI_UserDlg'],
  [
    '301 300 301 tag-green 使用中 302 500 600 cell-lock 风铃的头像',
    'UI_UserDlg',
    'UI_UserDlg/tab_head',
    'UI_UserDlg/list_head/1',
    'UI_UserDlg/btn_use',
  ],
  ['rename 100/1 确定 1至10个字', 'UI_RenameDlg'],
  ['row-take mail gift 2023-11-15 信 dot (删除已读) 一键领取', 'UI_MailDlg'],
  ['mail-open … 有效期至 2023-12-15 信 … gold 5 领取', 'UI_MailDlg', 'UI_MailDlg/list_mail/0'],
  ['tick 2023-11-15 信 已领取 删除已读 (一键领取)', 'UI_MailDlg', 'UI_MailDlg/btn_get'],
  ['邮件 (删除已读) (一键领取) 暂无邮件', 'UI_MailDlg', 'UI_MailDlg/btn_get', 'UI_MailDlg/btn_delete'],
  ['联系客服 音乐 音效 switch-off switch-on', 'UI_SettingDlg', 'UI_SettingDlg/btn_music'],

  ['switch-on switch-off', 'UI_SettingDlg', 'UI_SettingDlg/btn_music', 'UI_SettingDlg/btn_sound'],
  ['用户协议 欢迎来到', 'UI_SettingDlg', 'UI_SettingDlg/btn_user'],
  ['隐私条款 我们重视', 'UI_SettingDlg', 'UI_SettingDlg/btn_private'],
  ['已复制到剪切板', 'UI_UserDlg', 'UI_UserDlg/btn_copy'],
  ['已复制到剪切板', 'UI_RankView', 'UI_RankView/list_rank/1/head', 'UI_OtherPlayerInfoDlg/btn_copy'],
  ['勇士，森林里的怪物又躁动起来了。 … 2023-11-15 欢迎来到橡果大陆', 'UI_MoreMenu', 'UI_MoreMenu/btn_notice'],

  // Teams
  ['chapter_2_1 第4关 · 苔藓洞 … 玩家1 … 邀请玩家 快速组队 (开始挑战) ticket_team energy 1 10 resources ticket_team 100', 'UI_TeamView'],
  ['玩家1 disc <hero/300> <weapon/3> 战力 … 移除 开始挑战', 'UI_TeamView', 'UI_TeamView/btn_fast'],
  ['关卡奖励 gold 6300 stone_promote 42', 'UI_TeamView', 'UI_TeamView/btn_help'],
  ['300 同意 拒绝 玩家2 50级', 'UI_BeInvitedDlg'],
  ['(一键邀请) 刷新 暂时没有可邀请的玩家', 'UI_InviteDlg'],
])('players see "%s" on %s %s', async (seen, screen, ...taps) => {
  await openScreen(screen);
  for (const path of taps) await tapAt(path);
  expectSeen(seen, [readAll(), ...told].join(' '));
});

test.each<[item: number, seen: string]>([
  [E_ItemId.Gold, '物品信息 金币 gold 精良 到哪里都用得上的叶纹金币。 … 巡逻 function_patrol 前往'],
  [E_ItemId.MaterialBox, '任选一项 材料自选箱 box_choice 史诗 … stone_enhance 300 stone_promote 60'],
  [50, '每10个可合成 英雄碎片 shard_hero 稀有 … box_hero 1'],
  [300, '英雄信息 … 橡果 100 1000 300'],
  [701, '武器信息 … 翼剑 weapon_1'],
  [8021, '核心信息 <core/20001> 旋风碎片 core_20001 旋风碎片 稀有 … 呼啸的风刃划开一条道路。'],
])('the details of item %i tell "%s"', async (item, seen) => {
  ItemUtil.showItemInfo(item);
  await settle();
  expectSeen(seen);
});

const reward = [{ ItemId: E_ItemId.Diamond, ItemCount: 50 }];
const notices = ['早', '晚'].map((Title) => ({ Title, Info: `${Title}上好`, NoticeTime: 0, NoClose: 0 }));
test.each<[seen: string, screen: keyof Screens, data: object, tap?: string]>([
  ['等级提升 12 级 diamond 50', 'UI_AccountUpDlg', { level: 12, reward }],
  ['上期段位 2 赛季奖励 diamond 50', 'UI_EndlessLastRankDlg', { rank: 2, reward }],
  [
    '我的排名 2 赛季 diamond 80 book_training 64 每日 book_training … row-chosen medal-2 2-3 diamond 80 book_training 64 tag-orange 我的 4-10 diamond 60',
    'UI_EndlessRankRewardView',
    { rank: 2, rankType: E_RankType.Endless },
  ],
  ['guest-2 day 第一天 301 1 diamond 300', 'UI_FirstRechargeDlg', { tab: 1 }],
  ['diamond 80 stone_enhance 160 … 第5关礼包', 'UI_ShopMissionGiftDlg', {}],
  [
    'energy 20 体力 购买 diamond 100',
    'UI_ShopBuyConfirmDlg',
    { cost: reward[0], reward: { ItemId: E_ItemId.Energy, ItemCount: 10 }, cnt: 2 },
  ],
  ['宠物、宠物饼干 20% … 消耗扭蛋券转动扭蛋机', 'UI_RandomExplainDlg', { RandonType: E_RandomExplainType.Gacha2, helpId: 2 }],
  ['幸运转盘 功能解锁 转一转，好运来 … function_wheel', 'UI_UnlockDlg', { id: E_OpenId.LuckyWheel }],
  ['<hero/300> … 散步的时候捡到了这些，送给你！ … diamond 50 … diamond 10000/50 拒绝 购买', 'UI_TriggerGiftView2', {}],
  ['早上好 早 晚', 'UI_NoticeDlg', { NoticeInfos: notices }],
  ['晚上好 早 晚', 'UI_NoticeDlg', { NoticeInfos: notices }, 'UI_NoticeDlg/list_group/1'],
])('players are told "%s" on %s', async (seen, screen, data, button) => {
  fm.shopCtrl.CS_Shop_Page();
  fm.RankCtrl.CS_EndLessSeason_EndLessScene();
  const GiftInfo = { Id: 1, Group: 1, Type: 1, Consume: reward, Reward: reward, RefuseReward: [], EndTime: 0 };
  fm.taskCtrl.SC_SCRandomGiftPush({ GiftInfo, NextRandGiftTime: 0 });
  await settle();
  uiMgr.show(screen, data as never);
  await settle();
  if (button) await tapAt(button);
  expectSeen(seen);
});

test.each<[clock: string, ...taps: string[]]>([
  ['UI_SevenDayMissionDlg/lbl_time', 'UI_MainPage/MainView/list_act/1/btn_act'],
  ['UI_LimitBuyDlg/lbl_time', 'UI_MainPage/MainView/list_act/9/btn_act'],
  ['UI_EndlessRankView/lbl_time', 'UI_EndlessRankView'],
  ['UI_EndlessRankRewardView/lbl_timeDaily', 'UI_EndlessRankView/btn_rank_reward'],
  ['UI_ActContainer4View2/cont/UI_ActDailyRecharge/0/lbl_time', 'UI_ActContainer4View2/list_tab/0'],
  ['UI_ActContainer4View2/cont/UI_ActSignIn/0/lbl_time', 'UI_ActContainer4View2/list_tab/1'],
  ['UI_ActContainer4View2/cont/UI_ActTehui/0/lbl_time', 'UI_ActContainer4View2/list_tab/3'],
])('the clock %s runs', async (clock, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) if (path.includes('/')) await tapAt(path);
  const time = () => (find(clock) as KitText).text;
  const before = time();
  await settle(100);
  expect(time()).not.toBe(before);
});

test.each<[ground: string, tab?: string]>([
  ['UI_ShopPage/tile'],
  ['UI_ChallengeView/tile'],
  ['UI_LibraryView/tile'],
  ['UI_HeroListView/tile'],
  ['UI_EquipDecomposeView/tile'],
  ['UI_EquipPage/EquipView/tile'],
  ['UI_ActPassView/ground/tile'],
  ['UI_TeamView/ground/tile'],
  ['UI_ActFlipMainView/cont/UI_ActFlipShop/0/tile', 'UI_ActFlipMainView/list_tab/1'],
])('the ground of %s has a pattern', async (ground, tab) => {
  await openScreen(ground.split('/')[0] ?? '');
  if (tab) await tapAt(tab);
  expect((find(ground) as KitLoader).url).toMatch(/tile|texture/);
});

test.each<[screen: keyof Screens, ...taps: string[]]>([
  ['UI_AtkTalentView', 'UI_CampView/btn_talent'],
  ['UI_CampMissionDlg', 'UI_CampView/list_camp/2/img_bg'],
  ['UI_ShopTempDlg', 'UI_CampView/list_camp/3/img_bg'],
  ['UI_GuildBossRankView', 'UI_CampBossView/btn_rank'],
])('%s closes when the player is sent away from the guild', async (screen, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(opened(screen)).toBeDefined();
  fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason: -1 } as SCGuildPush);
  await settle();
  expect(opened(screen)).toBeUndefined();
});

test('the main task on the home page counts while the player is doing it, and leads there', async () => {
  await openScreen('UI_MainPage');
  fm.taskCtrl.SC_TaskPush2({ Stat: 0, Value: 0 });
  await settle();
  expect(readAll()).toContain('通过第1关 (0/1) 0% diamond 50 前往');
  await tapAt('UI_MainPage/MainView/task');
  expect(fm.guideCtrl.hasGuide).toBe(true);
});

test.each<[screen: keyof Screens, entrance: number]>([
  ['UI_LimitBuyDlg', 9],
  ['UI_SevenDayMissionDlg', 1],
])('%s closes when its activity ends', async (screen, entrance) => {
  await openScreen('UI_MainPage');
  await tapAt(`UI_MainPage/MainView/list_act/${entrance}/btn_act`);
  expect(opened(screen)).toBeDefined();
  fm.actCtrl.resetActList([]);
  await settle();
  expect([told, opened(screen)]).toEqual([['活动已结束'], undefined]);
});

test.each([
  ['UI_ActContainer4View2', 'list_tab'],
  ['UI_ActPassView', 'list_btn'],
  ['UI_ActFlipMainView', 'list_tab'],
  ['UI_DrawView', 'list_tab'],
  ['UI_RankView', 'list_tab'],
  ['UI_GuildBossRankView', 'list_tab'],
])('on %s only the open tab is marked, and all tabs have room', async (screen, tabs) => {
  await openScreen(screen);
  const list = find(`${screen}/${tabs}`) as KitList;
  const marked = () => list.children.flatMap((tab, i) => ((tab as KitButton).selected ? i : []));
  expect(marked()).toEqual([0]);
  await tapAt(`${screen}/${tabs}/1`);
  expect(marked()).toEqual([1]);
  const last = list.children.at(-1) as KitButton;
  expect(last.x + last.width).toBeLessThanOrEqual(list.width);
});

test('the home page fills a high window, also behind the status bar', async () => {
  const { frameWidth, frameHeight } = screen;
  fitScreen(750, 2000);
  app.events.emit('resize');
  await openScreen('UI_MainPage');
  const ground = find('UI_MainPage/img_ground') as KitObject;
  const edges = [0, ground.height].map((y) => ground.localToGlobal(0, y).y);
  fitScreen(frameWidth, frameHeight);
  app.events.emit('resize');
  // Places are counted from the top of a window with 1334 units, which has the same middle.
  expect(edges).toEqual([667 - 1000, 667 + 1000]);
});

test('a new level that a patrol has brought is celebrated when its dialog is closed', async () => {
  await openScreen('UI_PatrolDlg');
  fm.userCtrl.SC_ExpPush({ Level: 60, Exp: 0, ChangeReason: 0, LevelUpReward: [] });
  await settle();
  expect(opened('UI_AccountUpDlg')).toBeUndefined();
  opened('UI_PatrolDlg')?.close();
  await settle();
  expect(opened('UI_AccountUpDlg')).toBeDefined();
});

test('the limited offers are loaded again at midnight', async () => {
  await openScreen('UI_MainPage');
  await tapAt('UI_MainPage/MainView/list_act/9/btn_act');
  accepted.length = 0;
  fm.SystemCtrl.emit(E_SystemCtrl.CrossDay);
  expect(accepted).toEqual(['shop.limit.page']);
});

test('the menu leads to no page that is still locked', async () => {
  await openScreen('UI_MainMenu');
  fm.SystemCtrl.unlockFuncs = [];
  fm.SystemCtrl.emit(E_SystemCtrl.FunctionEnabled);
  expect(readAll()).toContain(
    '(menu-shop) 商店 lock (menu-equip) 装备 lock menu-fight 战斗 • (menu-pet) 伙伴 lock (menu-island) 岛屿 lock',
  );
  await tapAt('UI_MainMenu/btn_shop');
  expect([told, opened('UI_ShopPage'), opened('UI_MainMenu')?.ctrl_page.selectedIndex]).toEqual([
    ['通过3关解锁'],
    undefined,
    E_PageIndex.BATTLE,
  ]);
  await openScreen('UI_MoreMenu');
  expect(readAll()).not.toMatch(/邮件|公告|好友|功能预告/);
});

test.each<[news: string, screen: keyof Screens, data: object, sound: E_AudioKey]>([
  ['function', 'UI_UnlockDlg', { id: E_OpenId.Shop }, E_AudioKey.UNLOCK],
  ['level', 'UI_AccountUpDlg', { level: 12, reward: [] }, E_AudioKey.ACCOUNT_UP],
  ['star', 'UI_TipsEffect', { type: E_TipsEffect.Star }, E_AudioKey.LEVEL_UP],
  ['strength', 'UI_TipsEffect', { type: E_TipsEffect.ATK, power: 1, add: 1 }, E_AudioKey.POWER_UP],
])('a new %s is heard', async (_, screen, data, sound) => {
  uiMgr.show(screen, data as never);
  await settle();
  expect(vi.mocked(soundMgr.playEffect).mock.calls.map(([heard]) => heard)).toContain(sound);
});

test('the home page has music', async () => {
  const play = vi.spyOn(soundMgr, 'playBGM');
  await openScreen('UI_MainMenu');
  expect(play).toHaveBeenCalledWith(E_AudioKey.BGM_MAIN);
});

test.each([
  ['UI_EndlessRankView/btn_start', E_ReturnUIType.Endless],
  ['UI_PvpMatchDlg/list_match/0/btn_match', E_ReturnUIType.Pvp],
])('after a battle from %s the player comes back there', async (button, screen) => {
  await openScreen(button.split('/')[0] ?? '');
  await tapAt(button);
  expect(fm.uiCtrl.returnUI).toBe(screen);
});

test('before a battle the player is told that a place of the line-up is free', async () => {
  const { coreCtrl } = fm;
  await openScreen('UI_PetPage');
  expect(GameStart.judgeCoreLen()).toBe(false);
  await openScreen('UI_TalentChallengeView');
  coreCtrl.coreTeam = coreCtrl.coreTeam.slice(1);
  await tapAt('UI_TalentChallengeView/list_level/0/btn_start');
  expect([accepted, readAll()]).toEqual([[], expect.stringContaining('宠物上阵数量不足！请前往配置')]);
  await tapAt('UI_ConfirmDlg/btn_confirm');
  expect(opened('UI_CoreTeamChangeDlg')).toBeDefined();
});

test('after a lost battle a stage gift can be bought, and a way to gold leads to its part of the shop', async () => {
  fm.shopCtrl.CS_Shop_Page();
  await openScreen('UI_ShopMissionGiftDlg');
  await tapAt('UI_ShopMissionGiftDlg/btn_buy');
  expect([accepted, opened('UI_ShopMissionGiftDlg')]).toEqual([['trigger.level.reward'], undefined]);
  uiMgr.show('UI_ShopPage', { pos: E_ShopPos.Gold });
  await settle();
  expect(opened('UI_ShopPage')?.ShopView.scroller?.y).toBeGreaterThan(1000);
});

test('the first recharge is offered on the home page once, after the guide has asked for it', async () => {
  fm.uiCtrl.tryOpenFirstRecharge = true;
  const offers = [];
  for (let visit = 0; visit < 2; visit++) {
    await openScreen('UI_MainPage');
    offers.push(opened('UI_FirstRechargeDlg') !== undefined);
    uiMgr.init();
  }
  expect(offers).toEqual([true, false]);
});

test('the icon of a new function flies to its button, and then the dialog is gone', async () => {
  await openScreen('UI_MainMenu');
  await openScreen('UI_MainPage');
  uiMgr.show('UI_UnlockDlg', { id: E_OpenId.Shop });
  await settle();
  const icon = opened('UI_UnlockDlg')?.icon_func;
  const button = opened('UI_MainMenu')?.btn_shop;
  await tapAt('UI_UnlockDlg/btn_next');
  expect(icon?.x).toBeCloseTo((button?.x ?? 0) + (button?.width ?? 0) / 2);
  await settle();
  expect(opened('UI_UnlockDlg')).toBeUndefined();
});

test('a way to a screen that lies below another one opens it anew, and closes the old one', async () => {
  await openScreen('UI_PetListView');
  const old = opened('UI_PetListView');
  await openScreen('UI_TeamView');
  fm.uiCtrl.jumpTo(E_JumpType.PetList);
  await settle();
  expect([old?.isDisposed, opened('UI_PetListView')?.isShown]).toEqual([true, true]);
});

test('the menu follows a page that was opened elsewhere', async () => {
  await openScreen('UI_MainMenu');
  const pages = ['UI_MainPage', 'UI_EquipPage', 'UI_PetPage', 'UI_ShopPage', 'UI_IslandPage'];
  for (const page of pages) {
    await openScreen(page);
    expect(opened('UI_MainMenu')?.ctrl_page.selectedIndex).toBe(pages.indexOf(page));
  }
  await tapAt('UI_MainMenu/btn_pet');
  expect([opened('UI_PetPage') !== undefined, opened('UI_IslandPage')]).toEqual([true, undefined]);
  const tabs = [opened('UI_MainMenu')?.btn_pet, opened('UI_MainMenu')?.btn_base];
  expect(tabs.map((tab) => tab?.floatAnim.isPlaying)).toEqual([true, false]);
  // Without a connection the player gives up.
  vi.spyOn(uiMgr, 'show').mockResolvedValueOnce(false);
  await tapAt('UI_MainMenu/btn_shop');
  expect(opened('UI_MainMenu')?.ctrl_page.selectedIndex).toBe(pages.indexOf('UI_PetPage'));
});
