import { beforeAll, expect, test, vi } from 'vitest';
import { E_MonsterType } from '../../../content/enums';
import type { ElementResistanceRow } from '../../auto/tables';
import { Button, GameNode, input, instantiate, Label, ProgressBar, Sprite } from '../../engine';
import { Cfg, fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { PrefabRoute } from '../data/names';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { convertPos } from '../manager/positions';
import { pictureOf } from '../prefabs/pictures';
import { AccuHarm } from './AccuHarm';
import { BuffIcon } from './BuffIcon';
import { HarmNode } from './HarmNode';
import type { HeroSkillPro } from './HeroSkillPro';
import { HpBar } from './HpBar';
import { LvBar } from './LvBar';
import { MySkillItem } from './MySkillItem';

let battle: HeadlessBattle;

beforeAll(async () => {
  battle = await headlessBattle({ rows: { Area: [], SkillEntry: [] } });
});

/** Texts of the numbers over the field, the newest last. */
const numbers = (): string[] => {
  const { NodeHeroHarm, NodeHarm } = battle.game.layers;
  return [...NodeHeroHarm.childNodes, ...NodeHarm.childNodes].flatMap((node) => node.getComponent(HarmNode)?.label.text ?? []);
};

/** Creates a figure far from the hero, and returns its hp bar. */
function figure(rank: number, isHero = false): HpBar {
  const { game, manager } = battle;
  const node = new GameNode();
  game.layers.NodeMap.addChild(node);
  node.setPosition(0, 600 - game.layers.NodeMap.y);
  const bar = instantiate('prefab/ui/hpBar').requireComponent(HpBar);
  game.layers.NodeFollow.addChild(bar.node);
  bar.init(manager, isHero, node, { x: 0, y: 0 }, rank);
  return bar;
}

test('the hp bar of a figure under fire disappears when the player switches bars off', () => {
  const bar = figure(E_MonsterType.Elite);
  bar.setHpProgress(0.9, 10);
  expect(bar.node.active).toBe(true);
  GameConfig.instance.OpenShowHpBar = false;
  battle.run(0.1);
  bar.setHpProgress(0.8, 10);
  expect(bar.node.active).toBe(false);
  GameConfig.instance.OpenShowHpBar = true;
  battle.run(1);
});

test('hits on the same figure are added up for a moment, and a critical hit shows the sum', () => {
  const bar = figure(E_MonsterType.Minor);
  bar.setHpProgress(0.9, 100.9);
  bar.setHpProgress(0.8, 50.2);
  expect(numbers()).toEqual(['151']);
  bar.setHpProgress(0.7, 500, true, true);
  expect(numbers()).toEqual(['651']);
  bar.setHpProgress(0.8, -20);
  expect(numbers()).toEqual(['651', '+20']);
  battle.run(0.3);
  bar.setHpProgress(0.6, 7);
  expect(numbers()).toEqual(['651', '+20', '7']);
  battle.run(1);
  expect(numbers()).toEqual([]);
  const hero = figure(0, true);
  hero.setHpProgress(0.5, 40, false);
  hero.setHpProgress(0.6, -40, false);
  expect(numbers()).toEqual(['-40', '+40']);
  battle.run(1);
});

test('the number of a hit stands over the figure, in grey if the figure resists', () => {
  const { NodeHarm, NodeMap } = battle.game.layers;
  const signs = [false, true].map((isDefense) => {
    figure(E_MonsterType.Elite).jumpHarmLabel(5, false, '', false, isDefense);
    const [number] = NodeHarm.getComponentsInChildren(HarmNode).slice(-1) as [HarmNode];
    const { y } = convertPos(NodeHarm, NodeMap.childNodes.at(-1));
    return [number.label.node.color.toString(16), number.node.y > y];
  });
  expect(signs).toEqual([
    ['ffffff', true],
    ['898989', true],
  ]);
  battle.run(1);
});

test('the count of numbers and hp bars is limited, and important ones replace others', () => {
  for (let i = 0; i < 20; i++) figure(E_MonsterType.Minor).jumpHarmLabel(i);
  expect(numbers()).toHaveLength(12);
  figure(E_MonsterType.Elite).jumpHarmLabel(777);
  expect([numbers().length, numbers().at(-1)]).toEqual([12, '777']);
  battle.run(1);
});

test('an hp bar is shown for four seconds, and removed with its monster', () => {
  const bar = figure(E_MonsterType.Minor);
  bar.setHpProgress(0.5, 1);
  const monster = battle.game.layers.NodeMap.childNodes.at(-1) as GameNode;
  monster.x = 150;
  battle.run(3.9);
  expect([bar.node.active, bar.node.x, bar.progress.progress]).toEqual([true, 150, 0.5]);
  battle.run(0.2);
  expect(bar.node.active).toBe(false);
  bar.setHpProgress(0, 1);
  expect(bar.node.parentNode).toBeNull();
});

test('small monsters have few hp bars at the same time, and none in a crowd', () => {
  const { culling } = battle.game;
  const bars = Array.from({ length: 12 }, () => figure(E_MonsterType.Minor));
  for (const bar of bars) bar.setHpProgress(0.5, 1);
  const seen = (): boolean[] => bars.map(({ node }) => node.active);
  expect(seen()).toEqual(bars.map((_, i) => i > 1));
  const crowd = vi.spyOn(culling, 'monsters', 'get').mockReturnValue(Array(61).fill({}));
  const [minor, elite] = [figure(E_MonsterType.Minor), figure(E_MonsterType.Elite)];
  for (const bar of [minor, elite]) bar.setHpProgress(0.5, 1);
  expect([minor.node.active, elite.node.active]).toEqual([false, true]);
  crowd.mockRestore();
  battle.run(5);
});

test("a skill slot shows the rest of the cooldown and of the skill's duration", () => {
  const slot = instantiate('prefab/ui/MySkillItem').requireComponent(MySkillItem);
  battle.game.node.addChild(slot.node);
  const left = (): number[] => [slot.pro0, slot.pro].map(({ fillRange }) => Math.round(fillRange * 100) / 100);
  slot.timeDown(10);
  battle.run(1);
  GameConfig.instance.TimeScale = 2;
  battle.run(1.5);
  GameConfig.instance.TimeScale = 1;
  expect(left()).toEqual([0.6, 0]);
  // A line marks the lower end of the blind.
  expect([slot.edge.active, slot.edge.y]).toEqual([true, expect.closeTo(-0.1 * slot.pro0.node.height, 0)]);
  GameData.I.skillCdRate = 0.8;
  battle.step();
  expect(left()).toEqual([0.75, 0]);
  GameData.I.skillCdRate = 1;
  battle.step();
  slot.reduceCd(4);
  expect(left()).toEqual([0.2, 0]);
  slot.keepTimeDown(5);
  battle.run(1.5);
  GameConfig.instance.TimeScale = 1.5;
  battle.run(1);
  GameConfig.instance.TimeScale = 1;
  expect([...left(), slot.cdProBg1.node.active]).toEqual([0, 0.4, true]);
  slot.updateKeepTime(8);
  expect(left()).toEqual([0, 0.63]);
});

test('the level bar keeps its experience after a choice that no new level has brought', () => {
  const { levels, layers } = battle.game;
  const bar = layers.lvProgress.requireComponent(LvBar);
  levels.addExpValue(levels.getMaxExpByLevel(1) ?? 0);
  levels.addExpValue((levels.getMaxExpByLevel(2) ?? 0) / 2);
  levels.hideBarMax();
  battle.run(0.6);
  expect(bar.progress.progress).toBeCloseTo(0.5);
});

test('after a new level the bar stays full until a card is taken, then goes on from the rest', () => {
  const { levels, layers, offers } = battle.game;
  const { progress, barMax, barLight, whiteBar, labLv, labExp, aniProgress } = layers.lvProgress.requireComponent(LvBar);
  const choice = vi.spyOn(offers, 'showUIChooseDlg').mockImplementation(() => {});
  const level = GameConfig.instance.HeroLevel;
  const need = levels.getMaxExpByLevel(level) ?? 0;
  const look = (): unknown[] => {
    battle.run(0.6);
    return [progress.progress, barMax.active, labLv.text, aniProgress.node.active];
  };
  levels.addExpValue(need);
  expect(look()).toEqual([1, true, `${level + 1}级`, false]);
  levels.hideBarMax();
  const [exp = 0, next = 0] = labExp.text.split('/').map(Number);
  expect(exp).toBeGreaterThan(0);
  // The new experience is white until the bar has reached it.
  const white = (barLight.width * exp) / next;
  expect([progress.progress, whiteBar.active, whiteBar.width]).toEqual([0, true, expect.closeTo(white)]);
  expect(look()).toEqual([expect.closeTo(exp / next), false, `${level + 1}级`, true]);
  // A spark marks the end of the filled part.
  expect([whiteBar.active, aniProgress.node.x, aniProgress.url]).toEqual([false, expect.closeTo(white - 35), expect.stringMatching(/./)]);
  choice.mockRestore();
});

test('the button of the hero skill shines each time when it is charged', () => {
  const { heroPower, layers } = battle.game;
  const button = layers.nodeUIObj.heroSkillProObj as HeroSkillPro;
  // Before, a finger on it moves the hero.
  const look = (): unknown[] => [button.labTip.active, button.btn.getComponent(Button)?.enabled];
  const looks = [1, 2].flatMap(() => {
    heroPower.addHeroSkillPower(1);
    const charged = look();
    button.btn_click();
    return [charged, look()];
  });
  const [yes, no] = [true, false].map((is) => [is, is]);
  expect(looks).toEqual([yes, no, yes, no]);
});

test('the warning of a boss has another picture than that of a rival', () => {
  const signs = battle.game.layers.nodeUIObj;
  signs.showBossWarn();
  const band = signs.node.childNodes.at(-1)?.find('scale', 'ani')?.getComponent(Sprite);
  expect(band?.spriteFrame).toBeTruthy();
  expect(band?.spriteFrame).not.toBe(pictureOf('band_rival'));
  battle.run(5);
  expect(band?.node.activeInTree).toBe(false);
  signs._isShowBossWarn = false;
});

test('the buttons for automatic battles show whether they are on', () => {
  const signs = battle.game.layers.nodeUIObj;
  const look = (): boolean[] => [signs.btnAutoBattleOn.active, signs.btnAutoUpOn.active];
  const [move, choose] = look();
  signs.btn_auto_battle();
  expect(look()).toEqual([!move, choose]);
  signs.btn_auto_up();
  expect(look()).toEqual([!move, !choose]);
  signs.btn_auto_battle();
  signs.btn_auto_up();
  expect(look()).toEqual([move, choose]);
});

test('buttons have their words, and bars and gauges show a part of their pictures', () => {
  const { node, layers } = battle.game;
  const words = node.getComponentsInChildren(Label).map(({ text }) => text);
  expect(words).toEqual(expect.arrayContaining(['自动', '选卡', '大招']));
  const [slot] = layers.NodeMySkill.getComponentsInChildren(MySkillItem);
  const parts = [
    ...node.getComponentsInChildren(ProgressBar).map(({ bar }) => bar),
    layers.nodeUIObj.heroSkillProObj?.pro,
    slot?.pro0,
    slot?.pro,
  ];
  expect(parts.length).toBeGreaterThan(5);
  expect(parts.filter((part) => !part?.fillMethod)).toEqual([]);
});

test('hp bars and numbers of minor monsters do not cover the hero', () => {
  const { game, manager } = battle;
  const seen = [400, 0].map((ahead) => {
    const monster = new GameNode();
    game.layers.NodeMap.addChild(monster);
    monster.setPosition(0, manager.HeroNodeMapPos.y + ahead);
    const bar = instantiate('prefab/ui/hpBar').requireComponent(HpBar);
    game.layers.NodeFollow.addChild(bar.node);
    bar.init(manager, false, monster, { x: 0, y: 0 });
    bar.setHpProgress(0.5, 1);
    return [bar.node.opacity, numbers().length];
  });
  expect(seen).toEqual([
    [255, 1],
    [0, 1],
  ]);
  battle.run(1);
});

test('a choice of cards from a door counts as a level on the bar', () => {
  const { levels, layers, offers } = battle.game;
  const { labLv } = layers.lvProgress.requireComponent(LvBar);
  levels.hideBarMax();
  const before = Number.parseInt(labLv.text, 10);
  offers.btn_showChooseUIEvent();
  expect(labLv.text).toBe(`${before + 1}级`);
});

test('a learnt skill shows its icon and its level in the next slot', () => {
  const slots = (): MySkillItem[] => battle.game.layers.NodeMySkill.getComponentsInChildren(MySkillItem).filter(({ show }) => show.active);
  const before = slots().length;
  battle.manager.skills.learning.learnMoreSkill([2001]);
  battle.run(0.5);
  expect(slots()).toHaveLength(before + 1);
  const place = { x: 0, y: 0 };
  const looks = slots().map(({ icon, labLv, node }) => {
    const x = labLv.node.toWorld(0, 0, place).x;
    return [!!icon.spriteFrame, labLv.text, Math.abs(x - node.toWorld(0, 0, place).x) < 50];
  });
  expect(looks).toEqual(looks.map(() => [true, expect.stringMatching(/\d/), true]));
  expect(new Set(slots().map(({ icon }) => icon.spriteFrame)).size).toBe(before + 1);
  const level = (): number => Number(slots().at(-1)?.labLv.text);
  const first = level();
  battle.manager.skills.learning.learnMoreSkill([2101]);
  expect(level()).toBe(first + 1);
});

test('each tap beside the field is heard, and so are a hero skill and the warning of a boss', () => {
  const signs = battle.game.layers.nodeUIObj;
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const { CLICK, POWER_UP, BOSS_SHOW } = E_AudioKey;
  const icon = instantiate('prefab/ui/buffIcon').requireComponent(BuffIcon);
  const sounds: [E_AudioKey, () => void][] = [
    [CLICK, () => signs.btn_speed2()],
    [CLICK, () => signs.btn_auto_battle()],
    [CLICK, () => signs.btn_auto_battle()],
    [CLICK, () => icon.btnShowNodeTxt()],
    [POWER_UP, () => signs.addHeroSkillEff()],
    [BOSS_SHOW, () => signs.showBossWarn()],
  ];
  for (const [, begin] of sounds) begin();
  expect(heard.mock.calls.flat()).toEqual(sounds.map(([sound]) => sound));
  heard.mockRestore();
  battle.run(5);
  signs._isShowBossWarn = false;
});

test('the buttons for the menu and for the learnt cards pause the battle', async () => {
  const signs = battle.game.layers.nodeUIObj;
  const heard = vi.spyOn(soundMgr, 'playEffect');
  for (const tap of [() => signs.onBtnPause(), () => signs.btn_battle_info()]) {
    tap();
    expect(GameConfig.instance.IsPause).toBe(true);
    // Their dialogs cannot be shown here, so the battle goes on.
    await expect.poll(() => GameConfig.instance.IsPause).toBe(false);
  }
  expect(heard.mock.calls).toEqual([[E_AudioKey.CLICK], [E_AudioKey.CLICK]]);
  heard.mockRestore();
});

test('a mark runs up the way with the hero', () => {
  const { node } = battle.game.layers.MapProgress;
  const bar = node.requireComponent(ProgressBar);
  const { progress } = bar;
  const heights = [0, 0.5, 1].map((share) => {
    bar.progress = share;
    battle.step();
    return (node.getChild('hero')?.y ?? 0) / node.height;
  });
  bar.progress = progress;
  expect(heights).toEqual([-0.5, 0, 0.5]);
});

test('the speed can be chosen after the first victory, and the button shows it', () => {
  const signs = battle.game.layers.nodeUIObj;
  expect(signs.nodeSpeed.active).toBe(false);
  fm.StageCtrl.maxStage = 1;
  signs.init();
  const pictures = [1, 2, 3].map(() => {
    signs.btn_speed2();
    const chosen = signs.btnSpeed.spriteFrame;
    // The next battle begins with this speed.
    signs.setSpeedStage(1);
    signs.setSpeedUp();
    expect(signs.btnSpeed.spriteFrame).toBe(chosen);
    return chosen;
  });
  expect([signs.nodeSpeed.active, new Set(pictures).size]).toEqual([true, 3]);
  fm.StageCtrl.maxStage = 0;
  signs.init();
});

test("the hero's skill is announced with its picture", () => {
  const signs = battle.game.layers.nodeUIObj;
  const { heroSkillEff, heroSkillIcon } = signs;
  signs.addHeroSkillEff();
  expect([heroSkillEff.node.active, heroSkillEff.animation]).toEqual([true, 'animation']);
  // It slides in with the ribbon.
  const { x } = heroSkillIcon.node;
  battle.run(0.3);
  expect([heroSkillIcon.node.x > x, heroSkillIcon.url]).toEqual([true, expect.stringMatching(/\w/)]);
  battle.run(0.8);
  expect(heroSkillEff.node.active).toBe(false);
});

test('elites have a bigger hp bar with a skull, and lost hp are not shown in white', () => {
  const [minor, elite] = [figure(E_MonsterType.Minor), figure(E_MonsterType.Elite)];
  for (const bar of [minor, elite]) bar.setHpProgress(0.5, 1);
  expect([minor, elite].map(({ skull, bar }) => [skull.active, bar.active])).toEqual([
    [false, false],
    [true, false],
  ]);
  expect(elite.node.scaleX).toBeGreaterThan(minor.node.scaleX);
  // The hero's bar has another colour.
  expect(figure(0, true).progress.node.color).not.toBe(minor.progress.node.color);
});

test('the sum of a battle tells damage with a mark for a record, or metres', () => {
  const { counters, layers } = battle.game;
  const sum = instantiate(PrefabRoute.AccuHarm).requireComponent(AccuHarm);
  sum.init(100);
  const seen = [50, 150].map((harm) => {
    sum.updateHarm(harm);
    return [sum.labHarm.text, sum.new.active];
  });
  expect(seen).toEqual([
    ['50', false],
    ['150', true],
  ]);
  counters.addAccuHarmEndless();
  layers.nodeUIObj.labEndlessDis.text = '120米';
  counters.updateEndlessDis();
  const [way] = layers.AccuHarmPos.getComponentsInChildren(AccuHarm);
  expect([way?.lab.text, way?.labHarm.text]).toEqual(['总距离', '120米']);
});

test('at the highest level the bar is full', () => {
  const { levels, layers } = battle.game;
  const bar = layers.lvProgress.requireComponent(LvBar);
  while (GameConfig.instance.HeroLevel < levels.maxLevel) levels.addExpRate(1);
  levels.hideBarMax();
  battle.run(1);
  expect([bar.labLv.text, bar.progress.progress]).toEqual(['满级', 1]);
});

test("a tap on a boss's resistance explains it, until the next touch, which already moves the hero", () => {
  const { HeroObj, layers } = battle.game;
  const signs = layers.nodeUIObj;
  const { x = 0 } = HeroObj?.node ?? {};
  const [physical, fire] = Cfg.allArr('ElementResistance') as [ElementResistanceRow, ElementResistanceRow];
  // Those of the boss before disappear.
  for (let bosses = 0; bosses < 2; bosses++)
    signs.addBuffStatus([
      { data: physical, value: 3000 },
      { data: fire, value: -2000 },
    ]);
  battle.step();
  const icons = signs.layoutBuff.getComponentsInChildren(BuffIcon) as [BuffIcon, BuffIcon];
  expect(icons.map(({ labTxt, up, down }) => [labTxt.text, up.active, down.active])).toEqual([
    ['物理伤害减免 30%', true, false],
    ['火系伤害增加 20%', false, true],
  ]);
  expect(new Set(icons.map(({ imgIcon }) => imgIcon.url)).size).toBe(2);
  const open = (): boolean[] => [...icons.map(({ nodeTxt }) => nodeTxt.active), signs.layoutClose.active];
  const drag = (): void => {
    input.start(0, 200, 500);
    input.move(0, 260, 500);
    input.end(0, 260, 500);
  };
  const seen = [() => icons[0].btnShowNodeTxt(), () => icons[1].btnShowNodeTxt(), drag].map((touch) => {
    touch();
    return open();
  });
  expect(HeroObj?.node.x).not.toBe(x);
  expect(seen).toEqual([
    [true, false, true],
    [false, true, true],
    [false, false, false],
  ]);
});
