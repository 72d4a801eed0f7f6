import { describe, expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import type { FriendInfo, SCOtherPlayerInfo, ServerInfo, UserMail } from '../../auto/messages';
import { DebugChannel } from '../../boot/Channel';
import { Global } from '../../boot/Global';
import { assetMgr, Cfg, DATE, facade, fm, type Screens, soundMgr, uiMgr } from '../../framework';
import { Msg_Protocol } from '../../network';
import { answers, frames, NOW, open, opened, sent, settle, tap, told, useScreens } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import type { UICostItem } from '../Common/view/UICostItem';
import { E_GuideTriggerType } from '../Guide/E_Guide';
import type { UIMsgItem } from '../Msg/view/UIMsgItem';
import { expectSeen, read } from '../reading.fixture';
import { GameStart } from '../shared/GameStart';
import { E_Info, E_SystemCtrl, E_TipsEffect } from './E_System';
import { getUnlockMsg } from './unlockText';
import type { UIChooseHeadItem } from './view/UIChooseHeadItem';
import type { UIMailItem } from './view/UIMailItem';
import type { UINoticeGruopItem } from './view/UINoticeGruopItem';
import type { UITxtInfo2 } from './view/UITxtInfo2';

import.meta.glob(['./view/*.ts', '../Msg/view/*.ts'], { eager: true });

const DAY = 86_400;

useScreens('System');

test("the testers' codes are gift codes like any other unless the server is in test mode", () => {
  const view = open('UI_UserDlg');
  view.input_code.text = 'kq7';
  tap(view, 'btn_code');
  expect(fm.GameCtrl.config.OpenCheat).toBe(false);
  expect(sent.at(-1)?.[1]).toEqual({ Code: 'kq7' });
  Global.config.USE_DEBUG_LOGIN = true;
  tap(view, 'btn_code');
  expect(fm.GameCtrl.config.OpenCheat).toBe(true);
  const desk = vi.spyOn(fm.debugCtrl, 'showGM').mockImplementation(() => {});
  view.input_code.text = 'kq';
  tap(view, 'btn_code');
  expect(desk).toHaveBeenCalledOnce();
  Global.config.USE_DEBUG_LOGIN = fm.GameCtrl.config.OpenCheat = false;
});

test('the field of a gift code is empty again when the gift was given', () => {
  answers['main.verify.code'] = {};
  const view = open('UI_UserDlg');
  view.input_code.text = 'acorn';
  tap(view, 'btn_code');
  expect([sent, view.input_code.text]).toEqual([[['main.verify.code', { Code: 'acorn' }]], '']);
});

test('the profile leads to the choice of another server', () => {
  const leave = vi.spyOn(GameStart, 'ReLogin').mockImplementation(() => {});
  fm.userCtrl.selectServer({ ServerName: '松林' } as ServerInfo);
  const view = open('UI_UserDlg');
  expectSeen(`服务器：松林 版本号：${Global.version}`, read(view));
  tap(view, 'btn_server');
  expect(leave).toHaveBeenCalledOnce();
});

test('portraits of heroes whom the player does not have can be seen, but not used', () => {
  answers['main.avatar.list'] = { AvatarList: [300, 301] };
  const view = open('UI_UserDlg');
  view.ctrl_type.selectedIndex = 1;
  const chosen = () => view.list_head.children.findIndex((cell) => (cell as UIChooseHeadItem).ctrl_selected.selectedIndex === 1);
  const seen = [0, 1, 2].map((index) => {
    view.list_head.children[index]?.fireClick();
    expect(chosen()).toBe(index);
    tap(view, 'btn_use');
    return view.lbl_desc.text;
  });
  expect(seen).toEqual(['橡果的头像', '风铃的头像', '获得铁壶解锁']);
  expect(sent.map(([route, body]) => [route, body])).toEqual([
    ['main.avatar.list', null],
    ['main.change.avatar', { NewAvatar: 301 }],
  ]);
});

test('a character is deleted by its code, and only after a question', () => {
  const view = open('UI_UserDlg');
  view.input_code.text = '--wip';
  tap(view, 'btn_code');
  expect(sent).toEqual([]);
  tap(opened('UI_ConfirmDlg') as Screens['UI_ConfirmDlg'], 'btn_confirm');
  expect(sent.map(([route]) => route)).toEqual([Msg_Protocol.Login_DeleteUser.Req]);
});

test('while something loads, a mask covers the screens', () => {
  const { ctrl_loading } = open('UI_MsgView');
  const pages = [() => fm.uiCtrl.loadInc(), () => fm.uiCtrl.loadDec()].map((change) => {
    change();
    return ctrl_loading.selectedIndex;
  });
  expect(pages).toEqual([1, 0]);
});

test('short messages rise one below the other, and then disappear', () => {
  const column = open('UI_MsgView').msg_comp;
  const { panel } = column;
  /** Distance of the newest message from the lower edge of the column. */
  const gap = (): number => {
    const newest = panel.children.at(-1);
    return column.height - panel.y - (newest ? newest.y + newest.height : 0);
  };
  const texts = () => panel.children.filter(({ isShown }) => isShown).map((message) => (message as UIMsgItem).lbl_msg.text);
  for (const text of ['钻石不足', '体力不足']) fm.uiCtrl.showMsgTxt(text);
  frames(50);
  expect(texts()).toEqual(['钻石不足', '体力不足']);
  expect(panel.children[1]?.y).toBeGreaterThan(panel.children[0]?.y ?? 0);
  expect(gap()).toBeCloseTo(0);
  frames(150);
  expect(texts()).toEqual([]);
  // Later ones begin at the lower edge again.
  frames(120);
  fm.uiCtrl.showMsgTxt('体力不足');
  frames(4);
  expect(gap()).toBeLessThan(0);
  frames(60);
  expect([texts(), panel.children[0]?.y]).toEqual([['体力不足'], 0]);
  expect(gap()).toBeCloseTo(0);
  frames(400);

  for (const text of ['钻石不足'.repeat(10), '体力不足']) fm.uiCtrl.showMsgTxt(text);
  frames(30);
  const [long, short] = panel.children as [UIMsgItem, UIMsgItem];
  const line = short.lbl_msg.height;
  const space = short.y - long.y - long.lbl_msg.height;
  expect([long.lbl_msg.height > line, space > 0, space < 2 * line]).toEqual([true, true, true]);
});

describe('functions', () => {
  test.each([
    [[], ''],
    [[[1, 5]], '通过5关解锁'],
    [
      [
        [1, 5],
        [2, 10],
      ],
      '通过5关且达到10级解锁',
    ],
    [
      [
        [3, 2],
        [9, 1],
        [4, 7],
      ],
      '开服2天且创角7天解锁',
    ],
  ])('%j are unlocked: "%s"', (conditions, text) => expect(getUnlockMsg(conditions)).toBe(text));

  test('that are unlocked together are presented one after another, each once, and start their guides', () => {
    const common = { Desc: '', Icon: '', UnlockType: [[1, 4]], guideId: 0 };
    const popups = [3, 12, 17].map((Id) => ({ Id, Name: `${Id}`, IsPopup: Id === 17 ? 0 : 1, ...common }));
    Cfg.loadJson({ FunctionEnabled: popups });
    const guide = vi.spyOn(fm.guideCtrl, 'trigger');
    fm.SystemCtrl.SC_ScenePush({ UnlockScene: [3, 17, 12] });
    expect(guide.mock.calls).toEqual([12, 3].map((id) => [E_GuideTriggerType.OpenId, id]));
    frames(6);
    expect([opened('UI_UnlockDlg'), fm.SystemCtrl.isFunctionUnlock(17)]).toEqual([undefined, true]);
    // The next login presents them if the page is closed now.
    fm.StageCtrl.maxStage = 4;
    expect(fm.SystemCtrl.unseenFuncs).toEqual([12, 3]);
    // On another device the player has known them for long.
    fm.StageCtrl.maxStage = 5;
    expect(fm.SystemCtrl.unseenFuncs).toEqual([]);
    fm.StageCtrl.maxStage = 4;
    uiMgr.checkShowInLine();
    const shown: string[] = [];
    for (let dialog = opened('UI_UnlockDlg'); dialog; dialog = opened('UI_UnlockDlg')) {
      shown.push(dialog.txt_name.text);
      // The button that the icon would fly to does not exist in this test.
      tap(dialog, 'btn_next');
    }
    expect(shown).toEqual(['12', '3']);
    expect(fm.SystemCtrl.unseenFuncs).toEqual([]);
  });
});

test("the day changes at every boundary, by the server's latest time", () => {
  let days = 0;
  fm.SystemCtrl.on(E_SystemCtrl.CrossDay, () => days++);
  const time = (Timestamp: number, CorssDayTimeStamp: number): void =>
    fm.SystemCtrl.SC_Test_getTime({ DateTimeNow: '', Timestamp, CorssDayTimeStamp, Offset: 0 });
  const after = (seconds: number): number => {
    vi.advanceTimersByTime(seconds * 1000);
    return days;
  };
  answers['login.cross.day'] = { VideoLeftTimeList: [{ VideoType: 104, LeftTime: 3 }] };
  time(NOW + 500, NOW + 600);
  expect(DATE.sec).toBe(NOW + 500);
  time(NOW + 500, NOW + 700);
  expect([after(199), after(1), after(DAY - 1), after(1)]).toEqual([0, 1, 1, 2]);
  expect(fm.sdkCtrl.letTimes.get(104)).toBe(3);
  // If the change of day has passed already, it counts at once. The next one comes at its time.
  time(NOW, NOW - 1);
  expect([after(0), after(DAY - 2), after(1)]).toEqual([3, 3, 4]);
  // While the device sleeps, no timer runs.
  time(NOW, NOW + 600);
  time(NOW + 700, NOW + 600 + DAY);
  expect(days).toBe(5);
  // The server moves to time zones that are 10 hours ahead, where the next day has begun, and 3 hours behind.
  time(NOW + DAY, NOW + 600 + 2 * DAY - 36_000);
  time(NOW + DAY, NOW + 600 + 2 * DAY - 25_200);
  expect(days).toBe(6);
  // A device that has slept for days begins the present one.
  time(NOW, NOW + 600);
  vi.setSystemTime(Date.now() + (3 * DAY + 1000) * 1000);
  expect(after(61)).toBe(7);
  expect([after(DAY - 500), after(40)]).toEqual([7, 8]);
  expect(sent.filter(([route]) => route === 'login.cross.day')).toHaveLength(8);
});

test('gifts are requested when they are due', () => {
  fm.taskCtrl.checkNextOnlineGift(NOW + 60);
  fm.taskCtrl.SC_SCRandomGiftPush({ GiftInfo: undefined, NextRandGiftTime: NOW + 90 });
  const asked = [59, 1, 29, 2].map((seconds) => {
    vi.advanceTimersByTime(seconds * 1000);
    return sent.splice(0).map(([route]) => route);
  });
  expect(asked).toEqual([[], ['trigger.online.time'], [], ['trigger.random.gift.reward']]);
});

test('timers of a login end with it', () => {
  fm.SystemCtrl.SC_Test_getTime({ DateTimeNow: '', Timestamp: NOW, CorssDayTimeStamp: NOW + 60, Offset: 0 });
  fm.taskCtrl.checkNextOnlineGift(NOW + 60);
  fm.taskCtrl.SC_SCRandomGiftPush({ GiftInfo: undefined, NextRandGiftTime: NOW + 60 });
  facade.reset();
  vi.advanceTimersByTime(DAY * 1000);
  expect(sent).toEqual([]);
  expect(fm.uiCtrl.loadingLevel).toBe(0);
});

test('the newest notice is marked as read, and a claimed mail stays claimed', () => {
  const { SystemCtrl } = fm;
  const notice = { Title: '', Info: '', NoticeTime: 0, NoClose: 0, AotuShow: 0 };
  SystemCtrl.SC_Notice_Page({ NoticeList: [] });
  SystemCtrl.SC_Notice_Page({
    NoticeList: [
      { ...notice, NoticeId: 4 },
      { ...notice, NoticeId: 2 },
    ],
  });
  expect(sent).toEqual([-1, 4].map((NoticeId) => ['notice.read', { NoticeId }]));
  SystemCtrl.MailList = [0, 1, 2].map((IsRead) => ({ MailId: `${IsRead}`, IsRead }) as UserMail);
  for (const { MailId } of SystemCtrl.MailList) SystemCtrl.SC_Mail_Read(MailId);
  expect(SystemCtrl.MailList.map(({ IsRead }) => IsRead)).toEqual([1, 1, 2]);
});

test.each([0, 1])('a tap beside a notice closes it, unless it has to stay: %i', (NoClose) => {
  const dialog = open('UI_NoticeDlg', { NoticeInfos: [{ Title: '维护', Info: '稍后再来', NoticeTime: 0, NoClose }] as never });
  frames(40);
  tap(dialog, 'btn_mask');
  expect(dialog.isDisposed).toBe(!NoClose);
});

test('the settings silence music and effects at once, and lead to the customer service and a survey', () => {
  const music = vi.spyOn(soundMgr, 'setMusicMute');
  const effects = vi.spyOn(soundMgr, 'setEffectMute');
  const [customService, userCenter] = [vi.fn(), vi.fn()];
  let answered = false;
  const survey = (_id: unknown, done: (answered: boolean) => void): void => {
    done(answered);
    answered = true;
  };
  const sdk = { customService, userCenter, survey };
  fm.sdkCtrl.setChannel(Object.assign(new DebugChannel(), { sdk }));
  const { config } = Global;
  Global.config = { ...config, WX_SURVEY_ID: '7' };
  const dialog = open('UI_SettingDlg');
  for (const button of ['btn_music', 'btn_sound', 'btn_sound', 'btn_sound', 'btn_service', 'btn_userCenter', 'btn_survey', 'btn_survey'])
    tap(dialog, button);
  expect([music.mock.calls, effects.mock.calls]).toEqual([[[true]], [[true], [false], [true]]]);
  for (const page of [customService, userCenter]) expect(page).toHaveBeenCalledOnce();
  expect([told, fm.sdkCtrl.getStorageBoolean('HAS_SEEN_WX_SURVEY_7')]).toEqual([['问卷调查未完成', '问卷调查已结束'], true]);
  dialog.close();
  Global.config = config;
  const again = open('UI_SettingDlg');
  expect(read(again)).toContain('音乐 音效 switch-off switch-off');
  // Not every platform has a survey and a page for the account.
  expect([again.btn_survey.isShown, again.btn_userCenter.isShown]).toEqual([false, false]);
  for (const button of ['btn_music', 'btn_sound']) tap(again, button);
});

test('the text of a mail or a notice is as wide as its dialog', () => {
  const mail = { MailId: '1', Title: '信', Context: '橡果'.repeat(100), Reward: [] } as unknown as UserMail;
  const notice = { Title: '维护', Info: '稍后再来'.repeat(50), NoticeTime: 0, NoClose: 0, NoticeId: 1 };
  const dialogs = [open('UI_MailDetailDlg', { data: mail }), open('UI_NoticeDlg', { NoticeInfos: [notice] })];
  for (const { list_info } of dialogs) expect(list_info.children[0]?.width).toBe(list_info.width);
  expect(read(dialogs[0] as KitObject)).toContain(mail.Context);
  expect(read(dialogs[0] as KitObject)).not.toMatch(/附件|领取/);
  // Notices without a time tell none.
  expect(read(dialogs[1] as KitObject)).not.toContain('1970');
});

test('a mail shows that it is claimed, even if only the list of mails tells so', () => {
  const mail = { MailId: '1', Title: '信', EndTime: NOW, IsRead: 1, Reward: [{ ItemId: E_ItemId.Gold, ItemCount: 5 }] } as UserMail;
  const dialog = open('UI_MailDetailDlg', { data: mail });
  expectSeen('gold 5 领取', read(dialog));
  fm.SystemCtrl.SC_Mail_Page({ MailInfo: [{ ...mail, IsRead: 2 }] });
  expectSeen('gold 5 tag-ink 附件 已领取', read(dialog));
});

test('the text of another notice begins at its top, and its title is marked', () => {
  const notice = { Info: '稍后再来\n'.repeat(100), NoticeTime: 0, NoClose: 0 };
  const NoticeInfos = ['早', '晚'].map((Title, NoticeId) => ({ ...notice, Title, NoticeId }));
  const { list_group, list_info } = open('UI_NoticeDlg', { NoticeInfos });
  list_info.scroller?.moveTo(0, 500);
  expect(list_info.scroller?.y).toBe(500);
  list_group.children[1]?.fireClick();
  expect(list_info.scroller?.y).toBe(0);
  expect(list_group.children.map((title) => (title as UINoticeGruopItem).ctrl_select.selectedIndex)).toEqual([0, 1]);
});

test.each([
  ['a new star', E_TipsEffect.Star, 'levelG', 0],
  ['more health', E_TipsEffect.HP, 'powerG', 0],
  ['a stronger attack, which shows below it', E_TipsEffect.ATK, 'powerG', 90],
] as const)('the banner for %s stands where it belongs', (_, type, group, below) => {
  const middle = (global?: { x: number; y: number }): { x: number; y: number } => {
    const banner = open('UI_TipsEffect', { type, power: 10, add: 5, ...(global && { global }) });
    const { x, y, width, height } = banner[group];
    const place = banner.localToGlobal(x + width / 2, y + height / 2);
    banner.close();
    return place;
  };
  expect(middle({ x: 200, y: 300 })).toMatchObject({ x: 200, y: 300 + below });
  const { x, y } = middle();
  expect([x, Math.abs(y - 667 - below) < 20]).toEqual([375, true]);
});

test('the server lights and puts out red dots while the player is there', () => {
  const { SystemCtrl } = fm;
  SystemCtrl.SC_RedPush({ SystemId: [1, 2], OffSystemId: [], ActivityIdRedList: [] });
  SystemCtrl.SC_RedPush({ SystemId: [3], OffSystemId: [1], ActivityIdRedList: [] });
  expect([...SystemCtrl.systemReds]).toEqual([2, 3]);
});

test('the mailbox opens at the first unread mail, behind those of the last weeks', () => {
  const MailInfo = Array.from(
    { length: 40 },
    (_, i) => ({ MailId: `${i}`, CreateTime: i, IsRead: i < 30 ? 2 : 0, Reward: [] }) as unknown as UserMail,
  );
  answers['mail.page'] = { MailInfo: MailInfo.reverse() };
  const [row] = open('UI_MailDlg').list_mail.children as UIMailItem[];
  expect(row?.uiData.data.MailId).toBe('30');
});

test.each([
  ['unread, without a gift', 0, [], '(删除已读) (一键领取)'],
  ['read, without a gift', 1, [], '删除已读 (一键领取)'],
  ['read, with a gift', 1, [{ ItemId: E_ItemId.Gold, ItemCount: 5 }], '(删除已读) 一键领取'],
  ['claimed', 2, [{ ItemId: E_ItemId.Gold, ItemCount: 5 }], '删除已读 (一键领取)'],
])('for a mail that is %s the mailbox offers what can be done', (_, IsRead, Reward, buttons) => {
  answers['mail.page'] = { MailInfo: [{ MailId: '1', Title: '信', CreateTime: NOW, IsRead, Reward }] };
  expect(read(open('UI_MailDlg'))).toContain(buttons);
});

test('a question always gets an answer, however the dialog is closed', () => {
  const heard: string[] = [];
  const [okCb, cancleCb] = [() => heard.push('yes'), () => heard.push('no')];
  const cases: [data: object, button: string[], answer: string[], open?: boolean][] = [
    [{}, ['btn_confirm'], []],
    [{ cancleCb }, ['btn_confirm'], ['no']],
    [{ cancleCb }, ['com_frame', '$btn_close'], ['no']],
    [{ okCb, cancleCb }, ['btn_confirm'], ['yes']],
    [{ okCb, cancleCb }, ['btn_cancle'], ['no']],
    [{ okCb }, ['btn_cancle'], []],
    [{ okCb, cancleCb }, ['btn_mask'], [], true],
  ];
  for (const [data, button, answer, stays = false] of cases) {
    heard.length = 0;
    const dialog = open('UI_ConfirmDlg', { txt: '?', ...data });
    // A notice has one button only.
    expect(dialog.btn_cancle.isShown).toBe('okCb' in data);
    tap(dialog, ...button);
    expect([heard, !dialog.isDisposed]).toEqual([answer, stays]);
  }
});

test('a question can be switched off until the next login, or permanently', () => {
  const dialog = open('UI_ConfirmDlg', { txt: '?', okCb: () => {}, tipId: 1, dontShowKey: 'key' });
  expectSeen('? 取消 确定 不再提示 本次登录不再提示', read(dialog));
  const skipped = (): unknown[] => [fm.SystemCtrl.isJumpTipAgree(1), fm.sdkCtrl.getStorage('key')];
  tap(dialog, 'btn_agree');
  tap(dialog, 'btn_check');
  expect(skipped()).toEqual([true, expect.stringMatching(/^\d{13}$/)]);
  tap(dialog, 'btn_agree');
  tap(dialog, 'btn_check');
  expect(skipped()).toEqual([false, '0']);
});

test.each([E_Info.User, E_Info.Privacy, E_Info.ChildProtect])('the text about %s can be read', async (type) => {
  const dialog = open('UI_InfoDlg', { type });
  await settle();
  const lines = (dialog.list_info.children as UITxtInfo2[]).filter(({ title }) => title.text);
  expect(lines.length).toBeGreaterThan(1);
  // None covers the next one.
  for (const [i, { y, title }] of lines.entries()) expect(y + title.height).toBeLessThan(lines[i + 1]?.y ?? Infinity);
});

test('a mask covers the screens until a text is loaded, and one that could not be loaded is loaded at the next try', async () => {
  const load = vi
    .spyOn(assetMgr, 'loadRemote')
    .mockImplementationOnce((_url, done) => void setTimeout(() => done(new Error('offline'), undefined as never), 500));
  const lines = [];
  for (let i = 0; i < 3; i++) {
    const dialog = open('UI_InfoDlg', { type: E_Info.User });
    expect(fm.uiCtrl.loadingLevel).toBe(i ? 0 : 1);
    await settle();
    lines.push(dialog.list_info.numItems > 1);
    expect([fm.uiCtrl.loadingLevel, read(dialog).includes('暂无内容')]).toEqual([0, i === 0]);
    uiMgr.init();
  }
  expect([lines, load.mock.calls.length]).toEqual([[false, true, true], 2]);
});

test('a name has 1 to 10 characters, and a rename card is used before diamonds', () => {
  const rename = (name: string, cards: number, diamonds: number): unknown[] => {
    sent.length = told.length = 0;
    fm.itemCtrl.setItems([
      { ItemId: E_ItemId.Rename, ItemCount: cards },
      { ItemId: E_ItemId.Diamond, ItemCount: diamonds },
    ]);
    const dialog = open('UI_RenameDlg');
    expect((dialog.costItem as UICostItem).uiData.itemId).toBe(cards ? E_ItemId.Rename : E_ItemId.Diamond);
    dialog.input_name.text = name;
    tap(dialog, 'btn_rename');
    const result = [sent[0]?.[1] ?? told[0] ?? opened('UI_ItemGetWayDlg')?.getConstructor().getCLS_NAME()];
    uiMgr.init();
    return result;
  };
  const refusal = '请输入1-10个字的新昵称!';
  expect(rename('橡果', 1, 500)).toEqual([{ UseType: 1, NewName: '橡果' }]);
  expect(rename('一二三四五六七八九🌰', 0, 200)).toEqual([{ UseType: 2, NewName: '一二三四五六七八九🌰' }]);
  expect(rename('橡果', 0, 199)).toEqual(['UI_ItemGetWayDlg']);
  expect(rename('一二三四五六七八九十一', 1, 0)).toEqual([refusal]);
  expect(rename('\n\t ', 1, 0)).toEqual([refusal]);

  answers['main.change.name'] = { NameCode: 101 };
  fm.userCtrl.CS_MainScene_ChangeName(1, '坏名字');
  expect([told.at(-1), fm.userCtrl.UserName]).toEqual(['新昵称包含敏感词汇，改名失败!', '']);
  const profile = open('UI_UserDlg');
  open('UI_RenameDlg');
  answers['main.change.name'] = { NameCode: 100 };
  fm.userCtrl.CS_MainScene_ChangeName(1, '好名字');
  expect([told.at(-1), profile.txt_name.text, opened('UI_RenameDlg')]).toEqual(['昵称修改成功', '好名字', undefined]);
});

test('a tap anywhere closes the dialog of a new level, also between its rewards', () => {
  const dialog = open('UI_AccountUpDlg', { level: 12, reward: [{ ItemId: E_ItemId.Gold, ItemCount: 5 }] });
  frames(60);
  dialog.list_reward.fireClick();
  expect(dialog.isDisposed).toBe(true);
});

test('a banner counts to the new value and disappears', () => {
  for (const [power, add, change, end] of [
    [1000, 25, '+25', '1025'],
    [1000, -7, '-7', '993'],
  ] as const) {
    const banner = open('UI_TipsEffect', { type: E_TipsEffect.Power, power, add });
    expect([banner.txt_power.text, banner.txt_add.text]).toEqual([String(power), change]);
    // Losses are red.
    expect(banner.txt_add.color === 0xffa08c).toBe(add < 0);
    frames(78);
    expect(banner.txt_power.text).toBe(end);
    frames(60);
    expect(banner.isDisposed).toBe(true);
  }
  expect(open('UI_TipsEffect', { type: E_TipsEffect.Level }).isDisposed).toBe(false);
  frames(120);
  expect(opened('UI_TipsEffect')).toBe(undefined);
});

test('gifts are sent to friends who got none today, within the daily limit', () => {
  const { friends } = fm.userCtrl;
  friends.friendList = [0, 1, 0, 0, 0].map((SendGift, i) => ({ FriendPlayerId: `${i + 1}`, SendGift }) as FriendInfo);
  for (const left of [0, 3]) {
    friends.todayGiveLeftTime = left;
    friends.CS_Friend_OneKeyGive();
  }
  expect(sent).toEqual([['friend.give.friend', { PlayerIdList: ['1', '3', '4'] }]]);
});

test('a hasty second tap neither removes the friend who has just been won nor takes back a block', () => {
  const info = { PlayerId: '7', isFriend: 0, isBlock: 0, UseCoreList: [] as number[] } as SCOtherPlayerInfo;
  const dialog = open('UI_OtherPlayerInfoDlg', { info });
  frames(40);
  dialog.refresh({ ...info, isFriend: 1 });
  expect([dialog.btn_delete.isShown, dialog.btn_delete.touchable]).toEqual([true, false]);
  frames(40);
  expect(dialog.btn_delete.touchable).toBe(true);
  tap(dialog, 'btn_black');
  expect(dialog.btn_black.touchable).toBe(false);
});

test('new recommendations are requested at most every two seconds', () => {
  const { friends } = fm.userCtrl;
  answers['friend.recommend.friends'] = { FriendList: [{ FriendPlayerId: '1' }] };
  friends.CS_Friend_RecommendFriends();
  friends.CS_Friend_RecommendFriends();
  vi.advanceTimersByTime(1999);
  friends.CS_Friend_RefreshRecommendFriends();
  vi.advanceTimersByTime(1);
  friends.CS_Friend_RefreshRecommendFriends();
  expect([sent.map(([route]) => route), told]).toEqual([
    ['friend.recommend.friends', 'friend.refresh.recommend.friends'],
    ['请求过于频繁'],
  ]);
});

test('the dialog of a short text has no empty space below it', () => {
  const { list_info } = open('UI_HelpDlg', { helpId: Cfg.allArr('HelpGuide')[0]?.Id ?? 0 });
  expect(list_info.height).toBe(list_info.scroller?.contentHeight);
});
