import { expect, test, vi } from 'vitest';
import { E_JumpType, E_SystemRedType } from '../../content/enums';
import type { UI_GachaMachine } from '../auto/Draw2/UI_GachaMachine';
import { Cfg, fm, type Screens, soundMgr, uiMgr } from '../framework';
import { opened, settle, told, useScreens } from '../screens.fixture';
import type { UIHeroSpineComp } from './Common/view/UIHeroSpineComp';
import type { UIActEntrance } from './Main/view/UIActEntrance';
import { accepted, find, openScreen, tapAt, usePlayer } from './player.fixture';
import { E_AudioKey } from './shared/E_Common';
import { E_ReturnUIType } from './shared/UICtrl';

import.meta.glob(['./**/view/*.ts', '../battle/dialogs/UIPowerGetWayDlg.ts'], { eager: true });
useScreens('Common');
usePlayer();

test.each<[request: string, ...taps: string[]]>([
  ['guild.handle.application', 'UI_CampApplyDlg/list_apply/0/btn_reject'],
  ['login.look.other', 'UI_CampApplyDlg/list_apply/0/img_head'],
  ['guild.change.auto', 'UI_CampApplyDlg/btn_tick'],
  ['guild.log.list', 'UI_CampCenterView/btn_history'],
  ['guild.donate', 'UI_CampDonateView/btn_cost'],
  ['rune.take', 'UI_EquipPage/EquipView/comp_wear_equip_2', 'UI_EquipInfoDlg2/list_gem_attr/0/btn_unload'],
  ['rune.lock', 'UI_EquipPage/EquipView/comp_wear_equip_2', 'UI_EquipInfoDlg2/list_gem_attr/0/btn_lock'],
  ['online.roulette.open', 'UI_LuckyWheelView/btn_ten'],
  ['shop.treasure.open', 'UI_DrawPetView/btn_ten'],
  ['recharge.create.order', 'UI_ActFlipMainView/list_tab/3', 'UI_ActFlipMainView/cont/UI_ActFlipPass/0/btn_buy1'],
  ['friend.delete.friend', 'UI_FriendDlg/btn_to_delete', 'UI_FriendDlg/list_delete/0/bg', 'UI_FriendDlg/btn_delete'],
  [
    'friend.unblock.friend',
    'UI_FriendDlg/tab_black',
    'UI_FriendDlg/btn_to_delete2',
    'UI_FriendDlg/list_delete2/0/bg',
    'UI_FriendDlg/btn_delete2',
  ],
  ['login.look.other', 'UI_CampCenterView/list_member/1'],
  ['guild.quit', 'UI_CampCenterView/btn_quit', 'UI_ConfirmDlg/btn_confirm'],
  // The donation may raise the guild's level.
  ['guild.info', 'UI_CampView/list_camp/0/img_bg', 'UI_CampDonateView/btn_video'],
  ['guild.update.flag', 'UI_CampCenterView/btn_change_flag', 'UI_CampChangeFlagDlg/list_flag/2', 'UI_CampChangeFlagDlg/btn_save'],
  ['guild.change.position', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/0'],
  ['guild.kickmember', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/3'],
  ['guild.bargain.buy', 'UI_CutABladeDlg/btn_cut', 'UI_CutABladeDlg/btn_buy', 'UI_ConfirmDlg/btn_confirm'],
  ['guild.get.reward', 'UI_CampView/list_camp/2/img_bg', 'UI_CampMissionDlg/list_mission/0/btn_get'],
  ['guild.buy', 'UI_CampView/list_camp/3/img_bg', 'UI_ShopTempDlg/list_material/0/btn_buy', 'UI_ShopBuyConfirmDlg2/btn_buy'],
  ['guild.boss.box.get.one.key', 'UI_CampBossView/btn_reward', 'UI_CampBossDamageRewardDlg/list_reward/0/btn_get'],
  ['guild.boss.start', 'UI_CampBossView/btn_play'],
  ['guild.boss.rank.page', 'UI_GuildBossRankView/list_tab/1'],
  ['friend.refuse.friend', 'UI_FriendReqDlg/list_friend/0/btn_refuse'],
  ['friend.agree.friend', 'UI_FriendReqDlg/btn_get'],
  ['friend.receive.gift', 'UI_FriendDlg/btn_get', 'UI_FriendFoodDlg/btn_get'],
  ['friend.give.friend', 'UI_MoreMenu/btn_friend', 'UI_FriendDlg/btn_one_key'],
  ['friend.unblock.friend', 'UI_MoreMenu/btn_friend', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/btn_send'],
  ['island.rank.page', 'UI_RankView/list_tab/1'],
  ['island.rank.page', 'UI_BossTrialView/btn_rank'],
  ['island.rank.stage.award', 'UI_RankView/btn_reward', 'UI_RankRewardDlg/list_reward/0/btn_get'],
  ['pvp.refresh.opponents', 'UI_PvpMatchDlg/btn_fresh'],
  ['three.draw.refresh', 'UI_Draw2RefreshDlg/btn_buy'],
  ['three.draw.change.multiple', 'UI_Draw2View/tab_2'],
  ['equip.strengthen', 'UI_EquipSmithView/btn_qianghua'],
  ['equip.strengthen', 'UI_EquipSmithView/btn_one_key'],
  ['equip.strengthen', 'UI_EquipPage/EquipView/btn_tab_1', 'UI_EquipPage/EquipView/btn_one_key_enh'],
  // The new prices, for the red dot.
  ['equip.equip', 'UI_EquipPage/EquipView/btn_tab_1', 'UI_EquipPage/EquipView/btn_one_key_enh'],
  [
    'equip.take',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem2/btn_change',
  ],
  ['chapter.get.all.reward', 'UI_MainPage/MainView/red_left'],
  ['main.unlock.gift', 'UI_FunctionPreviewDlg/list_func/0/btn_get'],
  ['mail.delete', 'UI_MailDlg/btn_get', 'UI_MailDlg/btn_delete'],
  ['pet.wear.pet', 'UI_PetListView/list_pet/1', 'UI_PetListView/btn_load'],
  ['pet.wear.skill', 'UI_PetListView/tab_2', 'UI_PetListView/skill_hole_1', 'UI_PetListView/list_skill/0/btn_load'],
  ['activity.free.draw.get.all', 'UI_FreeDrawView/btn_get'],
  ['activity.free.draw.get', 'UI_FreeDrawView/list_task/0/btn_get'],
  ['video.jump', 'UI_LuckyWheelView/list_task/0/btn_video'],
  ['dragon.fight.start', 'UI_LoongView/btn_play'],
  ['talent.fight.start', 'UI_TalentChallengeView/list_level/0/btn_start'],
  ['wave.start', 'UI_PetChallengeView/list_level/0/btn_start'],
  ['dragon.fight.buy', 'UI_LoongView/btn_shop', 'UI_ShopTempDlg/list_material/0/btn_buy', 'UI_ShopBuyConfirmDlg2/btn_buy'],
  ['equip.save.attr', 'UI_EquipSmithView/tab_2', 'UI_EquipSmithView/btn_refine', 'UI_EquipRefineDlg/btn_confirm'],
  ['hero.star.up', 'UI_HeroListView/list_hero/1', 'UI_HeroListView/btn_upgrade', 'UI_HeroInfoDlg/tab_starUp', 'UI_HeroInfoDlg/btn_up_star'],
  ['talent.upgrade', 'UI_TalentView2/list_skill/3/talent_2/img_bg', 'UI_TalentDetailDlg/btn_unlock'],
  ['umbrix.wear', 'UI_UmbrixView/btn_unload'],
  ['team.battle.agree', 'UI_BeInvitedDlg/list_invite/0/btn_agree'],
  ['team.battle.refuse', 'UI_BeInvitedDlg/list_invite/0/btn_refuse'],
  ['team.battle.refuse', 'UI_BeInvitedDlg/btn_refuseAll'],
  ['activity.permit.reward', 'UI_ActPassView/list_btn/2', 'UI_ActPassView/btn_get'],
  ['boss.trial.battle.sweep', 'UI_BossTrialView/btn_sweep', 'UI_BossSweepDlg/btn_sweep'],
  ['recharge.create.order', 'UI_GemShopDlg/list_diamond/0/btn_buy'],
  ['recharge.create.order', 'UI_ShopPage/ShopView/list_shop/2/list_diamond/0/btn_buy'],
  ['recharge.create.order', 'UI_RichPigDlg/btn_pay'],
  ['recharge.create.order', 'UI_ActFlipMainView/list_tab/1', 'UI_ActFlipMainView/cont/UI_ActFlipShop/0/list_material/4/btn_free'],
  ['recharge.create.order', 'UI_ActContainer4View2/list_tab/1', 'UI_ActContainer4View2/cont/UI_ActSignIn/0/btn_buy'],
  [
    'activity.total.recharge.reward',
    'UI_ActContainer4View2/list_tab/2',
    'UI_ActContainer4View2/cont/UI_ActSumRecharge/0/list_recharge/0/btn_get',
  ],
  ['flip.card.stage.get', 'UI_ActFlipMainView/cont/UI_ActFlipMain/0/list_progress/0/btn_get'],
  ['flip.card.task.get', 'UI_ActFlipMainView/list_tab/2', 'UI_ActFlipMainView/cont/UI_ActFlipTask/0/list_task/0/btn_get'],
  ['flip.card.pass.get', 'UI_ActFlipMainView/list_tab/3', 'UI_ActFlipMainView/cont/UI_ActFlipPass/0/list_pass/0/btn_get'],
  ['activity.free.reward.get', 'UI_FreeRewardDlg/list_reward/0/btn_get'],
  [
    'core.chang.core',
    'UI_PetPage/PetView/btn_team_change',
    'UI_CoreTeamChangeDlg/list_team/0',
    'UI_CoreTeamChangeDlg/list_skill/1',
    'UI_CoreTeamChangeDlg/btn_save',
  ],
  ['activity.week.sign.get', 'UI_SevenDaySignDlg/list_six/1/btn_get'],
  ['flip.card.pass.get', 'UI_ActFlipMainView/list_tab/3', 'UI_ActFlipMainView/cont/UI_ActFlipPass/0/btn_get'],
  ['video.jump', 'UI_CampDonateView/btn_video'],
  ['video.jump', 'UI_Draw2RefreshDlg/btn_video'],
  ['video.jump', 'UI_PatrolDlg/btn_video'],
  ['video.jump', 'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_video'],
  ['video.jump', 'UI_ShopPage/ShopView/list_shop/4/list_coin/1/btn_free'],
  ['video.jump', 'UI_ActFlipMainView/list_tab/1', 'UI_ActFlipMainView/cont/UI_ActFlipShop/0/list_material/1/btn_free'],
  ['shop.buy', 'UI_PowerBuyDlg/btn_buy'],
  ['trigger.level.reward', 'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_buy'],
  ['friend.refresh.recommend.friends', 'UI_FriendDlg/tab_add', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/tab_add', 'UI_FriendDlg/btn_change'],
  ['friend.receive.gift', 'UI_FriendFoodDlg/list_friend/0/btn_send'],
  ['friend.agree.friend', 'UI_FriendReqDlg/list_friend/0/btn_agree'],
  ['friend.refuse.friend', 'UI_FriendReqDlg/btn_one_key'],
  ['friend.delete.friend', 'UI_FriendDlg/list_friend/0/head', 'UI_OtherPlayerInfoDlg/btn_delete'],
  ['friend.unblock.friend', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/head', 'UI_OtherPlayerInfoDlg/btn_black'],
  ['notice.page', 'UI_MoreMenu/btn_notice'],
  ['pet.wear.pet', 'UI_PetListView/btn_unload'],
  ['activity.permit.reward', 'UI_ActPassView/list_btn/2', 'UI_ActPassView/list_pass/0/btn_get1'],
  ['activity.permit.reward', 'UI_ActPassView/list_pass/0/btn_get2'],
  ['activity.privilege.card.double.reward', 'UI_MonthCardDlg/linkReward/btn_get'],
  ['team.battle.invite.list', 'UI_InviteDlg/btn_refresh'],
  ['online.roulette.task.get', 'UI_LuckyWheelView/btn_get'],
  ['online.roulette.task.get', 'UI_LuckyWheelView/list_task/1/btn_get'],
  ['activity.first.recharge.reward', 'UI_FirstRechargeDlg/list_reward/1/btn_reward'],
  ['chapter.get.reward', 'UI_MainPage/MainView/btn_left', 'UI_MainPage/MainView/btn_chest_0'],
  ['chapter.get.reward', 'UI_MainPage/MainView/btn_left', 'UI_MainPage/MainView/btn_chest_1'],
  ['chapter.get.reward', 'UI_MainPage/MainView/img_chapter', 'UI_ChapterListDlg/list_chapter/1/btn_chest_0'],
  ['chapter.get.reward', 'UI_MainPage/MainView/img_chapter', 'UI_ChapterListDlg/list_chapter/1/btn_chest_1'],
  ['chapter.get.reward', 'UI_MainPage/MainView/img_chapter', 'UI_ChapterListDlg/list_chapter/1/btn_chest_2'],
  ['battle.level.start', 'UI_MainPage/MainView/btn_play'],
  ['battle.level.start', ...Array(3).fill('UI_MainPage/MainView/btn_left'), 'UI_MainPage/MainView/btn_play', 'UI_ConfirmDlg/btn_confirm'],
  ['video.jump', 'UI_PowerBuyDlg/btn_video'],
  [
    'guild.get.pot.reward',
    'UI_CampView/list_camp/2/img_bg',
    'UI_CampMissionDlg/list_mission/0/btn_get',
    'UI_CampMissionDlg/btn_chest_0/btn_get',
  ],
  ['chapter.get.all.reward', ...Array(5).fill('UI_MainPage/MainView/btn_left'), 'UI_MainPage/MainView/red_right'],
  ['activity.traffic.award', 'UI_MonthCardDlg/com_traffic/btn_get'],
  ['recharge.create.order', 'UI_MonthCardDlg/card1/btn_buy2'],
  ['shop.limit.buy', 'UI_MainPage/MainView/list_act/9/btn_act', 'UI_LimitBuyDlg/list_limit/0/btn_buy'],
  ['activity.sign.reward', 'UI_ActContainer4View2/list_tab/1', 'UI_ActContainer4View2/cont/UI_ActSignIn/0/list_sign/2/btn_sign'],
  ['activity.sign.reward', 'UI_ActContainer4View2/list_tab/1', 'UI_ActContainer4View2/cont/UI_ActSignIn/0/list_sign/0/btn_resign'],
  ['shop.treasure.open', 'UI_ShopPage/ShopView/list_shop/0/comp_box_2/btn_one'],
  ['mail.reward', 'UI_MailDlg/list_mail/0', 'UI_MailDetailDlg/btn_get'],
  ['friend.add.friend', 'UI_RankView/rank_top3/btn_info', 'UI_OtherPlayerInfoDlg/btn_friend'],
  ['friend.block.friend', 'UI_RankView/rank_top2/btn_info', 'UI_OtherPlayerInfoDlg/btn_black'],
  ['pet.star.up', 'UI_PetListView/list_pet/3', 'UI_PetListView/btn_active'],
  ['pet.wear.skill', 'UI_PetListView/tab_2', 'UI_PetListView/skill_hole_1', 'UI_PetListView/list_skill/1/btn_unload'],
  ['endless.endless.start', 'UI_EndlessRankView/btn_start'],
  ['pvp.battle.start', 'UI_PvpMatchDlg/list_match/0/btn_match'],
])('a tap leads to %s: %s', async (request, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(accepted).toContain(request);
});

test.each<[screen: keyof Screens, ...taps: string[]]>([
  ['UI_RankView', 'UI_IslandPage/IslandView/btn_rank'],
  ['UI_ChallengeView', 'UI_IslandPage/IslandView/btn_challenge'],
  ['UI_CampView', 'UI_IslandPage/IslandView/btn_camp'],
  ['UI_CampCreateDlg', 'UI_CampListView/btn_create'],
  ['UI_CampApplyDlg', 'UI_CampCenterView/btn_apply'],
  ['UI_CampCenterView', 'UI_CampView/btn_camp'],
  ['UI_CampMemberListDlg', 'UI_CampCenterView/btn_manage'],
  ['UI_GuildBossRankView', 'UI_CampBossView/btn_rank'],
  ['UI_RankTemplateView', 'UI_TalentChallengeView/btn_rank'],
  ['UI_RankTemplateView', 'UI_LoongView/btn_rank'],
  ['UI_PetChallengeView', 'UI_ChallengeView/list_challenge/1/btn_play'],
  ['UI_ChallengeView', 'UI_LoongView/com_bottom/$btn_close'],
  ['UI_IslandPage', 'UI_ChallengeView/com_bottom/$btn_close'],
  ['UI_Draw2RefreshDlg', 'UI_Draw2View/btn_refresh'],
  ['UI_FriendReqDlg', 'UI_FriendDlg/tab_add', 'UI_FriendDlg/btn_req'],
  ['UI_TalentTotalDlg', 'UI_TalentView2/btn_detail'],
  ['UI_MonsterInfoDlg', 'UI_LibraryView/btn_tab2', 'UI_LibraryView/list_boss/0/btn_reward'],
  ['UI_MainStageListView', 'UI_MainPage/MainView/img_chapter', 'UI_ChapterListDlg/btn_all'],
  ['UI_PatrolDlg', 'UI_MainPage/MainView/btn_patrol'],
  ['UI_EndlessRankView', 'UI_MainPage/MainView/btn_endless'],
  ['UI_PVPRankView', 'UI_MainPage/MainView/btn_pvp'],
  ['UI_MonthCardDlg', 'UI_MainPage/MainView/btn_month_card'],
  ['UI_UserDlg', 'UI_MainPage/MainView/avatarCom/head'],
  ['UI_MonthCardDlg', 'UI_PatrolDlg/btn_mooncard'],
  [
    'UI_ConfirmDlg',
    'UI_MainPage/MainView/btn_left',
    'UI_MainPage/MainView/btn_left',
    'UI_MainPage/MainView/btn_left',
    'UI_MainPage/MainView/btn_play',
  ],
  ['UI_EquipPage', 'UI_MainPage/MainView/list_act/1/btn_act', 'UI_SevenDayMissionDlg/list_mission/3/btn_jump'],
  ['UI_SettingDlg', 'UI_MainPage/MainView/btn_more', 'UI_MoreMenu/btn_setting'],
  ['UI_MailDlg', 'UI_MoreMenu/btn_mail'],
  ['UI_FunctionPreviewDlg', 'UI_MoreMenu/btn_foretell'],
  ['UI_PowerGetWayDlg', 'UI_MoreMenu/btn_power_get'],
  ['UI_PetListView', 'UI_PetPage/PetView/btn_pet'],
  ['UI_CoreTeamChangeDlg', 'UI_PetPage/PetView/btn_team_change'],
  ['UI_CoreInfoDlg', 'UI_PetPage/PetView/list_team/0'],
  ['UI_CoreInfoDlg', 'UI_PetPage/PetView/list_skill/0/btn_icon'],
  ['UI_PvpMatchDlg', 'UI_PVPRankView/btn_start'],
  ['UI_OtherPlayerInfoDlg', 'UI_RankView/rank_top2/btn_info'],
  ['UI_GemShopDlg', 'UI_ActContainer4View2/cont/UI_ActDailyRecharge/0/list_recharge/1/btn_jump'],
  ['UI_FoodView', 'UI_PowerBuyDlg/btn_jump2'],
  ['UI_ShopRandomExplainDlg', 'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_info'],
  ['UI_InviteDlg', 'UI_TeamView/teammate/btn_invite'],
  ['UI_RenameDlg', 'UI_UserDlg/btn_name'],
  ['UI_PowerBuyDlg', 'UI_EquipPage/EquipView/topResCom/list_res/2'],
  ['UI_HeroListView', 'UI_EquipPage/EquipView/btn_hero'],
  ['UI_TalentView2', 'UI_EquipPage/EquipView/btn_talent'],
  ['UI_UmbrixView', 'UI_EquipPage/EquipView/btn_umbrix'],
  ['UI_EquipSmithView', 'UI_EquipPage/EquipView/btn_smith'],
  ['UI_PetListView', 'UI_EquipPage/EquipView/btn_pet'],
  ['UI_EquipSuitAttrDlg', 'UI_EquipPage/EquipView/btn_suit_attr'],
  [
    'UI_EquipSmithView',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem1/btn_smith',
  ],
  ['UI_GemTotalAttrDlg', 'UI_EquipPage/EquipView/btn_gem_attr'],
  ['UI_EquipDecomposeView', 'UI_EquipPage/EquipView/btn_tab_1', 'UI_EquipPage/EquipView/btn_decompose'],
  [
    'UI_EquipDecomposeConfirmDlg',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem2/btn_decompose',
  ],
  ['UI_AtkTalentView', 'UI_CampView/btn_talent'],
  ['UI_BossBuffDescDlg', 'UI_BossTrialView/list_page/3', 'UI_BossTrialView/list_buff/0'],
  ['UI_ChallengeView', 'UI_PetChallengeView/com_bottom/$btn_close'],
  ['UI_ChallengeView', 'UI_BossTrialView/com_bottom/$btn_close'],
  ['UI_Draw2AutoDlg', 'UI_Draw2View/btn_auto', 'UI_Draw2AutoSettingDlg/btn_start'],
  ['UI_RankTemplateView', 'UI_BossTrialView/btn_rank'],
  ['UI_RankTemplateView', 'UI_ActFlipMainView/cont/UI_ActFlipMain/0/btn_rank'],
  ['UI_GemShopDlg', 'UI_EquipPage/EquipView/topResCom/list_res/0'],
  ['UI_HeroInfoDlg', 'UI_HeroListView/list_hero/2', 'UI_HeroListView/btn_upgrade'],
  ['UI_CampView', 'UI_CampBossView/com_bottom/$btn_close'],
  ['UI_GemRefineDlg', 'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img', 'UI_EquipPage/EquipView/btn_refine'],
  ['UI_HelpDlg', 'UI_CutABladeDlg/btn_help'],
])('a tap opens %s: %s', async (screen, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(opened(screen)).toBeDefined();
});

test.each<[screen: keyof typeof E_ReturnUIType, button: string]>([
  ['BossTrial', 'UI_BossTrialView/btn_play'],
  ['Dragon', 'UI_LoongView/btn_play'],
  ['CampBoss', 'UI_CampBossView/btn_play'],
  ['Talent', 'UI_TalentChallengeView/list_level/0/btn_start'],
  ['Pet', 'UI_PetChallengeView/list_level/0/btn_start'],
  ['Endless', 'UI_EndlessRankView/btn_start'],
  ['Pvp', 'UI_PvpMatchDlg/list_match/0/btn_match'],
])('a fight for %s begins with %s, and the player returns there', async (screen, button) => {
  await openScreen(button.split('/')[0] ?? '');
  await tapAt(button);
  expect([opened('UI_TransitionView') !== undefined, fm.uiCtrl.returnUI]).toEqual([true, E_ReturnUIType[screen]]);
});

test.each<[request: string, screen: string, tab?: string, payId?: number]>([
  ['activity.free.reward.page', 'UI_FreeRewardDlg'],
  ['main.piggy.bank', 'UI_RichPigDlg'],
  ['patrol.info', 'UI_PatrolDlg'],
  ['shop.diamond', 'UI_GemShopDlg'],
  ['shop.page', 'UI_ShopPage'],
  ['activity.privilege.card', 'UI_MonthCardDlg', '', 11],
  ['flip.card.shop.page', 'UI_ActFlipMainView', 'list_tab/1'],
  ['flip.card.pass.page', 'UI_ActFlipMainView', 'list_tab/3'],
  ['activity.daily.recharge.new', 'UI_ActContainer4View2', 'list_tab/0'],
  ['activity.sign', 'UI_ActContainer4View2', 'list_tab/1', 31],
  ['activity.total.recharge', 'UI_ActContainer4View2', 'list_tab/2'],
  ['activity.preferential.page', 'UI_ActContainer4View2', 'list_tab/3'],
])('after a purchase, %s brings %s up to date', async (request, screen, tab = '', PayId = 1) => {
  await openScreen(screen);
  if (tab) await tapAt(`${screen}/${tab}`);
  accepted.length = 0;
  fm.rechargeCtrl.SC_PayPush({ PayId });
  expect(accepted).toContain(request);
});

test.each([
  ['首充', 'UI_FirstRechargeDlg'],
  ['七日嘉年华', 'UI_SevenDayMissionDlg'],
  ['组队', 'UI_TeamView'],
  ['海岛寻宝', 'UI_ActFlipMainView'],
  ['超值礼包', 'UI_FreeRewardDlg'],
  ['连锁礼包', 'UI_FreeRewardDlg'],
  ['通行证', 'UI_ActPassView'],
  ['特惠活动', 'UI_ActContainer4View2'],
  ['金猪罐', 'UI_RichPigDlg'],
  ['限时礼包', 'UI_LimitBuyDlg'],
  ['任务', 'UI_MissionDlg'],
  ['英雄扭蛋', 'UI_DrawView'],
  ['千抽福利', 'UI_FreeDrawView'],
  ['幸运转盘', 'UI_LuckyWheelView'],
  ['七日签到', 'UI_SevenDaySignDlg'],
] satisfies [name: string, screen: keyof Screens][])('the entrance %s of the home page opens %s', async (name, screen) => {
  await openScreen('UI_MainPage');
  const { list_act, list_right } = (opened('UI_MainPage') as Screens['UI_MainPage']).MainView;
  const entrances = [...list_act.children, ...list_right.children] as UIActEntrance[];
  entrances.find(({ uiData }) => uiData.info.Name === name)?.btn_act.fireClick();
  await settle();
  expect(opened(screen)).toBeDefined();
});

test.each<[way: keyof typeof E_JumpType, screen: string, more?: object]>([
  ['MainShop', 'UI_ShopPage'],
  ['MainHero', 'UI_EquipPage'],
  ['MainFight', 'UI_MainPage'],
  ['MainPet', 'UI_PetPage'],
  ['MainIsland', 'UI_IslandPage'],
  ['Talent', 'UI_TalentView2'],
  ['HeroList', 'UI_HeroListView'],
  ['Smith', 'UI_EquipSmithView'],
  ['AdvancedGacha', 'UI_DrawView', { tab: 2 }],
  ['NormalBox', 'UI_ShopPage', { pos: 4 }],
  ['AdvancedBox', 'UI_ShopPage', { pos: 5 }],
  ['PetList', 'UI_PetListView'],
  ['HeroStar', 'UI_HeroListView'],
  ['CanteenGet', 'UI_FoodView'],
  ['DailyTask', 'UI_MissionDlg'],
  ['StaminaPatrol', 'UI_PatrolDlg'],
  ['FirstClearRank', 'UI_RankView'],
  ['StaminaGet', 'UI_PowerBuyDlg'],
  ['EquipDismantle', 'UI_EquipDecomposeView'],
  ['MonthCard', 'UI_MonthCardDlg'],
  ['Equip', 'UI_EquipPage', { tab: 1 }],
  ['ShopStageGift', 'UI_ShopPage', { pos: 1 }],
  ['ShopBuyMaterial', 'UI_ShopPage', { pos: 2 }],
  ['ShopBuyGold', 'UI_ShopPage', { pos: 3 }],
  ['Rename', 'UI_RenameDlg'],
  ['OnlineWheel', 'UI_LuckyWheelView'],
  ['ThousandDraws', 'UI_FreeDrawView'],
  ['Pokedex', 'UI_LibraryView'],
  ['Endless', 'UI_EndlessRankView'],
  ['Loong', 'UI_LoongView'],
  ['BossTrial', 'UI_BossTrialView'],
  ['Draw2', 'UI_DrawView'],
  ['Gacha2', 'UI_DrawView', { tab: 1 }],
  ['ShopGem', 'UI_GemShopDlg'],
  ['Camp', 'UI_CampView'],
  ['ChallengeList', 'UI_ChallengeView'],
  ['Dungeon1', 'UI_ChallengeView'],
  ['Dungeon2', 'UI_ChallengeView'],
  ['PVP', 'UI_PVPRankView'],
])('the way to %s leads to %s', async (way, screen, more) => {
  const shown = vi.spyOn(uiMgr, 'show');
  fm.uiCtrl.jumpTo(E_JumpType[way]);
  await settle();
  expect(shown.mock.calls[0]?.slice(0, more ? 2 : 1)).toMatchObject(more ? [screen, more] : [screen]);
});

test.each<[screen: keyof Screens, ...taps: string[]]>([
  ['UI_CampRenameDlg', 'UI_CampRenameDlg/btn_cancel'],
  ['UI_CampChangeNoticeDlg', 'UI_CampChangeNoticeDlg/btn_cancel'],
  ['UI_CutABladeDlg', 'UI_CutABladeDlg/btn_close'],
  ['UI_MoreMenu', 'UI_MoreMenu/btn_power_get'],
  ['UI_MainStageListView', 'UI_MainStageListView/btn_ok'],
  ['UI_PatrolDlg', 'UI_PatrolDlg/btn_mooncard'],
  ['UI_ChapterListDlg', 'UI_MainPage/MainView/img_chapter', 'UI_ChapterListDlg/btn_all'],
  ['UI_BeInvitedDlg', 'UI_BeInvitedDlg/list_invite/0/btn_refuse'],
  ['UI_CutABladeDlg', 'UI_CutABladeDlg/btn_close2'],
  ['UI_Draw2RefreshDlg', 'UI_Draw2RefreshDlg/btn_buy'],
  ['UI_CampMemberDlg', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/3'],
  ['UI_CampMemberDlg', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/1'],
  ['UI_CampBossView', 'UI_CampBossView/com_bottom/$btn_close'],
  ['UI_BossTrialView', 'UI_BossTrialView/com_bottom/$btn_close'],
  ['UI_Draw2WishDlg', 'UI_DrawPetView/btn_wish', 'UI_Draw2WishDlg/list_pet/2', 'UI_Draw2WishDlg/btn_save'],
  ['UI_EquipRefineDlg', 'UI_EquipSmithView/tab_2', 'UI_EquipSmithView/btn_refine', 'UI_EquipRefineDlg/btn_confirm'],
  [
    'UI_EquipInfoDlg1',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem2/btn_change',
  ],
  [
    'UI_EquipInfoDlg1',
    'UI_EquipPage/EquipView/btn_tab_1',
    'UI_EquipPage/EquipView/list_equip/list_equip/0/comp_equip/btn_img',
    'UI_EquipInfoDlg1/equipInfoItem2/btn_decompose',
    'UI_EquipDecomposeConfirmDlg/btn_decompose',
  ],
  [
    'UI_ItemInfoDlg',
    'UI_EquipPage/EquipView/btn_tab_2',
    'UI_EquipPage/EquipView/list_material/list_item/6/item_icon',
    'UI_ItemInfoDlg/list_way/0/btn_jump',
  ],
  ['UI_CoreUpgradeDlg', 'UI_PetPage/PetView/list_team/0', 'UI_CoreInfoDlg/btn_upgrade', 'UI_CoreUpgradeDlg/btn_close'],
  // The gold runs out.
  [
    'UI_TalentDetailDlg',
    'UI_TalentView2/btn_up',
    'UI_TalentView2/list_skill/1/talent_2/img_bg',
    'UI_TalentDetailDlg/btn_unlock',
    'UI_ItemGetWayDlg/list_way/1/btn_jump',
  ],
  // The essence runs out.
  [
    'UI_CoreInfoDlg',
    'UI_PetPage/PetView/list_skill/0/btn_icon',
    ...Array(5).fill(['UI_CoreInfoDlg/btn_upgrade', 'UI_CoreUpgradeDlg/btn_close']).flat(),
    'UI_CoreInfoDlg/btn_upgrade',
    'UI_ItemGetWayDlg/list_way/1/btn_jump',
  ],
])('a tap closes %s: %s', async (screen, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(opened(screen)).toBeUndefined();
});

test.each<[button: string, ...taps: string[]]>([
  ['UI_PetListView/btn_unload', 'UI_PetListView/list_pet/1', 'UI_PetListView/btn_load'],
  ['UI_PetListView/list_skill', 'UI_PetListView/tab_2', 'UI_PetListView/skill_hole_1', 'UI_PetListView/list_skill/1/btn_unload'],
  ['UI_PetListView/btn_skill_detail', 'UI_PetListView/btn_skill_detail'],
  ['UI_PetUpgradeDlg/btn_confirm', 'UI_PetListView/btn_upgrade', 'UI_PetUpgradeDlg/btn_confirm'],
  ['UI_UmbrixView/btn_load', 'UI_UmbrixView/btn_unload'],
  [
    'UI_HeroInfoDlg/btn_up_star',
    'UI_HeroListView/list_hero/1',
    'UI_HeroListView/btn_upgrade',
    'UI_HeroInfoDlg/tab_starUp',
    'UI_HeroInfoDlg/btn_up_star',
  ],
  ['UI_FriendReqDlg/list_friend', 'UI_FriendReqDlg/list_friend/0/btn_agree'],
  ['UI_FriendDlg/list_black', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/btn_send'],
  ['UI_FriendDlg/list_delete/0', 'UI_FriendDlg/btn_to_delete', 'UI_FriendDlg/list_delete/0/bg'],
  ['UI_EquipDecomposeView/list_equip/0', 'UI_EquipDecomposeView/list_equip/0'],
  ['UI_EquipDecomposeView/hide_stage', 'UI_EquipDecomposeView/btn_filter_stage'],
  ['UI_EquipDecomposeView/hide_qual', 'UI_EquipDecomposeView/btn_filter_qual'],
  ['UI_EquipPage/EquipView/btn_filter_close', 'UI_EquipPage/EquipView/btn_tab_1', 'UI_EquipPage/EquipView/btn_filter'],
  [
    'UI_EquipPage/EquipView/btn_unwear2',
    'UI_EquipPage/EquipView/list_gem/list_gem/1/btn_img',
    'UI_EquipPage/EquipView/btn_wear',
    'UI_EquipPage/EquipView/list_gem_attr/0',
  ],
])('a hasty second tap does not reach %s: %s', async (button, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps.slice(0, -1)) await tapAt(path);
  find(taps.at(-1) ?? '')?.fireClick();
  await settle(0.1);
  expect(find(button)?.touchable).toBe(false);
  await settle();
  expect(find(button)?.touchable).toBe(true);
});

test.each<[text: string, ...taps: string[]]>([
  ['阵容为空，无法保存', 'UI_PetPage/PetView/btn_team_change', 'UI_CoreTeamChangeDlg/btn_uninstall', 'UI_CoreTeamChangeDlg/btn_save'],
  ['阵容已达最大数量！', 'UI_PetPage/PetView/btn_team_change', 'UI_CoreTeamChangeDlg/list_skill/1'],
  ['请先领取上一档奖励', 'UI_FreeRewardDlg/list_reward/1/btn_video'],
  ['扫荡次数不足', 'UI_BossTrialView/btn_sweep', ...Array(3).fill('UI_BossSweepDlg/btn_sweep')],
  ['今日捐献次数已用完', ...Array(3).fill('UI_CampDonateView/btn_cost')],
  ['暂无可领奖励', 'UI_LuckyWheelView/btn_get', 'UI_LuckyWheelView/btn_get'],
  ['暂无奖励，请先通过对应关卡', 'UI_FreeDrawView/btn_get', 'UI_FreeDrawView/btn_get'],
  ['心愿保存成功', 'UI_DrawPetView/btn_wish', 'UI_Draw2WishDlg/list_pet/2', 'UI_Draw2WishDlg/btn_save'],
  ['请输入玩家编号', 'UI_FriendDlg/tab_add', 'UI_FriendDlg/btn_search'],
  ['请求过于频繁', 'UI_FriendDlg/tab_add', ...Array(3).fill('UI_FriendDlg/btn_change')],
  ['黑名单列表为空', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/btn_send', 'UI_FriendDlg/btn_to_delete2'],
])('the player is told "%s": %s', async (text, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(told).toContain(text);
});

test.each<[sound: keyof typeof E_AudioKey, ...taps: string[]]>([
  ['LEVEL_UP', 'UI_EquipSmithView/btn_qianghua'],
  ['POWER_UP', 'UI_EquipSmithView/tab_2', 'UI_EquipSmithView/btn_up'],
  ['LEVEL_UP', 'UI_TalentView2/btn_up'],
  ['LEVEL_UP', 'UI_HeroListView/btn_upgrade', 'UI_HeroInfoDlg/btn_upgrade'],
  ['GET_HERO', 'UI_HeroListView/list_hero/4', 'UI_HeroListView/btn_upgrade'],
  ['POWER_UP', 'UI_PetPage/PetView/list_team/0', 'UI_CoreInfoDlg/btn_upgrade'],
  ['GET_REWARD', 'UI_FunctionPreviewDlg/list_func/0/btn_get'],
  ['ShopBox', 'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_one'],
])('the player hears %s: %s', async (sound, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(vi.mocked(soundMgr.playEffect).mock.calls.map(([heard]) => heard)).toContain(E_AudioKey[sound]);
});

test.each(['UI_HeroListView', 'UI_EquipPage/EquipView'])('the hero of %s moves when he is tapped', async (screen) => {
  await openScreen(screen.split('/')[0] ?? '');
  const { spine } = find(`${screen}/spine`) as UIHeroSpineComp;
  const before = spine.skeleton.animation;
  find(`${screen}/btn_spine`)?.fireClick();
  expect([before, spine.skeleton.animation]).toEqual(['idle', expect.not.stringMatching(/^idle$/)]);
});

test.each([
  ['UI_DrawPetView', 1],
  ['UI_DrawHeroView', 2],
])(
  'the prize is shown when the machine of %s has stopped. Until then its light and sound promise one, and nothing else can be tapped',
  async (page, tab) => {
    await openScreen('UI_DrawView');
    await tapAt(`UI_DrawView/list_tab/${tab}`);
    const view = `UI_DrawView/cont/${page}/0`;
    const isBusy = () => [find(`${view}/block`)?.isShown, !opened('UI_DrawView')?.list_tab.touchable];
    expect(isBusy()).toEqual([false, false]);
    await tapAt(`${view}/btn_one`);
    expect(isBusy()).toEqual([true, true]);
    expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.Gacha);
    await settle(6);
    const prizes = opened('UI_GetItemDlg2')?.uiData.itemBases;
    expect([isBusy(), prizes?.length]).toEqual([[false, false], 1]);
    const machine = find(`${view}/machine`) as UI_GachaMachine;
    expect(machine.ctrl_qual.selectedIndex).toBe(Cfg.get('Item', prizes?.[0]?.ItemId ?? 0)?.Quality);
  },
);

// The server tells at the login that something waits. The page itself then tells it exactly.
test.each<[sign: keyof typeof E_SystemRedType, screen: string, tab?: string]>([
  ['LuckyWheel', 'UI_LuckyWheelView'],
  ['ThousandDraw', 'UI_FreeDrawView'],
  ['ActivityFreeShop', 'UI_FreeRewardDlg'],
  ['WeekSign', 'UI_SevenDaySignDlg'],
  ['FlipMain', 'UI_ActFlipMainView'],
  ['FlipShop', 'UI_ActFlipMainView', 'list_tab/1'],
  ['FlipTask', 'UI_ActFlipMainView', 'list_tab/2'],
  ['FlipPass', 'UI_ActFlipMainView', 'list_tab/3'],
  ['GuildBoss', 'UI_CampBossView'],
  ['GuildBargain', 'UI_CutABladeDlg'],
  ['GuildDonate', 'UI_CampDonateView'],
  ['GuildApplication', 'UI_CampApplyDlg'],
  ['FriendAdd', 'UI_FriendReqDlg'],
  ['BossTrialSweep', 'UI_BossTrialView'],
  ['FriendGiveEnergy', 'UI_FriendFoodDlg', 'btn_get'],
  ['PatrolReward', 'UI_PatrolDlg'],
  ['CanteenFood', 'UI_FoodView'],
  ['Library', 'UI_LibraryView'],
  ['EquipStrenthen', 'UI_EquipSmithView'],
  ['EquipStarUp', 'UI_EquipSmithView'],
  ['HeroUpgrade', 'UI_HeroListView'],
  ['HeroStarUp', 'UI_HeroListView'],
  ['TalentAtkUp', 'UI_AtkTalentView'],
  ['Umbrix', 'UI_UmbrixView'],
  ['CoreUpgrade', 'UI_PetPage'],
  ['PetUpgrade', 'UI_PetListView'],
  ['DailyTask', 'UI_MainPage', 'MainView/list_right/0/btn_act'],
  ['SevenDay', 'UI_MainPage', 'MainView/list_act/1/btn_act'],
  ['GuildTask', 'UI_CampView', 'list_camp/2/img_bg'],
  ['RankReward', 'UI_RankRewardDlg'],
  ['Mail', 'UI_MailDlg'],
  ['Notice', 'UI_MoreMenu', 'btn_notice'],
  ['FirstRecharge', 'UI_FirstRechargeDlg'],
  ['DailyRecharge', 'UI_ActContainer4View2'],
  ['SignGift', 'UI_ActContainer4View2', 'list_tab/1'],
  ['TotalRecharge', 'UI_ActContainer4View2', 'list_tab/2'],
  ['TehuiGift', 'UI_ActContainer4View2', 'list_tab/3'],
  ['ShopFreeCoin', 'UI_ShopPage'],
])('the sign %s goes out on %s', async (sign, screen, tab) => {
  fm.SystemCtrl.setSystemRed([E_SystemRedType[sign]]);
  await openScreen(screen);
  if (tab) await tapAt(`${screen}/${tab}`);
  expect(fm.SystemCtrl.systemReds).not.toContain(E_SystemRedType[sign]);
});
