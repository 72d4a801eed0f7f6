import { afterEach, expect, test, vi } from 'vitest';
import { Label } from '../../engine';
import { Cfg, fm, soundMgr } from '../../framework';
import { read } from '../../modules/reading.fixture';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { opened } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import { E_DemoType, E_SkillDropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { PropDrop } from '../prop/PropDrop';
import type { Hero } from '../role/Hero';
import { HpBar } from '../ui/HpBar';
import { battleWithScreens, settle } from './dialogs.fixture';
import { DevilCostType, DevilGetType } from './UIDevilDlg';
import './UIBattleInfoDlg';
import type { UIBattleInfoMainSkillItem } from './UIBattleInfoMainSkillItem';
import './UIBattleInfoMainSkillItem';
import type { UIChooseItem } from './UIChooseItem';
import './UIChooseItem';
import './UIChooseItemIndex';
import './UIMonsterInfoItem';
import type { UISkillInfoItem } from './UISkillInfoItem';
import './UISkillInfoItem';
import './UITryPlayDlg';
import './UIWheelDlg';
import './UIWheelItem';
import './UIWheelSkillDlg';
import type { UIWheelSkillItem } from './UIWheelSkillItem';
import './UIWheelSkillItem';
import { WheelLights } from './WheelLights';

const config = GameConfig.instance;

afterEach(() => vi.restoreAllMocks());

test('the lights of the wheel go on one by one, and skip cells that were taken', () => {
  const lights = new WheelLights();
  lights.taken.add(3);
  lights.begin(2, 1);
  expect([...lights.step()]).toEqual([2]);
  expect([...lights.step(1, true)]).toEqual([4, 5]);
  for (let i = 0; i < 40; i++) lights.step();
  expect(lights.step().size).toBe(2);
  expect(lights.step().has(3)).toBe(false);
  // The next spin begins with a single light again.
  lights.begin(2, 1);
  expect(lights.step().size).toBe(1);
});

test('the hero gets the cards at which the lights of the wheel stop, and the battle continues', async () => {
  const battle = await battleWithScreens();
  const { cards } = battle.manager.skills;
  const { ANGLE_ROTATE, GET_REWARD } = E_AudioKey;
  config.OpenAutoHeroMove = true;
  const sounds = vi.spyOn(soundMgr, 'playEffect');
  const ticks = vi.spyOn(soundMgr, 'playTick');
  battle.game.offers.openWheelDlg([2, 2], []);
  await settle(battle, 2.4);
  const wheel = opened('UI_WheelDlg');
  expect([config.IsPause, wheel?.isRoll, wheel?.isStop]).toEqual([true, true, false]);
  // As long as it spins, a tap ends it.
  const canSkip = (): boolean => read(wheel as KitObject).includes('点击任意处跳过');
  const skips = [canSkip()];
  expect(wheel?.list.filter(({ icon_skill }) => !icon_skill.url)).toEqual([]);
  await settle(battle, 6);
  skips.push(canSkip());
  expect(skips).toEqual([true, false]);
  const won = opened('UI_WheelSkillDlg')?.uiData.skillArrs ?? [];
  const told = opened('UI_WheelSkillDlg')?.list_skill.children.map((cell) => (cell as UIWheelSkillItem).txt_title.text);
  expect(told).toEqual(won.map(({ Name }) => Name));
  const lit = wheel?.list.flatMap(({ ctrl_state, uiData }) => (ctrl_state.selectedIndex === 1 ? uiData.skill : []));
  expect([won.length, lit]).toEqual([2, won]);
  const before = won.map(({ Id }) => cards.timesLearnt(Id));
  // With automatic movement nobody has to take them.
  expect(battle.run(11, () => !opened('UI_WheelSkillDlg'))).toBe(true);
  expect(won.map(({ Id }, i) => cards.timesLearnt(Id) > (before[i] ?? 0))).toEqual([true, true]);
  expect([opened('UI_WheelDlg'), opened('UI_WheelSkillDlg'), config.IsPause]).toEqual([undefined, undefined, false]);
  battle.run(0.8);
  expect(battle.game.HeroObj?.labSkill.getComponent(Label)?.text).toBe(`获得${won[1]?.Name}`);
  expect([ticks.mock.calls.length > 20, sounds.mock.calls.flat()]).toEqual([true, expect.arrayContaining([ANGLE_ROTATE, GET_REWARD])]);
});

test('a wheel gives one to three cards, unless its door says how many', async () => {
  const battle = await battleWithScreens();
  const counts = new Set<number | undefined>();
  for (let i = 0; i < 12; i++) {
    battle.game.offers.openWheelDlg([], []);
    expect(battle.run(10, () => opened('UI_WheelDlg')?.isStop === true)).toBe(true);
    await settle(battle);
    counts.add(opened('UI_WheelSkillDlg')?.uiData.skillArrs.length);
    opened('UI_WheelSkillDlg')?.tap_btn_all();
    await settle(battle);
  }
  expect([...counts].sort()).toEqual([1, 2, 3]);
});

test('a video allows one more spin, which replaces the first one', async () => {
  const battle = await battleWithScreens();
  const { cards } = battle.manager.skills;
  const learnt = (): number => [...cards.MyStrengthen.values()].reduce((sum, times) => sum + times, 0);
  battle.game.offers.openWheelDlg([3, 3], []);
  expect(battle.run(10, () => opened('UI_WheelDlg')?.isStop === true)).toBe(true);
  await settle(battle);
  const first = opened('UI_WheelSkillDlg');
  vi.spyOn(fm.sdkCtrl, 'showAd').mockImplementation((reason) => fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, reason));
  first?.btn_again.fireClick();
  await settle(battle, 1.2);
  const { isRoll, isStop } = opened('UI_WheelDlg') ?? {};
  expect([first?.ctrl_again.selectedIndex, first?.isDisposed, isRoll, isStop, learnt()]).toEqual([1, true, true, false, 1]);
  // A tap ends the spin at once, with as many cards.
  opened('UI_WheelDlg')?.btn_mask.fireClick();
  await settle(battle);
  const last = opened('UI_WheelSkillDlg');
  expect([last?.ctrl_again.selectedIndex, last?.uiData.skillArrs.length]).toEqual([0, 3]);
  opened('UI_WheelSkillDlg')?.tap_btn_all();
  await settle(battle);
  expect([opened('UI_WheelDlg'), config.IsPause, learnt()]).toEqual([undefined, false, 4]);
});

test('a wheel that lacks cards gives one only, and without any the battle goes on', async () => {
  const battle = await battleWithScreens();
  const { draws } = battle.manager.skills;
  const cards = draws.randWheelSkill(3);
  draws.randWheelSkill = () => cards;
  battle.game.offers.openWheelDlg([5, 5], []);
  await settle(battle, 2.4);
  opened('UI_WheelDlg')?.tap_btn_mask();
  await settle(battle);
  expect([cards.length, opened('UI_WheelSkillDlg')?.uiData.skillArrs.length]).toEqual([3, 1]);
  opened('UI_WheelSkillDlg')?.btn_all.fireClick();
  await settle(battle);
  draws.randWheelSkill = () => [];
  battle.game.offers.openWheelDlg([1, 1], []);
  await settle(battle);
  expect([opened('UI_WheelDlg'), config.IsPause]).toEqual([undefined, false]);
});

test("the devil's offer costs hp, and a refusal costs nothing", async () => {
  const battle = await battleWithScreens();
  const { offers, HeroObj } = battle.game;
  const { life } = HeroObj as Hero;
  const learnt = (): number => [...battle.manager.skills.cards.MyStrengthen.values()].reduce((sum, times) => sum + times, 0);
  const most = life.RealHpAll;
  const bargain = async (costType: DevilCostType, share: number): Promise<void> => {
    offers.openDevilDlg(costType, share, DevilGetType.Skill, 0, 1);
    // A second offer is ignored while the first one is open.
    offers.openDevilDlg(costType, share, DevilGetType.Skill, 0, 3);
    await settle(battle);
    const dialog = opened('UI_DevilDlg');
    expect([config.IsPause, dialog?.skillArrs.length]).toEqual([true, 1]);
    expect(dialog?.list_skill.children.map((cell) => (cell as UIChooseItem).uiData.data)).toEqual(dialog?.skillArrs);
  };

  await bargain(DevilCostType.MaxHp, 2500);
  opened('UI_DevilDlg')?.tap_btn_refuse();
  await settle(battle);
  expect([config.IsPause, life.RealHpAll, learnt()]).toEqual([false, most, 1]);

  await bargain(DevilCostType.MaxHp, 2500);
  opened('UI_DevilDlg')?.tap_btn_sign();
  expect([life.RealHpAll, life.RealHp, learnt()]).toEqual([most - Math.floor(most / 4), most - Math.floor(most / 4), 2]);
  expect((HeroObj as Hero).node.getComponentsInChildren(HpBar)[0]?.labHp.text).toBe(`${Math.ceil(life.RealHp)}`);
  await settle(battle);

  await bargain(DevilCostType.Hp, 1000);
  const now = life.RealHp;
  const [{ Id = 0, Name = '' } = {}] = opened('UI_DevilDlg')?.skillArrs ?? [];
  const { x, y } = battle.manager.HeroNodeMapPos;
  battle.game.drops.createSkillDrop(1001, { x, y: y + 500 }, Id, E_SkillDropType.Door, 150);
  const door = battle.game.layers.NodeMap.getComponentsInChildren(PropDrop).at(-1);
  expect(door?.card.skillId).toBe(Id);
  opened('UI_DevilDlg')?.tap_btn_sign();
  // Doors ahead offer other cards now.
  expect(door?.card.skillId).not.toBe(Id);
  expect([life.RealHp, config.IsPause]).toEqual([now - Math.floor(Math.floor(now) / 10), false]);
  await settle(battle);
  expect((HeroObj as Hero).labSkill.getComponent(Label)?.text).toBe(`获得${Name}`);

  offers.openDevilDlg(DevilCostType.Hp, 1000, DevilGetType.Skill, 0, 2);
  await settle(battle);
  const { list_skill } = opened('UI_DevilDlg') ?? {};
  const [, second] = list_skill?.children ?? [];
  // Both cards are seen, and a player who does not steer refuses them in the end.
  expect((second?.x ?? Infinity) + (second?.width ?? 0)).toBeLessThan(list_skill?.width ?? 0);
  opened('UI_DevilDlg')?.tap_btn_refuse();
  config.OpenAutoHeroMove = true;
  offers.openDevilDlg(DevilCostType.Hp, 1000, DevilGetType.Skill, 0, 2);
  await settle(battle);
  expect([config.IsPause, battle.run(11, () => !config.IsPause)]).toEqual([true, true]);
});

test.each([
  { type: E_DemoType.Skill, id: 30001, learns: 1, name: /^宠物：./ },
  { type: E_DemoType.Hero, id: 500, learns: 0, name: /^英雄：./ },
  { type: E_DemoType.Weapon, id: 2, learns: 1, name: /^武器：./ },
])('the hero uses what a door lends: $type', async ({ type, id, learns, name }) => {
  const battle = await battleWithScreens();
  const hero = battle.game.HeroObj as Hero;
  const { cards } = battle.manager.skills;
  hero.life.reduceHp(100);
  battle.run(1);
  fm.GameCtrl.requests.CS_InitPlayerTemp(4, () => {});
  battle.game.offers.openTryPlayDlg(id, type, () => {
    battle.game.pause.gameResume();
    hero.trial.wearDemo(type, id);
  });
  await settle(battle);
  expect(config.IsPause).toBe(true);
  expect(opened('UI_TryPlayDlg')?.lbl_name.text).toMatch(name);
  const before = cards.MyStrengthenBig.size;
  const icon = () => battle.game.layers.nodeUIObj.heroSkillProObj?.img.url;
  const usual = icon();
  opened('UI_TryPlayDlg')?.tap_btn_try();
  expect(opened('UI_TryPlayDlg')).toBeUndefined();
  expect([config.IsPause, cards.MyStrengthenBig.size - before, hero.heroSp.animation]).toEqual([false, learns, 'run']);
  expect(icon() === usual).toBe(type !== E_DemoType.Hero);
  if (type === E_DemoType.Hero) expect([hero.life.HeroHpRate, battle.game.heroPower.holdingPower]).toEqual([1, 100]);
});

test('the battle is paused while its information is open', async () => {
  const battle = await battleWithScreens();
  battle.manager.skills.learning.learnMoreSkill([1103, 1103, 3001, 3190]);
  battle.game.pause.btn_openBattleInfo();
  await settle(battle);
  const view = opened('UI_BattleInfoDlg');
  expect([config.IsPause, view?.uiData.monsInfo.length]).toEqual([true, view?.list_monster.numItems]);
  expect(view?.skillDetailList.find(({ id }) => id === 1103)?.count).toBe(2);
  // Only a card that was learnt again has a number.
  const numbers = view?.list_skill_detail.children.map((cell) => {
    const { img_count, txt_count } = cell as UISkillInfoItem;
    return `${img_count.isShown} ${txt_count.text}`;
  });
  expect(new Set(numbers)).toEqual(new Set(['false ', 'true x2']));
  const titles = () => view?.list_skill_detail.children.map((cell) => (cell as UISkillInfoItem).txt_title.text);
  expect(titles()).toEqual(view?.skillDetailList.map(({ id }) => Cfg.get('CoreSkill', id)?.Name));
  view?.list_skill.children[1]?.fireClick();
  expect(titles()).toEqual([3001, 3190].map((id) => Cfg.get('CoreSkill', id)?.Name));
  // The big skill stands out.
  expect(view?.list_skill_detail.children.map((cell) => (cell as UISkillInfoItem).ctrl_space.selectedIndex)).toEqual([0, 1]);
  expect(view?.list_skill.children.map((cell) => (cell as UIBattleInfoMainSkillItem).ctrl_choose.selectedIndex)).toEqual([0, 1]);
  const isShown = (): unknown[] => [view?.list_skill_detail.isShown, view?.list_monster.isShown];
  expect(isShown()).toEqual([true, false]);
  view?.btn_mons_tab.fireClick();
  expect(isShown()).toEqual([false, true]);
  expect(read(view as KitObject)).toMatch(/^技能 tab-chosen 怪物 战斗信息 100 雾团 有脾气的雾/);
  view?.btn_skill_tab.fireClick();
  expect(isShown()).toEqual([true, false]);
  expect(read(view as KitObject)).toMatch(/^tab-chosen 技能 怪物 战斗信息/);
  view?.close();
  await settle(battle);
  expect(config.IsPause).toBe(false);
});
