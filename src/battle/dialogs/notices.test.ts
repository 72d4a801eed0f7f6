import { expect, test } from 'vitest';
import type { GameGuideRow } from '../../auto/tables';
import { screen, step } from '../../engine';
import { Cfg, fm, pkgMgr } from '../../framework';
import { expectSeen } from '../../modules/reading.fixture';
import { E_StorageKey } from '../../modules/shared/E_Common';
import { opened } from '../../screens.fixture';
import { GameConfig } from '../data/GameConfig';
import type { Hero } from '../role/Hero';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIAutoSkillDlg';
import './UIMonsterShow';
import type { UISkillInfoItem } from './UISkillInfoItem';
import './UISkillInfoItem';
import type { UIStoryDlg } from './UIStoryDlg';
import './UIStoryDlg';
import '../../modules/Guide/view/UIChat';
import '../../modules/Guide/view/UIGuideMask';

const config = GameConfig.instance;

test('new monsters are introduced one after another, without a pause, and not over other dialogs', async () => {
  const battle = await battleWithScreens();
  const { codex } = battle.game;
  // The stage's own come with its first lines.
  for (let i = 0; i < 20 && !opened('UI_MonsterShow'); i++) await settle(battle);
  const card = opened('UI_MonsterShow');
  expect(card?.uiData.newMons).toHaveLength(1);
  expect(card?.lbl_name.text).toBe(Cfg.get('Pokedex', card?.uiData.newMons[0] ?? 0)?.Name);
  codex.introduce = () => {};
  while (opened('UI_MonsterShow')) await settle(battle, 1);
  const seen: unknown[] = [];
  codex.openMonsterShow([101]);
  codex.openMonsterShow([202]);
  for (const _ of [1, 2, 3]) {
    await settle(battle, 1);
    const notice = opened('UI_MonsterShow');
    seen.push([notice?.uiData.newMons[0], notice && notice.lbl_name.localToGlobal(0, 0).y > screen.height / 2]);
    await settle(battle, 2.5);
  }
  // The card must not cover a large figure.
  expect([seen, config.IsPause]).toEqual([
    [
      [101, false],
      [202, true],
      [undefined, undefined],
    ],
    false,
  ]);

  codex.openMonsterShow([201]);
  codex.openMonsterShow([202]);
  battle.game.pause.gamePause();
  await settle(battle, 4);
  expect(opened('UI_MonsterShow')).toBeUndefined();
  battle.game.pause.gameResume();
  await settle(battle, 1);
  expect(opened('UI_MonsterShow')?.uiData.newMons).toEqual([202]);

  // Nor over the result.
  while (opened('UI_MonsterShow')) await settle(battle, 1);
  battle.game.outcome.openFail(1);
  codex.openMonsterShow([201]);
  await settle(battle);
  expect(opened('UI_MonsterShow')).toBeUndefined();
});

test('after a lost connection, monsters of the running battle are not introduced again', async () => {
  const battle = await battleWithScreens();
  const introduced: number[] = [];
  for (let i = 0; i < 60; i++) {
    await settle(battle, 0.5);
    const [avatar = 0] = opened('UI_MonsterShow')?.uiData.newMons ?? [];
    if (avatar && avatar !== introduced.at(-1)) introduced.push(avatar);
    // The server hears of them at the end.
    if (i % 10 === 9) fm.userCtrl.CS_MainScene(() => {});
  }
  expect(introduced.length).toBeGreaterThan(1);
  expect(introduced).toEqual([...new Set(introduced)]);
});

test('a new monster to which the hero has not come is introduced in the next battle', async () => {
  const battle = await battleWithScreens();
  const { game } = battle;
  expect(battle.run(20, () => game.codex.isNewAvatarIds.length > 0)).toBe(true);
  const [unmet = 0] = game.codex.isNewAvatarIds;
  expect(fm.libraryCtrl.isNew(unmet)).toBe(false);
  game.node.destroy();
  step(0);
  expect(fm.libraryCtrl.isNew(unmet)).toBe(true);
});

test('cards that are learnt automatically at the same time are told one after another', async () => {
  const battle = await battleWithScreens({ rows: { Area: [] } });
  config.OpenAutoChooseSkill = true;
  battle.game.offers.showUIChooseDlg();
  battle.game.offers.showUIChooseDlg();
  const seen: (string | undefined)[] = [];
  for (const _ of [1, 2, 3]) {
    await settle(battle, 0.5);
    seen.push((opened('UI_AutoSkillDlg')?.skillInfoItem as UISkillInfoItem | undefined)?.txt_title.text);
    await settle(battle, 1.5);
  }
  const learnt = [...battle.manager.skills.cards.MyStrengthen.keys()].slice(-2);
  expect(seen).toEqual([...learnt.map((id) => Cfg.get('CoreSkill', id)?.Name), undefined]);
});

test('a learnt card leaves the name of a new monster free', async () => {
  const battle = await battleWithScreens({ rows: { Area: [] } });
  config.OpenAutoChooseSkill = true;
  battle.game.codex.openMonsterShow([202]);
  await settle(battle);
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  const card = opened('UI_AutoSkillDlg')?.skillInfoItem;
  const lowest = card?.localToGlobal(0, card.height).y;
  expect(lowest).toBeLessThan(opened('UI_MonsterShow')?.lbl_name.localToGlobal(0, 0).y ?? 0);
});

test('a story pauses the battle until its last line, and is shown once, before the first victory', async () => {
  const battle = await battleWithScreens({ stage: 3 });
  pkgMgr.loadPkg('Guide', () => {});
  const { chat } = battle.manager;
  await settle(battle);
  const lines: string[] = [];
  // The card of a new monster comes first.
  battle.game.codex.openMonsterShow([201]);
  chat.showChatDlg(11);
  await settle(battle);
  expect([opened('UI_StoryDlg'), config.IsPause]).toEqual([undefined, false]);
  while (opened('UI_MonsterShow')) await settle(battle);
  await settle(battle);
  const view = opened('UI_StoryDlg') as UIStoryDlg;
  const { btn_mask } = view.guideMask;
  for (const next of [btn_mask, btn_mask, view.btn_guide]) {
    const { guideNode, btn_guide, froceArrow } = view;
    lines.push(guideNode?.name ?? '');
    // The place to tap lies over the button, a finger points at it, and all around it is dark.
    if (guideNode)
      for (const { x } of [btn_guide, froceArrow, view.guideMask.hall]) expect(x).toBeCloseTo(guideNode.toWorld(0, 0, { x: 0, y: 0 }).x);
    next.fireClick();
  }
  // The last line waits for a tap on the speed button, which works.
  expect([lines, config.IsPause, config.TimeScale]).toEqual([['', 'btn-speed', 'btn-speed'], false, 1.5]);
  fm.sdkCtrl.setStorageNumber(E_StorageKey.PassLevelSpeedNormal, 1);

  for (const [won, story] of [
    [2, 11],
    [3, 21],
  ] as const) {
    fm.StageCtrl.maxStage = won;
    chat.showChatDlg(story);
    await settle(battle);
    expect([opened('UI_StoryDlg'), config.IsPause]).toEqual([undefined, false]);
  }
  // Without a card in its way it begins at once.
  battle.game.codex.introduce = () => {};
  do await settle(battle, 1);
  while (opened('UI_MonsterShow'));
  fm.StageCtrl.maxStage = 2;
  chat.showChatDlg(21);
  await settle(battle);
  expect([opened('UI_StoryDlg') !== undefined, config.IsPause]).toEqual([true, true]);
  // Each tap beside it leads to the next line.
  for (const line of [21, 22]) {
    await settle(battle, 1);
    expectSeen(Cfg.get('Chat', line)?.Content ?? '');
    (opened('UI_StoryDlg') as UIStoryDlg).guideMask.btn_mask.fireClick();
  }
  expect([opened('UI_StoryDlg'), config.IsPause]).toEqual([undefined, false]);
});

test("the hero's speech bubble stays open during a pause", async () => {
  const battle = await battleWithScreens({ stage: 3 });
  const { guide, pause, HeroObj } = battle.game;
  fm.GameCtrl.level.curGuideAllCfg = new Map([[0, Cfg.get('GameGuide', 5) as GameGuideRow]]);
  guide.showGameGuideText(0);
  // Removes all other texts.
  fm.GameCtrl.level.curGuideAllCfg.clear();
  const bubble = (HeroObj as Hero).bubble?.node;
  battle.run(4);
  pause.gamePause();
  battle.run(10);
  expect(bubble?.active).toBe(true);
  pause.gameResume();
  battle.run(1.2);
  expect(bubble?.active).toBe(false);
});
