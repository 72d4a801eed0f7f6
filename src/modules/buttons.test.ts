import { beforeEach, expect, test, vi } from 'vitest';
import { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';
import { E_CampPosition } from '../../content/vocabulary';
import { numberOf } from '../../server/core/clock';
import { Task } from '../../server/core/codes';
import { count } from '../../server/core/counters';
import { newMember } from '../../server/core/Guild';
import { sendMail } from '../../server/core/mail';
import { readTables, rows } from '../../server/core/tables';
import { grown, newcomer } from '../../server/people';
import { daily, due } from '../../server/rules';
import { Solo } from '../../server/Solo';
import type { ActivityInfo } from '../auto/messages';
import { readBuilt } from '../content.fixture';
import { facade, fm, type Screens, uiMgr } from '../framework';
import { parseSchema, Server } from '../network';
import { asSent, findType } from '../network/records';
import { pushListen } from '../network/serverPush';
import { NOW, opened, settle, useScreens } from '../screens.fixture';
import { KitComponent, type KitObject } from '../uikit';
import { E_RechargeCtrl } from './Recharge/E_Recharge';

import.meta.glob('./**/view/*.ts', { eager: true });
useScreens('Common');

const schema = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
const answerTypes = new Map<string, string>(
  [...Object.values(Msg_Protocol), ...Object.values(Msg_Push_Protocol)].map((entry) =>
    'Req' in entry ? [entry.Req, entry.SC] : [entry.Res, entry.sc],
  ),
);

/** Requests that the server's rules have accepted. */
const accepted: string[] = [];

// The rules answer in this process. The player can claim, buy and decide everything that the taps below ask for.
beforeEach(() => {
  readTables();
  const solo = new Solo(59);
  const { me, people } = solo;
  grown(me, true);
  daily(me, solo);
  due(me, solo);
  const guild = solo.addGuild({ name: '橡果', notice: '', flag: 1, flag2: 1, auto: false });
  guild.members = { 1: newMember(E_CampPosition.Boss, 0), 2: newMember(E_CampPosition.Normal, 0) };
  guild.applicants = { 3: 1 };
  me.guildId = guild.id;
  me.friends = { 2: { state: 1, gift: true }, 3: { state: 4 }, 4: { state: 1 } };
  for (const userId of [2, 3, 4]) {
    const other = newcomer({ userId, openId: '', serverId: 1 }, 0);
    grown(other, true);
    people.set(userId, Object.assign(other, { friends: { 1: { state: 1 } } }));
  }
  me.blocked = [4];
  me.firstRecharge = { 1: 1 };
  me.paid[numberOf('day')] = 1000;
  for (const card of rows('PrivilegeCard')) me.cards[card.Id] = 2 * NOW;
  me.flip.flips = 1000;
  count(me, Task.OnLine, 1000);
  count(me, Task.Power, 10_000);
  me.invitations = { 2: Number.MAX_SAFE_INTEGER };
  sendMail(me, '信', '', [[1, 5]]);
  for (const route of ['guild.donate', 'guild.boss.start', 'guild.boss.end']) solo.ask(route, { DonateId: 1, Damage: 10_000_000 });
  solo.player = (id = me.userId) => people.get(id) ?? me;
  const { push } = solo;
  solo.push = (to, ...news) => to === me && push.call(solo, to, ...news);

  vi.mocked(Server.request).mockImplementation(({ Req }, body, done) => {
    const letters = solo.ask(Req, body ?? {});
    accepted.push(Req);
    for (const { route, body: answer } of letters) {
      const type = findType(schema, answerTypes.get(route) ?? '');
      const message = type ? asSent(type, answer) : {};
      const push = pushListen.get(route);
      if (route === Req) done?.(message as never);
      else if (push) (facade.getInst(push.ctrl.CLS_NAME) as unknown as Record<string, (told: object) => void>)[push.func]?.(message);
    }
  });
  fm.userCtrl.CS_MainScene(() => {});
  fm.campCtrl.CS_Guild_GetGuildInfo();
});

/** Finds an object by a path such as "UI_MailDlg/list_mail/0": the open view, then names of children or numbers of rows. */
const find = (path: string): KitObject | null | undefined => {
  const [view = '', ...names] = path.split('/');
  return names.reduce<KitObject | null | undefined>(
    (object, name) => (object instanceof KitComponent ? (/^\d+$/.test(name) ? object.children[Number(name)] : object.gC(name)) : null),
    opened(view as keyof Screens) as KitObject | undefined,
  );
};

/** Screens that belong to an activity. */
const activities: { [screen: string]: string } = {
  UI_FreeDrawView: 'thousandDraw',
  UI_LuckyWheelView: 'luckyWheel',
  UI_FreeRewardDlg: 'freeReward',
  UI_ActFlipMainView: 'flipCard',
};

async function openScreen(name: string): Promise<void> {
  uiMgr.show(name as 'UI_LuckyWheelView', { actInfo: fm.actCtrl.actMap.get(activities[name] ?? '') as ActivityInfo });
  await settle();
  accepted.length = 0;
}

async function tapAt(path: string): Promise<void> {
  const button = find(path);
  if (!button?.isShown) throw new Error(`there is no ${path}`);
  button.fireClick();
  await settle();
}

test.each<[request: string, ...taps: string[]]>([
  ['guild.handle.application', 'UI_CampApplyDlg/list_apply/0/btn_reject'],
  ['guild.change.auto', 'UI_CampApplyDlg/btn_tick'],
  ['guild.log.list', 'UI_CampCenterView/btn_history'],
  ['guild.quit', 'UI_CampCenterView/btn_quit', 'UI_ConfirmDlg/btn_confirm'],
  ['guild.update.flag', 'UI_CampCenterView/btn_change_flag', 'UI_CampChangeFlagDlg/list_flag/2', 'UI_CampChangeFlagDlg/btn_save'],
  ['guild.change.position', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/0'],
  ['guild.kickmember', 'UI_CampMemberListDlg/list_member/1', 'UI_CampMemberDlg/list_btns/3'],
  ['guild.bargain.buy', 'UI_CutABladeDlg/btn_cut', 'UI_CutABladeDlg/btn_buy', 'UI_ConfirmDlg/btn_confirm'],
  ['guild.get.reward', 'UI_CampView/list_camp/2/img_bg', 'UI_CampMissionDlg/list_mission/0/btn_get'],
  ['guild.buy', 'UI_CampView/list_camp/3/img_bg', 'UI_ShopTempDlg/list_material/0/btn_buy', 'UI_ShopBuyConfirmDlg2/btn_buy'],
  ['guild.boss.box.get.one.key', 'UI_CampBossView/btn_reward', 'UI_CampBossDamageRewardDlg/list_reward/0/btn_get'],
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
  ['chapter.get.all.reward', 'UI_MainPage/MainView/red_left'],
  ['main.unlock.gift', 'UI_FunctionPreviewDlg/list_func/0/btn_get'],
  ['mail.delete', 'UI_MailDlg/btn_get', 'UI_MailDlg/btn_delete'],
  ['pet.wear.pet', 'UI_PetListView/list_pet/1', 'UI_PetListView/btn_load'],
  ['pet.wear.skill', 'UI_PetListView/tab_2', 'UI_PetListView/skill_hole_1', 'UI_PetListView/list_skill/0/btn_load'],
  ['activity.free.draw.get.all', 'UI_FreeDrawView/btn_get'],
  ['activity.free.draw.get', 'UI_FreeDrawView/list_task/0/btn_get'],
  ['video.jump', 'UI_LuckyWheelView/list_task/0/btn_video'],
  ['dragon.fight.buy', 'UI_LoongView/btn_shop', 'UI_ShopTempDlg/list_material/0/btn_buy', 'UI_ShopBuyConfirmDlg2/btn_buy'],
  ['equip.save.attr', 'UI_EquipSmithView/tab_2', 'UI_EquipSmithView/btn_refine', 'UI_EquipRefineDlg/btn_confirm'],
  ['hero.star.up', 'UI_HeroListView/list_hero/1', 'UI_HeroListView/btn_upgrade', 'UI_HeroInfoDlg/tab_starUp', 'UI_HeroInfoDlg/btn_up_star'],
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
  ['flip.card.pass.get', 'UI_ActFlipMainView/list_tab/3', 'UI_ActFlipMainView/cont/UI_ActFlipPass/0/btn_get'],
  ['video.jump', 'UI_CampDonateView/btn_video'],
  ['video.jump', 'UI_Draw2RefreshDlg/btn_video'],
  ['video.jump', 'UI_PatrolDlg/btn_video'],
  ['video.jump', 'UI_ShopPage/ShopView/list_shop/0/comp_box_1/btn_video'],
  ['video.jump', 'UI_ShopPage/ShopView/list_shop/4/list_coin/1/btn_free'],
  ['video.jump', 'UI_ActFlipMainView/list_tab/1', 'UI_ActFlipMainView/cont/UI_ActFlipShop/0/list_material/1/btn_free'],
  ['shop.buy', 'UI_PowerBuyDlg/btn_buy'],
  ['trigger.level.reward', 'UI_ShopPage/ShopView/list_shop/1/comp_mission_gift/btn_buy'],
  ['friend.receive.gift', 'UI_FriendFoodDlg/list_friend/0/btn_send'],
  ['friend.agree.friend', 'UI_FriendReqDlg/list_friend/0/btn_agree'],
  ['friend.refuse.friend', 'UI_FriendReqDlg/btn_one_key'],
  ['friend.delete.friend', 'UI_FriendDlg/list_friend/0/head', 'UI_OtherPlayerInfoDlg/btn_delete'],
  ['friend.unblock.friend', 'UI_FriendDlg/tab_black', 'UI_FriendDlg/list_black/0/head', 'UI_OtherPlayerInfoDlg/btn_black'],
  ['notice.page', 'UI_MoreMenu/btn_notice'],
  ['pet.wear.pet', 'UI_PetListView/btn_unload'],
  ['activity.permit.reward', 'UI_ActPassView/list_btn/2', 'UI_ActPassView/list_pass/0/btn_get1'],
  ['team.battle.invite.list', 'UI_InviteDlg/btn_refresh'],
  ['online.roulette.task.get', 'UI_LuckyWheelView/btn_get'],
  ['online.roulette.task.get', 'UI_LuckyWheelView/list_task/1/btn_get'],
  ['activity.first.recharge.reward', 'UI_FirstRechargeDlg/list_reward/1/btn_reward'],
])('a tap leads to %s: %s', async (request, ...taps) => {
  await openScreen(taps[0]?.split('/')[0] ?? '');
  for (const path of taps) await tapAt(path);
  expect(accepted).toContain(request);
});

test.each([
  ['activity.free.reward.page', 'UI_FreeRewardDlg'],
  ['main.piggy.bank', 'UI_RichPigDlg'],
  ['patrol.info', 'UI_PatrolDlg'],
  ['shop.diamond', 'UI_GemShopDlg'],
  ['flip.card.shop.page', 'UI_ActFlipMainView', 'list_tab/1'],
  ['flip.card.pass.page', 'UI_ActFlipMainView', 'list_tab/3'],
  ['activity.daily.recharge.new', 'UI_ActContainer4View2', 'list_tab/0'],
  ['activity.total.recharge', 'UI_ActContainer4View2', 'list_tab/2'],
  ['activity.preferential.page', 'UI_ActContainer4View2', 'list_tab/3'],
])('after a purchase, %s brings %s up to date', async (request, screen, tab = '') => {
  await openScreen(screen);
  if (tab) await tapAt(`${screen}/${tab}`);
  accepted.length = 0;
  fm.rechargeCtrl.emit(E_RechargeCtrl.RechargeSuccess, 1);
  expect(accepted).toContain(request);
});
