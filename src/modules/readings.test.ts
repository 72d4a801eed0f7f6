import { beforeEach, test } from 'vitest';
import { useScreens } from '../screens.fixture';
import { openScreen, tapAt, usePlayer } from './player.fixture';
import { expectSeen } from './reading.fixture';
import { GameStart } from './shared/GameStart';

import.meta.glob('./**/view/*.ts', { eager: true });
useScreens('Common');
beforeEach(() => GameStart.resetRed());
usePlayer();

// What does not matter is left out as "…".
test.each<[seen: string, screen: string, ...taps: string[]]>([
  // Guild
  ['ui_union_flag_1 ui_union_flag_logo_1 橡果 <hero/300> <hero/300> 等级 1 成员 2/50', 'UI_CampView'],
  [
    'ui_camp_panel_1 • ui_camp_panel_2 ui_camp_panel_3 • ui_camp_panel_4 ui_camp_panel_5 • tent 营地大厅 resources diamond 10000 gold 997K energy 30/40',
    'UI_CampView',
  ],
  ['攻击天赋 •', 'UI_CampView', 'UI_CampView/btn_talent', 'UI_AtkTalentView/com_bottom/$btn_close'],
  [
    '营地大厅 •',
    'UI_CampView',
    'UI_CampView/btn_camp',
    'UI_CampCenterView/btn_apply',
    'UI_CampApplyDlg/com_frame/$btn_close',
    'UI_CampCenterView/com_bottom/$btn_close',
  ],
  [
    'ui_union_flag_1 ui_union_flag_logo_3 橡果 <hero/300>',
    'UI_CampView',
    'UI_CampView/btn_camp',
    'UI_CampCenterView/btn_change_flag',
    'UI_CampChangeFlagDlg/list_flag/2',
    'UI_CampChangeFlagDlg/btn_save',
    'UI_CampChangeFlagDlg/com_frame/$btn_close',
    'UI_CampCenterView/com_bottom/$btn_close',
  ],
  ['橡果 改名 编号 1 成员 2/50 1% 30/3000 1 暂无公告', 'UI_CampCenterView'],
  ['row-chosen 300 玩家1 tag-orange 营长 战力 32361 在线 今日/总贡献 30/30 300 玩家2 tag-grey 成员', 'UI_CampCenterView'],
  ['tab-chosen 日志 camp_coin 玩家1 为营地捐献，贡献 +30 2023-11-15', 'UI_CampCenterView', 'UI_CampCenterView/btn_history'],
  ['1至10个字 取消 (diamond 200 改名)', 'UI_CampCenterView', 'UI_CampCenterView/btn_rename'],
  ['取消 (保存)', 'UI_CampCenterView', 'UI_CampCenterView/btn_notice'],
  ['300 玩家3 战力 32009 拒绝 同意 全部拒绝 全部同意', 'UI_CampApplyDlg'],
  ['退出营地 • tab-chosen 成员', 'UI_CampCenterView', 'UI_CampCenterView/btn_apply', 'UI_CampApplyDlg/com_frame/$btn_close'],
  [
    '退出营地 tab-chosen 成员',
    'UI_CampCenterView',
    'UI_CampCenterView/btn_apply',
    'UI_CampApplyDlg/btn_rejectAll',
    'UI_CampApplyDlg/com_frame/$btn_close',
  ],
  ['tick 无需审核，自动加入', 'UI_CampApplyDlg', 'UI_CampApplyDlg/btn_tick'],
  ['暂无申请 (全部拒绝) (全部同意)', 'UI_CampApplyDlg', 'UI_CampApplyDlg/list_apply/0/btn_reject'],
  ['成员 3/50 … 暂无申请', 'UI_CampCenterView', 'UI_CampCenterView/btn_apply', 'UI_CampApplyDlg/list_apply/0/btn_accept'],
  ['成员 3/50 … 暂无申请', 'UI_CampCenterView', 'UI_CampCenterView/btn_apply', 'UI_CampApplyDlg/btn_acceptAll'],
  ['成员 2/50 … 暂无申请', 'UI_CampCenterView', 'UI_CampCenterView/btn_apply', 'UI_CampApplyDlg/btn_rejectAll'],
  ['300 玩家2 成员 今日贡献 0 总贡献 0 转让营长 任命副营长 任命精英 踢出', 'UI_CampMemberListDlg', 'UI_CampMemberListDlg/list_member/1'],
  ['成员 2/50 … 玩家2 tag-purple 副营长', 'UI_CampMemberListDlg', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/1'],
  [
    '更换旗帜 ui_union_flag_1 ui_union_flag_logo_3 … flag-cell-on ui_union_flag_1 tag-orange 使用中 flag-cell ui_union_flag_2 … ui_union_flag_logo_1 tag-orange 使用中 … flag-chosen flag-cell-on ui_union_flag_logo_3',
    'UI_CampCenterView',
    'UI_CampCenterView/btn_change_flag',
    'UI_CampChangeFlagDlg/list_flag/2',
  ],
  [
    'ui_union_flag_2 ui_union_flag_logo_3 更换旗帜 橡果 … ui_union_flag_2 tag-orange 使用中 … ui_union_flag_logo_3 tag-orange 使用中',
    'UI_CampCenterView',
    'UI_CampCenterView/btn_change_flag',
    'UI_CampChangeFlagDlg/list_flag/2',
    'UI_CampChangeFlagDlg/list_flag_bg/1',
    'UI_CampChangeFlagDlg/btn_save',
  ],
  ['tick 自动加入 diamond 500 创建', 'UI_CampCreateDlg'],
  ['<hero/300> <hero/301> <hero/500> 搜索 ui_union_flag_1 ui_union_flag_logo_1 橡果 等级 1 成员 2/50 申请', 'UI_CampListView'],
  ['camp_coin 30 stone_enhance 20 免费捐献 video gold 5000 捐献 今日剩余次数 2', 'UI_CampDonateView'],
  ['营地捐献 每次捐献获得 … 今日剩余次数 1', 'UI_CampDonateView', 'UI_CampDonateView/btn_video'],
  ['(免费捐献 video) (gold 5000 捐献) 今日剩余次数 0', 'UI_CampDonateView', ...Array(2).fill('UI_CampDonateView/btn_cost')],
  [
    'arena_5 <mons/302> 营地首领 剩余时间：13:59:5 … 我的伤害 10.00M 营地伤害 10.00M 每次挑战奖励 camp_coin 20 gold 2000 挑战次数 1/2 挑战 伤害奖励 • 扫荡',
    'UI_CampBossView',
  ],
  [
    '我的伤害 20.00M 营地伤害 20.00M … 挑战次数 0/2 (挑战) 伤害奖励 • (扫荡)',
    'UI_CampBossView',
    'UI_CampBossView/btn_sweep',
    'UI_ConfirmDlg/btn_confirm',
  ],
  [
    'tab-chosen 个人奖励 … 累计伤害达到 6.00M camp_coin 15 core_essence 20 领取 … camp_coin 20 stone_promote 30 67% 10.00M/15.00M … • •',
    'UI_CampBossView',
    'UI_CampBossView/btn_reward',
  ],
  [
    '10.00M/12.00M … row-done 累计伤害达到 2.00M camp_coin 10 gold 10000 已领取 •',
    'UI_CampBossView',
    'UI_CampBossView/btn_reward',
    'UI_CampBossDamageRewardDlg/tab_guild',
    'UI_CampBossDamageRewardDlg/list_reward/0/btn_get',
  ],
  ['box_hero 15 原价 400 现价 400 砍一刀 砍价人数 0/50 还没有人砍价', 'UI_CutABladeDlg'],
  ['原价 400 现价 390 购买 砍价人数 1/50 玩家1 砍掉 10', 'UI_CutABladeDlg', 'UI_CutABladeDlg/btn_cut'],
  ['现价 390 已购买', 'UI_CutABladeDlg', 'UI_CutABladeDlg/btn_cut', 'UI_CutABladeDlg/btn_buy', 'UI_ConfirmDlg/btn_confirm'],

  // Activities
  [
    '剩余 13天14时0分 tag-orange key_normal 1 5次 … 120次 tag-orange box_core 20 120次 1000次 … ticket_flip 100 第1关 寻宝 • 礼包 • 任务 • 通行证 •',
    'UI_ActFlipMainView',
  ],
  [
    'diamond 10000 gold 997K … 今日免费 今日 0/1 • ticket_flip 1 免费 … 翻牌券 本期限购 0/20 diamond 30 ticket_flip 1 … ¥6 ticket_flip 20 diamond 60 剩余 13天13时',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/1',
  ],
  [
    'row-done 今日免费 今日 1/1 ticket_flip 1 tag-grey 已领取',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/1',
    'UI_ActFlipMainView/cont/UI_ActFlipShop/0/list_material/0/btn_free',
  ],
  [
    '看视频得翻牌券 今日 1/2',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/1',
    'UI_ActFlipMainView/cont/UI_ActFlipShop/0/list_material/1/btn_free',
  ],
  [
    '剩余 13天13时 … 领取 登录1天 (1/1) ticket_flip 1 … 快速巡逻2次 (0/2) ticket_flip 1 进行中',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/2',
  ],
  [
    '礼包 • 任务 通行证 •',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/2',
    ...Array(3).fill('UI_ActFlipMainView/cont/UI_ActFlipTask/0/list_task/0/btn_get'),
  ],
  [
    'row-take gold 15000 diamond 64 lock 领取 未解锁 11 … 剩余 13天13时 … 等级 15 一键领取 解锁奖励 ¥30',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/3',
  ],
  [
    'row-done gold 15000 diamond 64 lock 已领取 未解锁 11 … (一键领取)',
    'UI_ActFlipMainView',
    'UI_ActFlipMainView/list_tab/3',
    'UI_ActFlipMainView/cont/UI_ActFlipPass/0/btn_get',
  ],
  ['ticket_draw 20 通过第2关 领取 … 已领取 0/1000 一键领取 •', 'UI_FreeDrawView'],
  ['tick 已领取 row-take … 已领取 20/1000 一键领取 •', 'UI_FreeDrawView', 'UI_FreeDrawView/list_task/0/btn_get'],
  ['ticket_draw 20 通过第2关 tick 已领取 … 已领取 950/1000 (一键领取)', 'UI_FreeDrawView', 'UI_FreeDrawView/btn_get'],
  [
    '<core/80002> … 剩余 6天14时0分 row-take core_80002 1 diamond 10 next 免费 row-lock core_80002 1 key_normal 1 next (video 观看) … (¥6) … 御剑飞升',
    'UI_FreeRewardDlg',
  ],
  [
    'row-done core_80002 1 key_normal 1 next tick row-lock core_80002 2 next (video 观看) row-take gold 10000 next 免费',
    'UI_FreeRewardDlg',
    'UI_FreeRewardDlg/list_reward/0/btn_get',
    'UI_FreeRewardDlg/list_reward/1/btn_video',
  ],
  [
    'diamond ×20 gold ×10000 … video 观看 0/3 row-take ticket_wheel 1 领取 在线5分钟 … ticket_wheel 10 剩余 6天14时0分 • •',
    'UI_LuckyWheelView',
  ],
  ['video 观看 1/3 row-take ticket_wheel 1 领取 在线5分钟', 'UI_LuckyWheelView', 'UI_LuckyWheelView/list_task/0/btn_video'],
  ['row-done ticket_wheel 1 在线5分钟 tick 已领取 … ticket_wheel 105 (一键领取)', 'UI_LuckyWheelView', 'UI_LuckyWheelView/btn_get'],
  ['diamonds-6 ¥30 100% 3000/3000 每消耗1点体力，存入10颗钻石 存满后可购买，一次取出3000颗钻石', 'UI_RichPigDlg'],
  [
    'day-done diamond 100 key_normal 2 第1天 tick 已领取 day-take 301 1 第2天 领取 … day core_50003 30 diamond 200 第7天 last-day',
    'UI_SevenDaySignDlg',
  ],

  // Challenges
  [
    'arena_7 <mons/304> 第9阶 … tab-chosen 简单 普通 困难 地狱 首通奖励 stone_promote 150 首通 diamond 70 首通 扫荡 挑战',
    'UI_BossTrialView',
  ],
  [
    'ui_boss_buff_1 ui_boss_buff_2 ui_boss_buff_3 简单 … stone_promote 195 首通 … 通过上一难度解锁',
    'UI_BossTrialView',
    'UI_BossTrialView/list_page/3',
  ],
  ['最高通关：3阶普通 stone_promote 13 gold 1950 扫荡 今日剩余 2 次', 'UI_BossTrialView', 'UI_BossTrialView/btn_sweep'],
  ['(扫荡) 今日剩余 0 次', 'UI_BossTrialView', 'UI_BossTrialView/btn_sweep', ...Array(2).fill('UI_BossSweepDlg/btn_sweep')],
  ['扫荡 今日剩余 1 次', 'UI_BossTrialView', 'UI_BossTrialView/btn_sweep', 'UI_BossSweepDlg/btn_sweep'],
  ['ticket_dragon 101 … 挑战次数 101/101', 'UI_LoongView', 'UI_LoongView/topResCom/list_res/0', 'UI_DragonTicketBuyDlg/btn_buy'],
  [
    '本周限购 1/15 box_core 1 coin_dragon 30',
    'UI_LoongView',
    'UI_LoongView/btn_shop',
    'UI_ShopTempDlg/list_material/0/btn_buy',
    'UI_ShopBuyConfirmDlg2/btn_buy',
  ],
  ['<dragon/coil_2> … ticket_dragon 100 第3层 way-rank way-dragon 本层奖励 coin_dragon 65 gold 3200 挑战 挑战次数 100/100', 'UI_LoongView'],
  [
    '扫荡 今日剩余 2 次 row-take walker-talent 第4关 … resources diamond 10000 gold 997K energy 30/40',
    'UI_ChallengeView',
    'UI_ChallengeView/list_challenge/0/btn_play',
  ],
  [
    '扫荡 今日剩余 1 次 row-take walker-talent 第4关',
    'UI_ChallengeView',
    'UI_ChallengeView/list_challenge/0/btn_play',
    'UI_TalentChallengeView/list_level/2/btn_mopUp',
  ],
  [
    '(扫荡) 今日剩余 0 次',
    'UI_ChallengeView',
    'UI_ChallengeView/list_challenge/0/btn_play',
    ...Array(2).fill('UI_TalentChallengeView/list_level/2/btn_mopUp'),
  ],
  ['poster-talent 史莱姆大战 挑战 poster-pet 僵尸狂潮 挑战', 'UI_ChallengeView'],
  ['walker-pet 第1关 core_essence 30 首通 diamond 15 首通 当前关卡 挑战 row-lock mark-locked 第2关', 'UI_PetChallengeView'],

  // Draws
  ['60 150 0% luck-off 幸运值 0 luck-off 概率 还差 60 点幸运值 … 召唤 ticket_draw 1 … <core/50002> 史诗 ×2', 'UI_Draw2View'],
  ['召唤 ticket_draw 3 … ×3 … ×6 … ×6', 'UI_Draw2View', 'UI_Draw2View/tab_3'],
  ['今日剩余 3 次 video 免费刷新 刷新 diamond 20', 'UI_Draw2RefreshDlg'],
  ['传说英雄 0.6% 500 … 消耗英雄召唤券', 'UI_DrawHeroView', 'UI_DrawHeroView/btn_info'],
  ['传说核心碎片 7.2% 20002 element-5 … 稀有核心碎片×2 67.8% … 达到60时', 'UI_Draw2View', 'UI_Draw2View/btn_help'],
  ['开始 今日剩余 100 次', 'UI_Draw2View', 'UI_Draw2View/btn_auto'],
  ['tick 跳过动画 … 恭喜获得 … core_20001 2', 'UI_Draw2View', 'UI_Draw2View/btn_tick', 'UI_Draw2View/btn_get'],
  [
    '20003 element-5 狂风 … 50002 element-2 tick 陨石 … 50002 element-2 陨石 保存心愿',
    'UI_DrawPetView',
    'UI_DrawPetView/btn_wish',
    'UI_Draw2WishDlg/list_pet/2',
    'UI_Draw2WishDlg/btn_save',
    'UI_DrawPetView/btn_wish',
  ],
  [
    '0/20 心愿 神话 1% 传说 13.8% 史诗 47.3% 稀有 37.9% 概率 每召唤20次，必得心愿核心的碎片 今日剩余 100 次 召唤1次 ticket_gacha 1 召唤10次 ticket_gacha 10 • • ears capsule-green … machine-pet',
    'UI_DrawPetView',
  ],
  ['保存心愿 每召唤20次\n必得所选核心的碎片×10', 'UI_DrawPetView', 'UI_DrawPetView/btn_wish'],
  ['0/20 50002 element-2 心愿', 'UI_DrawPetView', 'UI_DrawPetView/btn_wish', 'UI_Draw2WishDlg/list_pet/2', 'UI_Draw2WishDlg/btn_save'],
  ['神话 0.2% … 今日剩余 90 次 召唤1次 card_advanced 1 … hat machine-hero', 'UI_DrawHeroView', 'UI_DrawHeroView/btn_ten'],
  ['ticket_draw 100 diamond 10000 自然召唤 扭蛋召唤 • 英雄召唤 •', 'UI_DrawView'],

  // Equipment
  ['<weapon/3> <hero/300> way-hero • way-talent • way-weapon • way-smith • way-pet way-suit suit-5 7', 'UI_EquipPage'],
  [
    '<weapon/1> <hero/300>',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_umbrix',
    'UI_UmbrixView/list_umbrix/0',
    'UI_UmbrixView/btn_load',
    'UI_UmbrixView/com_bottom/$btn_close',
  ],
  [
    '<weapon/3> <hero/500>',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_hero',
    'UI_HeroListView/list_hero/1',
    'UI_HeroListView/btn_wear',
    'UI_HeroListView/com_bottom/$btn_close',
  ],
  ['equip_2_5 8阶 +91 mark-4 mark-4 mark-4 mark-4 mark-4 … 宝石 • 装备 • 材料 • … 一键合成 •', 'UI_EquipPage'],
  ['帽 ×1 • gem_4 tag-purple 手 ×1 better', 'UI_EquipPage'],
  [
    'gem_2 tag-purple 衣 晴空石 至尊 (lock) 勇气弹有3%几率卷起龙卷风 关联核心 10001 洗练 镶嵌 gem_2 勇气弹击败敌人时，回复4点生命',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/list_gem/list_gem/0/btn_img',
  ],
  ['琥珀石 至尊 lock 沉稳', 'UI_EquipPage', 'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img', 'UI_EquipPage/EquipView/btn_lock'],
  [
    '勇气之心 橡果自己的力量',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/list_gem/list_gem/0/btn_img',
    'UI_EquipPage/EquipView/list_core/0/btn_show',
  ],
  [
    '琥珀石 至尊 (lock) 沉稳：暴击伤害+50% 洗练 镶嵌 gem_5 冰系伤害+10%',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img',
  ],
  [
    'gem_5 tag-purple 戒 洗练前 沉稳：暴击伤害+50% … gem_dust 10000/35 洗练',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img',
    'UI_EquipPage/EquipView/btn_refine',
  ],
  [
    '以下宝石每5颗合成1颗更高品质的宝石 gem_1 tag-purple 帽 2 … gem_1 tag-purple 帽 绿叶石 史诗 镶嵌于帽子 伤害+5%',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_one_key',
    'UI_GemMergeDlg/list_gem/0/comp_item',
  ],
  [
    '帽子 equip_1_7 8阶 8阶 better equip_1_5 2阶 2阶 equip_1_4',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/btn_filter',
    'UI_EquipPage/EquipView/btn_filter_1',
  ],
  ['冰系伤害+10%', 'UI_EquipPage', 'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img', 'UI_EquipPage/EquipView/list_gem_attr/0'],
  [
    '金帽子 传说 穿戴中 … 锻造 攻击 437 … 星光帽子 至尊 equip_1_7 8阶 8阶 star-small 锻造 攻击 654 better … 分解 穿戴',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
  ],
  ['equip_2_5 8阶 8阶 等级 +91 next +92', 'UI_EquipPage', 'UI_EquipPage/EquipView/comp_wear_equip_2', 'UI_EquipInfoDlg2/btn_smith'],
  [
    '锻造 攻击 552 部位强化 +395',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/comp_wear_equip_2',
    'UI_EquipInfoDlg2/btn_smith',
    'UI_EquipSmithView/btn_qianghua',
    'UI_EquipSmithView/com_bottom/$btn_close',
  ],
  [
    '现在 传说 437 生命+163 … 升品后 … 生命+163',
    'UI_EquipSmithView',
    'UI_EquipSmithView/tab_2',
    'UI_EquipSmithView/btn_refine',
    'UI_EquipRefineDlg/btn_confirm',
  ],
  ['恭喜获得 点击任意处继续 gem_1 1 tag-purple 帽', 'UI_EquipPage', 'UI_EquipPage/EquipView/btn_one_key', 'UI_GemMergeDlg/btn_confirm'],
  [
    'band-5 星光上衣 +91 8阶 equip_2_5 8阶 8阶 star-small 锻造 攻击 552 部位强化 +389 暴击伤害 +3.62% 暴击 +1.37% 攻击 +44 gem_2 tag-purple 衣 勇气弹击败敌人时，回复4点生命 (lock) 卸下',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/comp_wear_equip_2',
  ],
  ['金帽子 +91 7阶 equip_1_5 … 锻造 攻击 437 部位强化 +389 … plus 空位', 'UI_EquipPage', 'UI_EquipPage/EquipView/comp_wear_equip_1'],
  [
    'box_choice 100 • box_hero 100 • box_core 100 • ticket_endless 100 ticket_dragon 100 stone_enhance',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_tab_2',
  ],
  ['7阶套装 攻击 +10% 生命 +11%', 'UI_EquipSuitAttrDlg'],
  ['宝石属性 勇气弹击败敌人时，回复4点生命 … 火系攻击增加150', 'UI_GemTotalAttrDlg'],
  [
    'equip_1_5 7阶 7阶 +91 • equip_2_5 8阶 8阶 +91 • … 等级 +91 next +92 攻击 389 next 395 gold 997000/83020 stone_enhance 10020/797 一键强化 强化 强化 • 升品 •',
    'UI_EquipSmithView',
  ],
  [
    'equip_6_5 7阶 7阶 +91 • side-5 现在 传说 437 … stone_refine 10000/4 … side-6 升品后 … 神话 attack 477 … stone_promote 10000/2100 gold 997000/21000 升品',
    'UI_EquipSmithView',
    'UI_EquipSmithView/tab_2',
  ],
  [
    '现在 神话 477 … 升品后 tag-ink 至尊 attack 517 … stone_promote 7900/5250 gold 976000/24500 … 升品成功 equip_1_6 7阶 7阶 传说 神话 437 477 对首领伤害+2% next 对首领伤害+2.4%',
    'UI_EquipSmithView',
    'UI_EquipSmithView/tab_2',
    'UI_EquipSmithView/btn_up',
  ],
  ['等级 +92 next +93', 'UI_EquipSmithView', 'UI_EquipSmithView/btn_qianghua'],
  [
    '当前属性 新属性 对首领伤害+2% 暴击伤害+7.42% 对小怪伤害+2.84% 生命+163 暴击+1.23% 对精英伤害+3.84% 关闭后将保留当前属性 保存新属性',
    'UI_EquipSmithView',
    'UI_EquipSmithView/tab_2',
    'UI_EquipSmithView/btn_refine',
  ],
  [
    'side-7 现在 至尊 654 … 洗练 已是最高品质',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem2/btn_change',
    'UI_EquipPage/EquipView/comp_wear_equip_1',
    'UI_EquipInfoDlg2/btn_smith',
    'UI_EquipSmithView/tab_2',
  ],
  ['equip_6_5 7阶 7阶 star-small 92级 equip_6_5 7阶 7阶 star-small 93级', 'UI_EquipSmithView', 'UI_EquipSmithView/btn_one_key'],
  [
    '无 阶数 无 品质 … 分解后可获得 stone_promote 5814 注意：有1件比穿戴中的更强',
    'UI_EquipDecomposeView',
    'UI_EquipDecomposeView/list_equip/0',
    'UI_EquipDecomposeView/btn_decompose',
  ],
  [
    '可获得 stone_promote 12 1阶 阶数 … 无 1阶 ui_main_icon_tick 2阶以下',
    'UI_EquipDecomposeView',
    'UI_EquipDecomposeView/btn_filter_stage',
    'UI_EquipDecomposeView/list_stage/1',
    'UI_EquipDecomposeView/btn_filter_stage',
  ],

  // Cores
  ['chosen portrait-4 20003 element-5 36级 上阵 portrait-4 70003', 'UI_PetPage', 'UI_PetPage/PetView/btn_team_change'],
  [
    '出战阵容 stump <efx/pedestal> <core/40001> element-3 36级',
    'UI_PetPage',
    'UI_PetPage/PetView/btn_team_change',
    'UI_CoreTeamChangeDlg/list_team/0',
  ],
  [
    '暴击伤害+47% stump <efx/pedestal> <core/40001> element-3 36级 … <core/30002> element-4 6级 布阵 … <core/30002> element-4 6级 点一下上阵',
    'UI_PetPage',
    'UI_PetPage/PetView/btn_team_change',
    'UI_CoreTeamChangeDlg/list_team/0',
    'UI_CoreTeamChangeDlg/list_skill/1',
    'UI_CoreTeamChangeDlg/btn_save',
  ],
  [
    '出战阵容 stump place stump place stump place stump place stump place 点一下上阵',
    'UI_PetPage',
    'UI_PetPage/PetView/btn_team_change',
    'UI_CoreTeamChangeDlg/btn_uninstall',
  ],
  ['核心阵容 上阵的核心会在战斗中陪你冒险', 'UI_PetPage', 'UI_PetPage/PetView/btn_team_change', 'UI_CoreTeamChangeDlg/btn_help'],
  [
    'ground-3 <core/50001> 火花 36级 扔出一颗会爆炸的火球。 50001 暴击伤害 +7.2% value-damage 伤害 38604 better 39351 value-range 射程 36 value-cooldown 冷却 1.8 … 3级 … core_essence 10000/1481',
    'UI_PetPage',
    'UI_PetPage/PetView/list_team/0',
  ],
  [
    '升级成功 50001 36级 37级 value-damage 伤害 38604 39351 点击',
    'UI_PetPage',
    'UI_PetPage/PetView/list_team/0',
    'UI_CoreInfoDlg/btn_upgrade',
  ],

  [
    '全部核心：暴击伤害+47.2% … <core/50001> 火花 37级 … 伤害 39351 better 40098',
    'UI_PetPage',
    'UI_PetPage/PetView/list_team/0',
    'UI_CoreInfoDlg/btn_upgrade',
    'UI_CoreUpgradeDlg/btn_close',
  ],
  ['火花绽放 火球命中时抛出2到3朵火花', 'UI_PetPage', 'UI_PetPage/PetView/list_team/0', 'UI_CoreInfoDlg/list_unlock/3/btn_detail'],
  [
    '<core/80003> 八卦 3级 … tick 技能伤害+10% 3级',
    'UI_PetPage',
    'UI_PetPage/PetView/list_skill/9/btn_icon',
    'UI_CoreInfoDlg/btn_upgrade',
    'UI_CoreUpgradeDlg/btn_close',
    'UI_CoreInfoDlg/btn_upgrade',
    'UI_CoreUpgradeDlg/btn_close',
  ],
  [
    'portrait-5 20002 element-5 36级 portrait-5 30002',
    'UI_PetPage',
    'UI_PetPage/PetView/btn_team_change',
    'UI_CoreTeamChangeDlg/list_skill/0',
  ],
  ['环刃 3级 … tick 技能伤害+10% 3级 row-lock lock 环刃持续时间+20% 10级', 'UI_PetPage', 'UI_PetPage/PetView/list_skill/11/btn_icon'],

  // Items
  [
    '金币 … 72530，需要 87550 … 巡逻 function_patrol 前往',
    'UI_EquipSmithView',
    'UI_EquipSmithView/btn_one_key',
    'UI_EquipEnhanceResultDlg/btn_close',
    'UI_EquipSmithView/btn_qianghua',
  ],
  [
    '升品石 stone_promote 稀有 提升装备品质的材料。 数量 10000 分解装备 function_smith 前往 首领试炼 function_trial 前往',
    'UI_EquipPage',
    'UI_EquipPage/EquipView/btn_tab_2',
    'UI_EquipPage/EquipView/list_material/list_item/6/item_icon',
  ],

  // Heroes
  ['gain_hunt 对首领的伤害提高15%。 南瓜之怒', 'UI_HeroListView', 'UI_HeroListView/list_hero/1', 'UI_HeroListView/heroCore/btn_check'],
  ['<hero/600> 灯笼 神话', 'UI_HeroListView', 'UI_HeroListView/list_hero/4', 'UI_HeroListView/btn_upgrade'],
  [
    'ui_heroList_bg_lv3 <hero/300> 稀有 橡果 star star star star star 300 橡果齐射 放出3波光弹，每波5颗，必定暴击，光弹伤害提高75% … 攻击 663 生命 6630 tag-orange 出战中 升级 card-chosen 300 等级 58 出战中 500 等级 29 dot 302 … 总攻击 1598',
    'UI_HeroListView',
  ],
  ['gain_hunt 英雄核心 switch-on … 出战 升级 dot 300 等级 58', 'UI_HeroListView', 'UI_HeroListView/list_hero/1'],
  [
    '攻击 459 生命 4006 tag-orange 出战中 升级 dot 300 等级 58 card-chosen 500 等级 29 出战中 dot 302 等级 21 dot',
    'UI_HeroListView',
    'UI_HeroListView/list_hero/1',
    'UI_HeroListView/btn_wear',
  ],
  [
    'ui_heroList_bg_lv6 <hero/600> 神话 灯笼 … 出战 升级 … card-chosen 600 等级 1 dot 总攻击 1748 16933',
    'UI_HeroListView',
    'UI_HeroListView/list_hero/4',
    'UI_HeroListView/btn_upgrade',
    'UI_CoreGetDlg/btn_close',
  ],
  ['光弹伤害提高75% 已满星', 'UI_HeroListView', 'UI_HeroListView/btn_upgrade', 'UI_HeroInfoDlg/tab_starUp'],
  ['card-off portrait-off (600) lock shard_600 100/30 dot', 'UI_HeroListView'],
  [
    'window-3 <hero/300> 橡果 稀有 star star star star star 等级 58 663 +9 6630 +90 … 全体英雄攻击+2% tag-blue 全体 30级 tick 暴击+3% 45级 row-lock lock … 60级 解锁 gold 997000/68559 book_training 10000/525 升级',
    'UI_HeroListView',
    'UI_HeroListView/btn_upgrade',
  ],
  [
    'window-5 <hero/500> … 459 +36 4006 +308 … 向四周放出一圈圈火球 star star-empty … 火球伤害提高45% row-lock star star star star star-empty 火球伤害提高60% row-lock star star star star star 火球伤害提高75% shard_500 100/50 升星 dot',
    'UI_HeroListView',
    'UI_HeroListView/list_hero/1',
    'UI_HeroListView/btn_upgrade',
    'UI_HeroInfoDlg/tab_starUp',
  ],
  [
    '等级 59 672 +9 6720 +90 … gold 928441/72100 book_training 9475/540 升级 … 升级成功',
    'UI_HeroListView',
    'UI_HeroListView/btn_upgrade',
    'UI_HeroInfoDlg/btn_upgrade',
  ],
  [
    'star star star star star-empty 等级 29 495 +35 4314 +309 … 火球伤害提高60% row-lock star star star star star 火球伤害提高75% shard_500 50/80 升星 … 升星成功',
    'UI_HeroListView',
    'UI_HeroListView/list_hero/1',
    'UI_HeroListView/btn_upgrade',
    'UI_HeroInfoDlg/tab_starUp',
    'UI_HeroInfoDlg/btn_up_star',
  ],
  [
    'bud-lit attack_big (critical) (health) slot-glow slot-next attack dot … bud-lit defence_big slot-lit defence slot-lit health slot-lit attack',
    'UI_TalentView2',
  ],
  // A learned talent has no price.
  ['天赋总览 一键升级 生命 生命+67 slot-lit health', 'UI_TalentView2', 'UI_TalentView2/list_skill/3/talent_1/img_bg'],
  ['攻击+18 gold 997000/138530 激活 slot-lit attack', 'UI_TalentView2', 'UI_TalentView2/list_skill/3/talent_2/img_bg'],
  ['攻击 +318 生命 +1341 暴击 +6.4% … 生命 +15% 攻击 +15%', 'UI_TalentTotalDlg'],
  ['暗 火系攻击 +480', 'UI_AtkTalentView', 'UI_AtkTalentView/btn_fire'],
  ['物理系攻击 +37（阶段加成 +200） 18% camp_coin 10026/26 升级', 'UI_AtkTalentView', 'UI_AtkTalentView/atkItem/btn_unlock'],
  ['戴着橡果帽的小勇士', 'UI_HeroListView', 'UI_HeroListView/btn_info'],
  [
    '第4阶段 tab-chosen 物理 火 冰 电 风 暗 物理系攻击 +31（阶段加成 +200） 15% camp_coin 10050/24 升级 … 100% 阶段已满',
    'UI_AtkTalentView',
  ],
  [
    '<weapon/3> 霜冠杖 star star star star star-empty 所有伤害提高8% ice_wand 定时放出霜光；每射12次勇气弹，追加一道 卸下 升星 … card-chosen weapon_3 star star star star star-empty 使用中 dot 所有伤害 +13%',
    'UI_UmbrixView',
  ],
  ['霜冠杖 … 装备 升星', 'UI_UmbrixView', 'UI_UmbrixView/btn_unload'],
  [
    '装备 升星 dot weapon_1 star star star-empty star-empty star-empty dot card-chosen weapon_2 star-empty star-empty star-empty star-empty star-empty dot … 所有伤害 +15% … 激活成功',
    'UI_UmbrixView',
    'UI_UmbrixView/list_umbrix/1',
    'UI_UmbrixView/btn_active',
  ],
  ['雷鸣弓 … weapon_2 100/1 激活', 'UI_UmbrixView', 'UI_UmbrixView/list_umbrix/1'],
  ['所有伤害提高9.5% 已满星 … 升星成功', 'UI_UmbrixView', 'UI_UmbrixView/btn_upgrade', 'UI_UmbrixUpgradeDlg/btn_confirm'],
  [
    '武器升星 weapon_3 star star star star star-empty 所有伤害提高8% star star star star star 所有伤害提高9.5% weapon_3 100/12 不足时可用 soul_weapon 10000/12 升星',
    'UI_UmbrixView',
    'UI_UmbrixView/btn_upgrade',
  ],

  // Friends
  ['好友 2/100 删除好友 300 玩家4 gift 赠送 50级 … 今日可赠送 10 次 领取礼物 一键赠送 • •', 'UI_FriendDlg'],
  ['row-done 300 玩家4 50级 已赠送 … 今日可赠送 8 次 领取礼物 (一键赠送)', 'UI_FriendDlg', 'UI_FriendDlg/btn_one_key'],
  ['tab-chosen 黑名单 黑名单 1/100 批量移除 300 玩家4 移除 50级', 'UI_FriendDlg', 'UI_FriendDlg/tab_black'],
  ['删除好友 300 玩家4 gift 赠送', 'UI_FriendDlg', 'UI_FriendDlg/btn_to_delete', 'UI_FriendDlg/btn_to_list'],
  ['批量移除 300 玩家4 移除', 'UI_FriendDlg', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/btn_to_delete2', 'UI_FriendDlg/btn_to_black'],
  ['黑名单 0/100 批量移除 黑名单为空', 'UI_FriendDlg', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/btn_send'],
  ['300 玩家2 gift 领取 50级', 'UI_FriendFoodDlg'],
  ['300 玩家3 同意 拒绝 50级', 'UI_FriendReqDlg'],
  ['好友 1/100', 'UI_FriendDlg', 'UI_FriendDlg/list_friend/1/head', 'UI_OtherPlayerInfoDlg/btn_black'],
  ['黑名单 2/100', 'UI_FriendDlg', 'UI_FriendDlg/list_friend/1/head', 'UI_OtherPlayerInfoDlg/btn_black', 'UI_FriendDlg/tab_black'],

  // Help
  ['幸运转盘 每天在线够久', 'UI_LuckyWheelView', 'UI_LuckyWheelView/btn_help'],
  // Meanwhile the time goes on.
  ['剩余 4天13:59:5 … 首领试炼 每周换一位首领', 'UI_BossTrialView', 'UI_BossTrialView/btn_help'],
  ['营地首领 每天可以挑战2次', 'UI_CampBossView', 'UI_CampBossView/btn_help'],
  ['史莱姆大战 通关可获得天赋书', 'UI_TalentChallengeView', 'UI_TalentChallengeView/btn_help'],
  ['玩法说明 每次挑战消耗1张巨龙门票', 'UI_LoongView', 'UI_LoongView/btn_help'],
  ['海岛寻宝 每翻开一张宝牌', 'UI_ActFlipMainView', 'UI_ActFlipMainView/cont/UI_ActFlipMain/0/btn_help'],
])('players see "%s" on %s', async (seen, screen, ...taps) => {
  await openScreen(screen);
  for (const path of taps) await tapAt(path);
  expectSeen(seen);
});
