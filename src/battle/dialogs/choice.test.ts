import { expect, test, vi } from 'vitest';
import { HERO_CORE } from '../../../content/vocabulary';
import { hitTest, screen } from '../../engine';
import { fm, soundMgr, uiMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { opened } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import type { Card } from '../contracts';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { HeadlessBattle } from '../headless.fixture';
import type { Hero } from '../role/Hero';
import { LvBar } from '../ui/LvBar';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIChooseDlg';
import './UIChooseDlg2';
import type { UIChooseItem } from './UIChooseItem';
import './UIChooseItem';
import type { UIChooseItemIndex } from './UIChooseItemIndex';
import './UIChooseItemIndex';
import './UILevelResultContent';
import './UILevelResultDlg';
import './UISkillLockDlg';

const config = GameConfig.instance;

/** Returns the ids of the cards that the hero has learnt since. Some cards teach another one. */
function watchCards({ manager }: HeadlessBattle): () => number[] {
  const { MyStrengthen } = manager.skills.cards;
  const before = new Map(MyStrengthen);
  return () => [...MyStrengthen].flatMap(([id, times]) => Array(times - (before.get(id) ?? 0)).fill(id));
}

test('choices open one after another, and the battle is paused until the last one is made', async () => {
  const battle = await battleWithScreens();
  const { offers } = battle.game;
  const { cards } = battle.manager.skills;
  const sound = vi.spyOn(soundMgr, 'playEffect');
  const cores = [undefined, HERO_CORE];
  for (const core of cores) offers.showUIChooseDlg(true, false, core);
  for (const choice of [1, 2]) {
    await settle(battle);
    const dialog = opened('UI_ChooseDlg');
    // Each has its own hint, if any.
    if (choice === 1) expect(battle.game.HeroObj?.bubble?.Label.text).toContain('学会新本领了');
    expect([offers.openChooseCount, config.IsPause, dialog?.list_skill.numItems]).toEqual([choice, true, 3]);
    expect(dialog?.uiData.baseCoreId).toBe(cores[choice - 1]);
    // Cards of the hero's own core need no sign of it.
    if (choice === 2) expect(dialog?.list_skill.children.filter((cell) => (cell as UIChooseItem).icon_pet.isShown)).toEqual([]);
    const [other, card] = dialog?.skillArrs ?? [];
    const before = cards.timesLearnt(other?.Id ?? 0);
    dialog?.list_skill.children[1]?.fireClick();
    // The choice is final.
    dialog?.list_skill.children[0]?.fireClick();
    dialog?.tap_btn_all();
    await settle(battle);
    expect([cards.timesLearnt(card?.Id ?? 0) > 0, cards.timesLearnt(other?.Id ?? 0)]).toEqual([true, before]);
  }
  expect([opened('UI_ChooseDlg'), config.IsPause]).toEqual([undefined, false]);
  expect(sound.mock.calls.flat().filter((key) => key === E_AudioKey.SKILL_UP)).toHaveLength(2);
  expect(sound).toHaveBeenLastCalledWith(E_AudioKey.EVENT_UP);
});

/** Whether a tap on the middle of the object would reach it. */
function isReached(object: KitObject | undefined): boolean {
  const { x, y } = object?.localToGlobal(object.width / 2, object.height / 2) ?? { x: 0, y: 0 };
  let node = hitTest(x, screen.height - y);
  while (node && node !== object?.node) node = node.parentNode;
  return node !== null;
}

test('a touch that was meant for the hero takes no card, and does not close the result before it is seen', async () => {
  const battle = await battleWithScreens();
  battle.game.offers.showUIChooseDlg();
  await settle(battle, 0.3);
  expect(isReached(opened('UI_ChooseDlg')?.list_skill)).toBe(false);
  await settle(battle);
  expect(isReached(opened('UI_ChooseDlg')?.list_skill)).toBe(true);
  void uiMgr.show('UI_LevelResultDlg', { isWin: false });
  await settle(battle, 0.3);
  expect(isReached(opened('UI_LevelResultDlg')?.btn_cancel)).toBe(false);
  await settle(battle);
  expect(isReached(opened('UI_LevelResultDlg')?.btn_cancel)).toBe(true);
});

test('after the card of a new level its bar begins again, and after the victory there are no more cards', async () => {
  const battle = await battleWithScreens();
  const { levels, layers, outcome, offers } = battle.game;
  const { barMax } = layers.lvProgress.requireComponent(LvBar);
  levels.addExpRate(1);
  await settle(battle);
  const seen = [barMax.active];
  opened('UI_ChooseDlg')?.playChooseAnim(0);
  await settle(battle);
  seen.push(barMax.active);
  expect(seen).toEqual([true, false]);
  outcome.judgeGameWin();
  offers.showUIChooseDlg();
  await settle(battle, 0.3);
  expect(opened('UI_ChooseDlg')).toBeUndefined();
});

test('with automatic movement the choice is made after ten seconds', async () => {
  const battle = await battleWithScreens();
  config.OpenAutoHeroMove = true;
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  expect(opened('UI_ChooseDlg')?.list_skill.numItems).toBe(3);
  battle.run(5);
  expect(opened('UI_ChooseDlg')?.lbl_timeDown.text).toBe('5秒后自动选择');
  battle.run(6);
  expect([opened('UI_ChooseDlg'), battle.manager.skills.cards.MyStrengthen.size]).toEqual([undefined, 2]);
  // But not behind a video for other cards.
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  config.WatchVideoTime = 0;
  vi.spyOn(fm.sdkCtrl, 'showAd').mockReturnValue();
  const dialog = opened('UI_ChooseDlg');
  dialog?.btn_refresh.fireClick();
  battle.run(30);
  expect(dialog?.isDisposed).toBe(false);
});

test('two videos can renew the offers of a battle', async () => {
  const battle = await battleWithScreens();
  // A new player's first battle has none.
  Object.assign(config, { WatchVideoTime: 0, WatchVideoLeftTime: 9 });
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  const dialog = opened('UI_ChooseDlg');
  vi.spyOn(fm.sdkCtrl, 'showAd').mockImplementation((reason) => fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, reason));
  const seen = [0, 1, 2].map((videos) => {
    if (videos) dialog?.btn_refresh.fireClick();
    return [dialog?.skillArrs, dialog?.ctrl_state.selectedIndex];
  });
  expect(new Set(seen.map(([cards]) => cards)).size).toBe(3);
  expect(seen.map(([, canRenew]) => canRenew)).toEqual([1, 1, 0]);
  // Nor if no video is left for today.
  Object.assign(config, { WatchVideoTime: 0, WatchVideoLeftTime: 0 });
  dialog?.refreshAd();
  expect(dialog?.ctrl_state.selectedIndex).toBe(0);
});

test('of four cards two are taken, which the player can change until he confirms them, or renew with a video', async () => {
  const battle = await battleWithScreens();
  const { offers } = battle.game;
  const taken = watchCards(battle);
  const sound = vi.spyOn(soundMgr, 'playEffect');
  for (let i = 0; i < 2; i++) offers.showUIChooseDlg2();
  await settle(battle);
  expect(sound).toHaveBeenCalledWith(E_AudioKey.SKILL_UP);
  const dialog = opened('UI_ChooseDlg2');
  const first = dialog?.skillArrs;
  vi.spyOn(fm.sdkCtrl, 'showAd').mockImplementation((reason) => fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, reason));
  const videos = config.WatchVideo2Times;
  for (let i = 0; i < videos; i++) {
    expect(isReached(dialog?.btn_refresh)).toBe(true);
    dialog?.btn_refresh.fireClick();
  }
  expect([dialog?.txt_tips.text.endsWith(` ${videos}/${videos}`), isReached(dialog?.btn_refresh)]).toEqual([true, false]);
  const cards = dialog?.skillArrs ?? [];
  expect([cards.length, cards === first]).toEqual([4, false]);
  const heights = dialog?.list_skill.children.map(({ y }) => y) ?? [];
  expect(heights.map((y) => y > Math.min(...heights))).toEqual([false, false, true, true]);
  const chosen = (): number[] => dialog?.list_skill.children.map((cell) => (cell as UIChooseItem).uiData.select) ?? [];
  const seen: unknown[] = [];
  const told = vi.spyOn(fm.uiCtrl, 'showMsgTxt');
  for (const index of [0, 1, 2, 1, 3]) {
    dialog?.list_skill.children[index]?.fireClick();
    seen.push([dialog?.txt_title.text, chosen().join('')]);
    // One card is not enough.
    if (index === 0) dialog?.btn_choose.fireClick();
    await settle(battle);
  }
  expect(seen).toEqual([
    ['请选择两个技能（1/2）', '1000'],
    ['请选择两个技能（2/2）', '1100'],
    ['请选择两个技能（2/2）', '1100'],
    ['请选择两个技能（1/2）', '1000'],
    ['请选择两个技能（2/2）', '1001'],
  ]);
  expect(told.mock.calls).toEqual([['请选择两个技能!'], ['最多只能选择两个技能!']]);
  dialog?.btn_choose.fireClick();
  dialog?.tap_btn_choose();
  battle.run(0.4);
  // The others disappear first.
  expect(dialog?.list_skill.children.map((cell) => (cell as UIChooseItem).growth > 0.5)).toEqual([true, false, false, true]);
  await settle(battle, 1);
  expect(cards.filter(({ Id }) => taken().includes(Id))).toEqual([cards[0], cards[3]]);
  const next = opened('UI_ChooseDlg2');
  expect([next === dialog, next?.sids, config.IsPause]).toEqual([false, [], true]);
  const cheer = vi.spyOn(battle.game.HeroObj as Hero, 'playSpineEffect');
  await settle(battle);
  for (const index of [0, 1]) next?.list_skill.children[index]?.fireClick();
  next?.btn_choose.fireClick();
  await settle(battle);
  expect(config.IsPause).toBe(false);
  // After the last choice.
  expect(cheer).toHaveBeenCalledWith(E_EffectId.GetAward);
});

test('from a chest the hero gets all cards', async () => {
  const battle = await battleWithScreens();
  const { offers } = battle.game;
  const taken = watchCards(battle);
  offers.btn_showChooseUIBoss();
  await settle(battle, 1);
  const dialog = opened('UI_ChooseDlg');
  dialog?.list_skill.children[0]?.fireClick();
  await settle(battle);
  expect([taken(), isReached(dialog?.btn_all)]).toEqual([[], true]);
  dialog?.btn_all.fireClick();
  expect(taken()).toEqual(expect.arrayContaining(dialog?.skillArrs.map(({ Id }) => Id) ?? []));
  await settle(battle);
  // Behind a door he chooses one.
  offers.btn_showChooseUIEvent();
  await settle(battle, 1);
  expect([opened('UI_ChooseDlg')?.title.text, isReached(opened('UI_ChooseDlg')?.btn_all)]).toEqual(['奇遇技能', false]);
});

test('cards tell how many are missing for a big skill, which is announced once it can be learnt', async () => {
  const battle = await battleWithScreens();
  const { learning, cards } = battle.manager.skills;
  const big = cards.all.find(({ SpecialSkillsIcon }) => SpecialSkillsIcon) as Card;
  battle.game.offers.showUIChooseDlg(true, true, big.CoreBaseId);
  await settle(battle);
  const dialog = opened('UI_ChooseDlg');
  const offered = dialog?.list_skill.children as UIChooseItem[] | undefined;
  // Testers see all of the core's cards at once.
  const edges = offered?.flatMap((cell) => [cell.localToGlobal(0, 0), cell.localToGlobal(cell.width, cell.height)]) ?? [];
  expect(edges.length).toBeGreaterThan(6);
  expect(edges.filter(({ x, y }) => x < 0 || y < 0 || x > screen.width || y > screen.height)).toEqual([]);
  const marked = offered?.filter(({ list_index }) => list_index.isShown);
  const marks = (cell: UIChooseItem) => cell.list_index.children.map((mark) => (mark as UIChooseItemIndex).ctrl_special.selectedIndex);
  // The first mark flashes, since the card would fill it.
  expect(new Map(marked?.map((cell) => [cell.uiData.data.Id, marks(cell)]))).toEqual(new Map(big.AppearCond.map((id) => [id, [1, 0]])));

  dialog?.tap_btn_close();
  await settle(battle);
  learning.learnMoreSkill(big.AppearCond.slice(0, 1));
  battle.game.offers.showUIChooseDlg(true, true, big.CoreBaseId);
  await settle(battle);
  const next = opened('UI_ChooseDlg')?.list_skill.children as UIChooseItem[];
  expect(next.flatMap((cell) => (cell.list_index.isShown ? [marks(cell)] : []))).toEqual(big.AppearCond.slice(1).map(() => [1, 1]));
  opened('UI_ChooseDlg')?.tap_btn_close();
  learning.learnMoreSkill(big.AppearCond.slice(1));
  await settle(battle);
  const news = opened('UI_SkillLockDlg');
  expect([news?.txt_tip.text, config.IsPause]).toEqual([`现在可以抽到【${big.Name}】了`, true]);
  expect(news?.list_skill.children.map((cell) => (cell as UIChooseItem).uiData.data.Id)).toEqual([big.Id]);
  news?.btn_close1.fireClick();
  await settle(battle);
  expect([opened('UI_SkillLockDlg'), config.IsPause]).toEqual([undefined, false]);
});
