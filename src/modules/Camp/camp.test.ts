import { expect, test, vi } from 'vitest';
import { E_JumpType, E_SystemRedType } from '../../../content/enums';
import { E_CampPosition, E_ItemId, E_OpenId, NO_GUILD } from '../../../content/vocabulary';
import type { UI_BtnNormal } from '../../auto/Common/UI_BtnNormal';
import type { GuildMember, SCGuildBossPage, SCGuildInfo, SCMainScene } from '../../auto/messages';
import { BaseRed, fm, type Screens, uiMgr } from '../../framework';
import { Server, type Status } from '../../network';
import { answers, frames, NOW, open, opened, sent, tap, told, useScreens, write } from '../../screens.fixture';
import type { KitList, KitObject } from '../../uikit';
import type { UIComItemList } from '../Common/view/UIComItemList';
import { read } from '../reading.fixture';
import { E_SystemCtrl } from '../System/E_System';
import { E_CampRedKey } from './E_CampRedKey';
import type { UICampBossDamageRewardItem } from './view/UICampBossDamageRewardItem';
import type { UICampListItem } from './view/UICampListItem';
import type { UIMemberItem } from './view/UIMemberItem';

import.meta.glob(['./view/*.ts', '../System/view/UIConfirmDlg.ts'], { eager: true });

useScreens('Camp');

const { Normal, JingYing, SubBoss, Boss } = E_CampPosition;
const member = (UserId: number, Position: number, more: Partial<GuildMember> = {}) =>
  ({ UserId, PlayerId: `${UserId}`, UserName: `P${UserId}`, AvatarId: 300, Position, LastLoginTime: 5, ...more }) as GuildMember;
const guild = (more: Partial<SCGuildInfo> = {}): SCGuildInfo =>
  ({
    GuildId: 7,
    GuildName: 'G',
    GuildLv: 1,
    Exp: 0,
    MaxExp: 9,
    MemberCount: 1,
    MemberMax: 50,
    GuildFlag: 1,
    GuildFlag2: 1,
    Members: [],
    ...more,
  }) as SCGuildInfo;
const first = <T>(list: KitList): T => list.children[0] as T;

test('an applicant becomes a member only when the guild accepts', async () => {
  answers['guild.list'] = { GuildInfoList: [guild(), guild({ GuildId: 8, MemberCount: 50 })] };
  answers['guild.apply'] = { AutoJoin: 0 };
  answers['guild.info'] = guild();
  const list = open('UI_CampListView');
  expect(list.list_camp.children.map((row) => (row as UICampListItem).ctrl_full.selectedIndex)).toEqual([0, 1]);
  tap(first<UICampListItem>(list.list_camp), 'btn_join');
  expect(told).toEqual(['申请成功，等待管理员审核']);
  expect(fm.campCtrl.guildId).toBe(0);
  fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason: 1, NewPostion: 1 });
  expect(told.at(-1)).toBe('你已加入营地');
  frames(10);
  expect([fm.campCtrl.guildId, uiMgr.hasOpened('UI_CampView'), uiMgr.hasOpened('UI_CampListView')]).toEqual([7, true, false]);
  // The player was removed and accepted again, and the pushes were lost.
  fm.userCtrl.hasMainScene = true;
  for (const [GuildId, text] of [
    [0, '你已离开营地'],
    [7, '你已加入营地'],
  ] as const) {
    uiMgr.quietly(() => fm.campCtrl.takeSnapshot({ GuildId } as SCMainScene));
    await Promise.resolve();
    frames(10);
    expect([told.at(-1), uiMgr.hasOpened('UI_CampView'), uiMgr.hasOpened('UI_CampListView')]).toEqual([text, GuildId > 0, !GuildId]);
  }
});

test('a search without a result keeps the list', () => {
  answers['guild.list'] = { GuildInfoList: [guild(), guild({ GuildId: 8 })] };
  const list = open('UI_CampListView');
  const search = (text: string, ...found: SCGuildInfo[]) => {
    list.input_search.text = text;
    answers['guild.find'] = { GuildInfoList: found };
    tap(list, 'btn_search');
    return [list.ctrl_search.selectedIndex, list.list_camp.numItems];
  };
  expect([search(''), search('x'), search('G', guild()), search('x')]).toEqual([
    [0, 2],
    [0, 2],
    [1, 1],
    [1, 1],
  ]);
  expect(told).toEqual(['名称不能为空', '没有找到相关营地', '没有找到相关营地']);
  tap(list, 'btn_cancel_search');
  expect([list.ctrl_search.selectedIndex, list.input_search.text, list.list_camp.numItems]).toEqual([0, '', 2]);
  answers['guild.list'] = { GuildInfoList: [] };
  list.close();
  expect(read(open('UI_CampListView'))).toContain('暂无营地');
});

test('a guild is founded with the chosen flag, and renamed for a price', () => {
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount: 500 }]);
  const founding = open('UI_CampCreateDlg');
  expect(founding.input_name.prompt).toBe('输入营地名称，最多10个字');
  const founded = {
    GuildName: '橡果冲冲冲橡果冲冲冲',
    Notice: '八点见'.repeat(34).slice(0, 100),
    GuildFlag: 3,
    GuildFlag2: 2,
    AutoJoin: 0,
  };
  tap(founding, 'btn_create');
  expect([told, sent]).toEqual([['营地名不能为空'], []]);
  write(founding.input_name, '橡果冲冲冲'.repeat(3));
  write(founding.input_notice, '八点见'.repeat(50));
  tap(founding, 'btn_change_flag');
  const flags = opened('UI_CampChangeFlagDlg') as Screens['UI_CampChangeFlagDlg'];
  flags.list_flag.children[2]?.fireClick();
  flags.list_flag_bg.children[1]?.fireClick();
  frames(30);
  expect(read(flags)).toContain('ui_union_flag_2 ui_union_flag_logo_3');
  tap(flags, 'btn_save');
  expect(opened('UI_CampChangeFlagDlg')).toBeUndefined();
  tap(founding, 'camp_flag');
  const again = opened('UI_CampChangeFlagDlg');
  expect([again?.selectFlag, again?.selectFlagBg]).toEqual([3, 2]);
  again?.close();
  tap(founding, 'btn_tick');
  tap(founding, 'btn_create');
  expect(sent.at(-1)).toEqual(['guild.create', founded]);
  expect(read(founding)).toContain('ui_union_flag_2 ui_union_flag_logo_3');

  answers['guild.create'] = guild();
  tap(founding, 'btn_create');
  expect(opened('UI_CampCreateDlg')).toBeUndefined();

  answers['guild.info'] = guild({ Position: Boss, GuildFlag: 4, GuildFlag2: 5 });
  const hall = open('UI_CampCenterView');
  tap(hall, 'camp_flag');
  const present = opened('UI_CampChangeFlagDlg');
  expect([present?.selectFlag, present?.selectFlagBg]).toEqual([4, 5]);
  // The answer was lost: the dialog marks the new flag when the guild has it.
  for (const [flag, seen] of [
    [{ GuildFlag: 6, GuildFlag2: 5 }, 'ui_union_flag_logo_6 tag-orange 使用中'],
    [{ GuildFlag: 6, GuildFlag2: 2 }, 'ui_union_flag_2 tag-orange 使用中'],
  ] as const) {
    fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Position: Boss, ...flag }));
    frames(30);
    expect(read(present as KitObject)).toContain(seen);
  }
  present?.close();

  const writing = open('UI_CampChangeNoticeDlg');
  expect(writing.btn_save.grayed).toBe(true);
  write(writing.input_notice, '八'.repeat(101));
  expect(writing.input_notice.text).toHaveLength(100);
  write(writing.input_notice, '八点见');
  expect(writing.btn_save.grayed).toBe(false);
  tap(writing, 'btn_save');
  expect(sent.at(-1)).toEqual(['guild.update.notice', { FindValue: '八点见' }]);
  answers['guild.update.notice'] = {};
  tap(writing, 'btn_save');
  expect([hall.lbl_notice.text, writing.isDisposed]).toEqual(['八点见', true]);

  const renaming = open('UI_CampRenameDlg');
  expect(renaming.btn_save.grayed).toBe(true);
  write(renaming.input_notice, '松'.repeat(11));
  expect(renaming.input_notice.text).toHaveLength(10);
  write(renaming.input_notice, '松果\n');
  expect(renaming.btn_save.grayed).toBe(false);
  for (const ItemCount of [199, 200]) {
    sent.length = 0;
    fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount }]);
    tap(renaming, 'btn_save');
  }
  expect(sent).toEqual([['guild.update.name', { FindValue: '松果' }]]);
  // The answer was lost: a dialog closes when the guild has its new name or notice.
  const edited = open('UI_CampChangeNoticeDlg');
  expect(edited.input_notice.text).toBe('八点见');
  const areOpen = (GuildName: string, Notice: string) => {
    fm.campCtrl.SC_Guild_GetGuildInfo(guild({ GuildName, Notice }));
    return [renaming, edited].map(({ isDisposed }) => !isDisposed);
  };
  expect([areOpen('G', '八点见'), areOpen('松果', '八点见'), areOpen('松果', '九点见')]).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
  const last = open('UI_CampRenameDlg');
  write(last.input_notice, '松鼠');
  answers['guild.update.name'] = {};
  tap(last, 'btn_save');
  expect([hall.lbl_name.text, last.isDisposed]).toEqual(['松鼠', true]);
});

test('officers see only the actions that their position allows', () => {
  const offered = (own: number, theirs: number): string[] => {
    fm.campCtrl.guildInfo = guild({ Position: own });
    const dialog = open('UI_CampMemberDlg', { info: member(2, theirs) });
    const names = (dialog.list_btns.children as UI_BtnNormal[]).map(
      ({ title, ctrl_color }) => title + (ctrl_color.selectedIndex === 2 ? '!' : ''),
    );
    dialog.close();
    frames(2);
    return names;
  };
  const cases: [own: number, theirs: number, actions: string[]][] = [
    [Boss, SubBoss, ['转让营长', '任命精英', '任命成员', '踢出!']],
    [Boss, JingYing, ['转让营长', '任命副营长', '任命成员', '踢出!']],
    [SubBoss, JingYing, ['转让副营长', '任命成员', '踢出!']],
    [SubBoss, SubBoss, []],
    [SubBoss, Boss, []],
    [JingYing, Normal, []],
  ];
  expect(cases.map(([own, theirs]) => offered(own, theirs))).toEqual(cases.map(([, , actions]) => actions));
});

test('an open member follows what other officers do', () => {
  const look = (...Members: GuildMember[]) => {
    fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Position: Boss, Members }));
    return opened('UI_CampMemberDlg')?.lbl_position.text;
  };
  open('UI_CampMemberDlg', { info: member(2, Normal) });
  expect([look(member(2, SubBoss)), look()]).toEqual(['副营长', undefined]);
});

test("the guild's hall lists online members first, and shows only buttons that the player may use", () => {
  answers['guild.info'] = guild({
    Position: Normal,
    Notice: '八点见\n'.repeat(9),
    Members: [
      member(4, Normal, { LastLoginTime: 3 }),
      member(5, Normal, { LastLoginTime: 4 }),
      member(3, SubBoss, { LastLoginOutTime: NOW - 2 * 3600 }),
      member(2, Normal, { LastLoginTime: -1 }),
      member(1, Boss),
    ],
  });
  const hall = open('UI_CampCenterView');
  expect(hall.list.map(({ UserId }) => UserId)).toEqual([2, 1, 3, 5, 4]);
  const rows = hall.list_member.children as UIMemberItem[];
  // They enter one after another.
  expect(rows.at(-1)?.alpha).toBe(0);
  expect(rows[2]?.lbl_last_time.text).toBe('2时前');
  // Who is away is faint.
  expect(rows.slice(0, 2).map(({ head }) => head.alpha)).toEqual([1, 0.55]);
  // A long notice becomes one paragraph.
  expect(hall.lbl_notice.text).not.toContain('\n');
  const buttons = () => [hall.btn_apply, hall.btn_manage, hall.btn_notice, hall.btn_rename, hall.btn_quit].map(({ visible }) => visible);
  expect(buttons()).toEqual([false, false, false, false, true]);
  answers['guild.info'] = guild({ Position: SubBoss });
  fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason: 2, NewPostion: SubBoss });
  expect(buttons()).toEqual([true, true, true, false, true]);
  sent.length = 0;
  tap(hall, 'camp_flag');
  expect(uiMgr.hasOpened('UI_CampChangeFlagDlg')).toBe(false);
});

test('who leaves the guild or is removed sees none of its screens and red dots any longer', () => {
  const info = member(2, Normal);
  const begin = () => {
    uiMgr.init();
    answers['guild.info'] = guild({ Position: Boss, Members: [member(1, Boss), info] });
    fm.campCtrl.SC_Guild_GetGuildInfo(answers['guild.info'] as SCGuildInfo);
    fm.SystemCtrl.unlockFuncs = [E_OpenId.Camp];
    fm.SystemCtrl.setSystemRed([E_SystemRedType.GuildBoss, E_SystemRedType.GuildBargain, E_SystemRedType.GuildShop]);
    // Something waits in every part of the guild.
    Object.assign(fm.campCtrl, { applyList: [{}], donateList: [{ Count: 0, Max: 1 }], cutInfo: { IsBuy: 0, BargainLogList: [] } });
    Object.assign(fm.campCtrl, { bossInfo: { FightTime: 0, MaxTime: 1, BossBoxList: [] } });
    Object.assign(fm.taskCtrl, { campTaskInfo: { TaskInfo: [{ Status: 1 }] } });
    Object.assign(fm.heroCtrl, { atkTalentInfo: { AtkTalentInfoList: [{ TalentLv: 0, MaxLv: 1, CoseItem: [] }] } });
    BaseRed.root.add(E_CampRedKey.All);
    frames(30);
  };
  const screens = [
    () => open('UI_CampView'),
    () => open('UI_CampCenterView'),
    () => open('UI_CampBossView'),
    () => open('UI_CampBossDamageRewardDlg'),
    () => open('UI_CampDonateView'),
    () => open('UI_CampApplyDlg'),
    () => open('UI_CampMemberListDlg'),
    () => open('UI_CampMemberDlg', { info }),
    () => open('UI_CampChangeFlagDlg', { isCreated: false }),
    () => open('UI_CampChangeNoticeDlg'),
    () => open('UI_CampRenameDlg'),
    () => open('UI_CutABladeDlg'),
  ];
  const dot = () => BaseRed.getRed(E_CampRedKey.All)?._red;
  begin();
  const all = screens.map((show) => show());
  expect([dot(), all.filter(({ isDisposed }) => isDisposed)]).toEqual([true, []]);
  answers['guild.quit'] = {};
  fm.campCtrl.CS_Guild_QuitGuild();
  frames(30);
  expect([dot(), all.filter(({ isDisposed }) => !isDisposed), opened('UI_CampListView') !== undefined]).toEqual([false, [], true]);
  begin();
  open('UI_CampView');
  expect(dot()).toBe(true);
  fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason: -1, NewPostion: 0 });
  fm.campCtrl.takeSnapshot({ GuildId: 0 } as SCMainScene);
  frames(30);
  expect([told, dot(), opened('UI_CampView'), opened('UI_CampListView') !== undefined]).toEqual([['你已离开营地'], false, undefined, true]);
  // That message was lost.
  begin();
  open('UI_CampView');
  vi.mocked(Server.request).mockImplementationOnce((_route, _body, _done, failed) => failed?.({ Code: 1, Message: NO_GUILD } as Status));
  fm.campCtrl.CS_Guild_GetGuildInfo();
  frames(2);
  expect([opened('UI_CampView'), opened('UI_CampListView') !== undefined]).toEqual([undefined, true]);
});

test('a red dot of the guild goes out when the player has done what it told of', () => {
  const box = { Id: 1, Type: 1, Damage: 5 };
  const talent = { TalentLv: 0, MaxLv: 1, CoseItem: [{ ItemId: E_ItemId.Diamond, ItemCount: 5 }] };
  const dots: [key: E_CampRedKey, owner: object, waiting: object, done: object][] = [
    [E_CampRedKey.OneKnife, fm.campCtrl, { cutInfo: { IsBuy: 0 } }, { cutInfo: { IsBuy: 1 } }],
    [E_CampRedKey.Donate, fm.campCtrl, { donateList: [{ Count: 1, Max: 2 }] }, { donateList: [{ Count: 2, Max: 2 }] }],
    [
      E_CampRedKey.BossReward,
      fm.campCtrl,
      { bossInfo: { BossDamage: 5, BossBoxList: [box], BoxGetList: [] } },
      { bossInfo: { BossDamage: 5, BossBoxList: [box], BoxGetList: [1] } },
    ],
    [E_CampRedKey.Task, fm.taskCtrl, { campTaskInfo: { TaskInfo: [{ Status: 1 }] } }, { campTaskInfo: { TaskInfo: [{ Status: 2 }] } }],
    [
      E_CampRedKey.Talent,
      fm.heroCtrl,
      { atkTalentInfo: { AtkTalentInfoList: [talent] } },
      { atkTalentInfo: { AtkTalentInfoList: [{ ...talent, TalentLv: 1 }] } },
    ],
  ];
  fm.campCtrl.guildId = 7;
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Camp];
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount: 5 }]);
  for (const [key, owner, ...states] of dots) {
    BaseRed.root.add(key);
    const seen = states.map((state) => {
      Object.assign(owner, state);
      return BaseRed.getRed(key)?.redLogic();
    });
    expect([key, ...seen]).toEqual([key, true, false]);
  }
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount: 4 }]);
  Object.assign(fm.heroCtrl, { atkTalentInfo: { AtkTalentInfoList: [talent] } });
  expect(BaseRed.getRed(E_CampRedKey.Talent)?.redLogic()).toBe(false);
});

test('the red dot of applications stays for officers, and goes out for who was one', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Camp];
  BaseRed.root.add(E_CampRedKey.Center);
  const dot = (Position: number) => {
    fm.SystemCtrl.setSystemRed([E_SystemRedType.GuildApplication]);
    fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Position }));
    return BaseRed.getRed(E_CampRedKey.Center)?.redLogic();
  };
  expect([dot(SubBoss), dot(Normal)]).toEqual([true, false]);
});

test('the way to the guild leads members to its screen, and others to the list, right after the login and the news', async () => {
  const leadsAfter = (news: () => void) => {
    news();
    fm.uiCtrl.jumpTo(E_JumpType.Camp);
    frames(2);
    const found = (['UI_CampView', 'UI_CampListView'] as const).filter((screen) => opened(screen)?.visible);
    uiMgr.init();
    return found;
  };
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Camp];
  const login = (GuildId: number) => () => fm.campCtrl.takeSnapshot({ GuildId } as SCMainScene);
  expect([leadsAfter(login(0)), leadsAfter(login(7))]).toEqual([['UI_CampListView'], ['UI_CampView']]);
  // Nobody is welcomed again at each login, and who has no guild is not told to have left it when the data is renewed.
  login(0)();
  fm.userCtrl.hasMainScene = true;
  login(0)();
  await Promise.resolve();
  expect(told).toEqual([]);
  // The player is somewhere else when the guild removes and accepts him.
  const push = (PushReason: number) => () => fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason, NewPostion: 0 });
  expect([leadsAfter(push(-1)), leadsAfter(push(1))]).toEqual([['UI_CampListView'], ['UI_CampView']]);
  // A screen covers the one to which the way leads.
  const goOn = () => {
    fm.uiCtrl.jumpTo(E_JumpType.Camp);
    open('UI_CampCenterView');
  };
  expect(leadsAfter(goOn)).toEqual(['UI_CampView']);
});

test('the leader sits at the fire, and nobody who has left', () => {
  const Members = [2, 3, 4, 5].map((id) => member(id, Normal));
  answers['guild.info'] = guild({ Members: [...Members, member(1, Boss, { AvatarId: 301 })] });
  const view = open('UI_CampView');
  const people = () =>
    read(view)
      .match(/<hero.*?>/g)
      ?.sort();
  const before = people();
  fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Members: Members.slice(2) }));
  expect([before, people()]).toEqual([
    ['<hero/300>', '<hero/300>', '<hero/300>', '<hero/301>'],
    ['<hero/300>', '<hero/300>'],
  ]);
});

test('a donation lets the gift fly, and raises the level on the gate', () => {
  const kind = { DonateId: 1, Count: 0, Max: 2, Reward: [], Cost: [{ ItemId: E_ItemId.Gold, ItemCount: 0 }] };
  answers['guild.info'] = guild();
  answers['guild.donate.list'] = { DonateList: [kind] };
  answers['guild.donate'] = { GuildLv: 2, Exp: 0, MaxExp: 9 };
  const view = open('UI_CampView');
  const donating = open('UI_CampDonateView');
  expect(donating.ani_gift.isPlaying).toBe(false);
  answers['guild.donate.list'] = { DonateList: [{ ...kind, Count: 1 }] };
  tap(donating, 'btn_cost');
  expect([donating.ani_gift.isPlaying, view.lbl_level.text]).toEqual([true, '等级 2']);
});

test('open applications follow what happens meanwhile', () => {
  const applicant = { UserId: 3, PlayerId: '3', UserName: 'P3', AvatarId: 300, Power: 1 };
  answers['guild.application.list'] = { Applications: [applicant, { ...applicant, UserId: 4 }] };
  fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Position: SubBoss }));
  const dialog = open('UI_CampApplyDlg');
  // A hasty second tap would answer the next one.
  expect(dialog.list_apply.touchable).toBe(false);
  frames(60);
  expect(dialog.list_apply.touchable).toBe(true);
  answers['guild.application.list'] = { Applications: [applicant] };
  fm.SystemCtrl.emit(E_SystemCtrl.RedPush, [E_SystemRedType.GuildApplication]);
  expect(dialog.list_apply.numItems).toBe(1);
  fm.campCtrl.SC_Guild_GetGuildInfo(guild({ Position: Normal }));
  expect(opened('UI_CampApplyDlg')).toBeUndefined();
});

test('a member can lower the price of the bargain once and then buy it; at the lowest price everybody can buy it', () => {
  const dialog = open('UI_CutABladeDlg');
  const page = (IsBargain: number, IsBuy: number, BargainPeople: number): number => {
    const Reward = [{ ItemId: 2, ItemCount: 50 }];
    const info = { MaxPrice: 300, NowPrice: 200, MaxPeople: 20, Reward, BargainLogList: [], DayEnd: NOW + 60 };
    fm.campCtrl.SC_Guild_Bargain({ ...info, IsBargain, IsBuy, BargainPeople });
    return dialog.ctrl_state.selectedIndex;
  };
  expect([page(0, 0, 3), page(1, 0, 3), page(0, 0, 20), page(1, 1, 20)]).toEqual([0, 1, 1, 2]);
  expect((dialog.list_item as UIComItemList).list_item.numItems).toBe(1);
  const time = dialog.lbl_time.text;
  frames(2, 1);
  expect([dialog.lbl_time.text < time, dialog.ani_cut.isPlaying]).toEqual([true, false]);
  // Another member lowers the price. A hasty tap must not buy at once.
  answers['guild.bargain.page'] = { ...fm.campCtrl.cutInfo, NowPrice: 190 };
  frames(1, 10);
  expect([dialog.lbl_cur_price.text, dialog.ani_cut.isPlaying, dialog.btn_buy.touchable]).toEqual(['现价 190', true, false]);
});

test('reached boxes of the guild boss can be claimed, also by damage of other members meanwhile, and claimed ones go last', () => {
  const box = (Id: number, Type: number, Damage: number) => ({ Id, Type, Damage, Reward: [] });
  const boss = { BossDamage: 50, GuildDamage: 70, BoxGetList: [1], GuildBoxGetList: [], FightTime: 1, MaxTime: 2, DailyMaxDamage: 0 };
  const boxes = { BossBoxList: [box(3, 1, 51), box(1, 1, 10), box(2, 1, 50), box(11, 2, 71)] };
  answers['guild.boss.page'] = { ...boss, ...boxes, BossId: 301, BaseReward: [], DayEnd: NOW + 60 };
  const view = open('UI_CampBossView');
  const dialog = open('UI_CampBossDamageRewardDlg');
  const rows = dialog.list_reward.children as UICampBossDamageRewardItem[];
  expect(rows.map((row) => [row.uiData.data.Id, row.ctrl_state.selectedIndex])).toEqual([
    [2, 1],
    [3, 0],
    [1, 2],
  ]);
  expect([dialog.red_1.visible, dialog.red_2.visible]).toEqual([true, false]);
  const time = view.lbl_time.text;
  frames(2, 1);
  expect([view.lbl_time.text < time, view.ani_hit.isPlaying]).toEqual([true, false]);
  Object.assign(answers['guild.boss.page'], { BossDamage: 51, GuildDamage: 71 });
  frames(1, 10);
  expect([view.lbl_my_dam.text, view.lbl_camp_dam.text, dialog.red_2.visible, view.ani_hit.isPlaying]).toEqual(['51', '71', true, true]);
});

test('the boxes of the guild boss stay where they are when others fight, and begin anew behind another tab', () => {
  const boxes = [1, 2].flatMap((Type) => Array.from({ length: 20 }, (_, i) => ({ Id: 100 * Type + i, Type, Damage: 99, Reward: [] })));
  const boss = { BossDamage: 0, GuildDamage: 0, BoxGetList: [], GuildBoxGetList: [], BossBoxList: boxes } as Partial<SCGuildBossPage>;
  fm.campCtrl.SC_Guild_BossPage(boss as SCGuildBossPage);
  const dialog = open('UI_CampBossDamageRewardDlg');
  dialog.list_reward.scrollToItem(10);
  const place = dialog.list_reward.scroller?.y;
  fm.campCtrl.SC_Guild_BossPage(boss as SCGuildBossPage);
  expect([place !== 0, dialog.list_reward.scroller?.y]).toEqual([true, place]);
  dialog.ctrl_tab.selectedIndex = 1;
  expect(dialog.list_reward.scroller?.y).toBe(0);
});

test.each<[what: string, FightTime: number, DailyMaxDamage: number, outcome: unknown]>([
  ['repeats the best fight of the day', 1, 500, ['guild.boss.sweep', null]],
  ['needs a fight before', 0, 0, '本日伤害为0，请先进行挑战！'],
  ['counts as one of the fights', 2, 500, '挑战次数不足，无法扫荡'],
])('a sweep of the guild boss %s', (_, FightTime, DailyMaxDamage, outcome) => {
  answers['guild.boss.page'] = {
    BossDamage: 0,
    GuildDamage: 0,
    BoxGetList: [],
    GuildBoxGetList: [],
    BossBoxList: [],
    BossConfList: [],
    BaseReward: [],
    MaxTime: 2,
    FightTime,
    DailyMaxDamage,
  };
  fm.campCtrl.guildId = 7;
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Camp];
  BaseRed.root.add(E_CampRedKey.BossCnt);
  const view = open('UI_CampBossView');
  expect([view.btn_play.grayed, BaseRed.getRed(E_CampRedKey.BossCnt)?.redLogic()]).toEqual([FightTime === 2, FightTime < 2]);
  expect(view.btn_sweep.grayed).toBe(typeof outcome === 'string');
  sent.length = 0;
  tap(view, 'btn_sweep');
  const question = opened('UI_ConfirmDlg');
  if (question) tap(question, 'btn_confirm');
  expect([...sent, ...told]).toEqual([outcome]);
});
