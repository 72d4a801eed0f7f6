import { expect, test, vi } from 'vitest';
import type { Player } from '../../../../server/core';
import type { PlayerAttr } from '../../../auto/messages';
import { Label } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import { E_DemoType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { grow } from '../../player.fixture';
import { PropGroup } from '../../prop/PropGroup';
import { HpBar } from '../../ui/HpBar';
import { UmbrixCore } from '../followers/UmbrixCore';
import { isTaken as isUsed } from './usedMarks';

const TRIAL_CORE = 30001;
const CORE_DOOR = 800;
const HERO_DOOR = 803;
const USUAL_SHOT = 1001011;
const WAND_SHOT = 4009011;

/** A stage without monsters, whose second line has a gate with this trial. */
const stageWith = (door: number) => ({
  Area: [1, 2, 3, 4, 5, 6].map((Area) => ({ Id: Area, Stage: 30, Area, EventPool: Area === 2 ? 1 : 0 })),
  EventPool: [{ Id: 1, OptionWeight: [[1, 1]], EventWeight: [[door, 1]] }],
});

const CORES = [20001, 40001, 50001, 60001];

/** A grown player with a weapon that takes no slot from his cores. */
const strong = (me: Player): void => {
  grow(me, 30);
  Object.assign(me, { weapon: 1, team: CORES });
};

/** Until the hero has taken the gate, and the battle goes on with what he tries. */
async function passGate(battle: HeadlessBattle): Promise<void> {
  const isTaken = (): boolean => battle.manager.MapNodeArr.some((node) => node.getComponent(PropGroup) && isUsed(node));
  const isOver = (): boolean => isTaken() && !GameConfig.instance.IsPause;
  for (let time = 0; time < 12 && !isOver(); time += 1 / 60) {
    // The dialog of the trial cannot be shown here: the battle goes on as soon as its promise has resolved.
    if (GameConfig.instance.IsPause) await Promise.resolve();
    battle.step();
  }
  expect(isOver()).toBe(true);
}

test('a core on trial has a slot of its own, and does not restore excluded cards', async () => {
  const battle = await headlessBattle({ stage: 30, rows: stageWith(CORE_DOOR), grow: strong });
  const { game, manager } = battle;
  const { cards, learning, draws } = manager.skills;
  battle.run(0.3);
  // Card 6107 gives the impact an element, and cancels the other elements.
  learning.learnMoreSkill([6001, 4001, 5001, 2001, 6101, 6107]);
  expect([cards.MyStrengthenBig.size, cards.SkillFirstFull]).toEqual([5, true]);
  await passGate(battle);
  for (let card = draws.randSkillByWeight()[0]; card; card = draws.randSkillByWeight()[0]) learning.take([card]);
  expect([...cards.MyStrengthenBig.keys()].sort()).toEqual([10001, TRIAL_CORE, ...CORES].sort());
  expect(cards.MyStrengthenBig.get(TRIAL_CORE)).toBeGreaterThan(5);
  expect([6108, 6109, 6110].filter((id) => cards.timesLearnt(id))).toEqual([]);
  expect(game.layers.NodeMySkill.childNodes).toHaveLength(6);
});

test('a core on trial that the hero has already keeps its level, and gives another card', async () => {
  const battle = await headlessBattle({
    stage: 30,
    rows: stageWith(CORE_DOOR),
    grow: (me) => {
      strong(me);
      Object.assign(me, { team: [TRIAL_CORE], cores: { [TRIAL_CORE]: 30 } });
    },
  });
  const { cards, learning } = battle.manager.skills;
  learning.learnMoreSkill([3001]);
  const given = vi.spyOn(battle.game.offers, 'recordStrengthen');
  await passGate(battle);
  const [card] = given.mock.lastCall?.[0] ?? [];
  expect([card?.CoreBaseId, card?.Id === 3001, cards.getCoreLevel(TRIAL_CORE)]).toEqual([TRIAL_CORE, false, 30]);
});

test("a hero on trial is as strong as the player's own, keeps his bonuses, and gets none twice", async () => {
  const battle = await headlessBattle({ stage: 30, rows: stageWith(HERO_DOOR), grow: strong });
  const { game, manager } = battle;
  const { records, learning, stats } = manager.skills;
  // Card 1106 raises all damage.
  learning.learnMoreSkill([6001, 4001, 5001, 2001, 1106]);
  battle.run(0.5);
  const bonuses = (): number[][] => [
    [stats.PlayerAttr.DmgCF],
    ...records.MySkillArr.map(({ Id, DmgCF, CDCF, RngCF }) => [Id, DmgCF, CDCF, RngCF]),
  ];
  const icon = game.layers.nodeUIObj.heroSkillProObj?.img;
  const own = icon?.url;
  const figure = game.HeroObj?.heroSp.url;
  // The own hero is nearly dead.
  game.HeroObj?.life.showLowHpWarning();
  const [before, hp, attack] = [bonuses(), game.HeroObj?.life.RealHpAll ?? 0, stats.PlayerAtk];
  await passGate(battle);
  // A hit can have brought one more skill.
  expect(bonuses()).toEqual(expect.arrayContaining(before));
  expect(game.HeroObj?.life.RealHpAll).toBeGreaterThan(0.9 * hp);
  const [bar] = game.HeroObj?.node.getComponentsInChildren(HpBar) ?? [];
  expect(Number(bar?.labHp.text)).toBe(Math.ceil(game.HeroObj?.life.RealHp ?? 0));
  expect(stats.PlayerAtk).toBeGreaterThan(0.9 * attack);
  expect(game.low_hp_warning.active).toBe(false);
  expect(icon?.url).not.toBe(own);
  expect(game.HeroObj?.heroSp.url).not.toBe(figure);
  expect(game.heroPower.isFull).toBe(true);
  expect(game.HeroObj?.labSkill.getComponent(Label)?.text).toContain('试用');
  expect(game.HeroObj?.node.getComponentsInChildren(Effect)).toHaveLength(1);
});

test('a hero on trial brings bonuses that the own one does not have', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  const { PlayerAttr } = manager.skills.stats;
  const before = PlayerAttr.DmgCF;
  const { attr } = GameData.I.playerInfo;
  // Raises all damage.
  GameData.I.playerTryInfo = { attr: { ...(attr as PlayerAttr), SkillList: [11061] } };
  game.HeroObj?.trial.wearDemo(E_DemoType.Hero, 500);
  expect(manager.skills.stats.PlayerAttr.DmgCF).toBeGreaterThan(before);
});

test('a weapon on trial replaces the own one, and shows its special shot at once', async () => {
  const battle = await headlessBattle({ stage: 30, rows: { Area: [] }, grow: strong });
  const { game, manager } = battle;
  const weapon = game.layers.PetPos.getComponentsInChildren(UmbrixCore)[0]?.spine;
  const before = weapon?.url;
  game.HeroObj?.trial.wearDemo(E_DemoType.Weapon, 3);
  expect([before, weapon?.url]).toEqual(['weapon/1', 'weapon/3']);
  battle.run(0.3);
  const { firing, records, timing } = manager.skills;
  const fired = vi.spyOn(firing, 'createSkill');
  timing.dealFewTimesData(records.getMySkill(USUAL_SHOT) as SkillRecord);
  expect(fired.mock.calls.map(([{ Id }]) => Id)).toEqual([WAND_SHOT]);
});
