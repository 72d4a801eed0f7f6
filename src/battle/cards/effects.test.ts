import { afterEach, expect, test, vi } from 'vitest';
import { E_Entry } from '../../../content/entries';
import { E_Skill } from '../../../content/skills';
import { type Point, setSources } from '../../engine';
import { Cfg } from '../../framework';
import type { MonsterSkillRecord } from '../contracts';
import { E_AtkMode, E_DmgType } from '../data/enums';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { PropDrop } from '../prop/PropDrop';
import type { Hero } from '../role/Hero';
import { shootDanmoku } from '../role/monster/Danmaku';
import { MonsterLife } from '../role/monster/MonsterLife';
import type { Slime } from '../role/monster/Slime';
import { Copy, copyId, isCopy, plainId } from '../skill/engine/copyIds';
import { MonSkill } from '../skill/monster/MonSkill';
import { Skill } from '../skill/Skill';

/** A monster that stands still. */
const STUMP = 1003;
const BURNING = 1001;
const FROSTBITE = 1011;

afterEach(() => vi.restoreAllMocks());

/** The card, after those that have to be learnt before it. */
function withOthers(id: number): number[] {
  const { IsCore, CoreBaseId, AppearCond = [] } = Cfg.get('CoreSkill', id) ?? {};
  const cores = Cfg.allArr('CoreSkill').filter((card) => !IsCore && card.IsCore && card.CoreBaseId === CoreBaseId);
  return [...new Set([...cores.map(({ Id }) => Id), ...AppearCond.flatMap(withOthers), id])];
}

/** A hero with this card, who stands before three rows of monsters. */
async function fight(card: number, hp = 1e9, hero = 301): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ stage: 30, grow: (me) => Object.assign(me, { hero, heroes: { [hero]: { level: 1, star: 0 } } }) });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  manager.field.check = () => {};
  for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  battle.step();
  const { y } = manager.HeroNodeMapPos;
  for (let i = 0; i < 15; i++) game.arrivals.createMonster(STUMP, { x: 120 * (i % 5) - 240, y: y + 170 + 110 * Math.floor(i / 5) });
  for (const { stats, life } of manager.monsters.SlimesArr) stats.MaxHp = life.Hp = hp;
  manager.skills.learning.learnMoreSkill(withOthers(card));
  // All chances come true.
  setSources({ random: () => 0.01 });
  return battle;
}

/** What each card adds: another skill, or lasting damage by a buff. `hp`: for cards that need kills. */
const promises: [card: number, adds: number, hp?: number][] = [
  [1104, E_Skill.UmbrSmallBullet],
  [2195, E_Skill.WindTrail],
  [2206, E_Skill.SmallWind, 300],
  [2295, copyId(E_Skill.ThunderBall, Copy.Hero)],
  [3107, E_Skill.ThunderBall],
  [3108, plainId(E_Skill.Thunderbolt)],
  [3206, plainId(E_Skill.Thunderbolt), 300],
  [3290, E_Skill.SkyThunder],
  [4002, E_Skill.FrostShard],
  [4107, E_Skill.SmallIce],
  [4108, E_Skill.SmallIce, 300],
  [4190, E_Skill.SmallIce],
  [4305, FROSTBITE],
  [4395, plainId(E_Skill.Thunderbolt)],
  [5001, E_Skill.FireBallBomb],
  [5002, E_Skill.FireMeteorBomb],
  [5105, BURNING],
  [5108, E_Skill.BurningGround],
  [5109, E_Skill.FireFlower],
  [5190, E_Skill.FireFlower],
  [5195, E_Skill.SmallWind],
  [5206, E_Skill.BurningGround, 300],
  [5306, BURNING],
  [6105, E_Skill.ShockWave],
  [6106, E_Skill.SpinningImpact],
  [6110, E_Skill.FireImpact],
  [7105, E_Skill.SmallMagicFly],
  [7290, copyId(E_Skill.ShadowLaser, Copy.AfterHits)],
  [7390, copyId(E_Skill.ShadowLight, Copy.AfterHits)],
  [8001, copyId(E_Skill.Blade, Copy.Hero)],
  [8107, copyId(E_Skill.Blade, Copy.AfterHits)],
  [8190, copyId(E_Skill.FlySword, Copy.Hero)],
  [8290, E_Skill.FlySwordBlade],
];

test('the additional skills of cards hit monsters', async () => {
  const hurt = vi.spyOn(MonsterLife.prototype, 'reduceHp');
  const complaints = vi.spyOn(console, 'error');
  const idle: number[] = [];
  for (const [card, adds, hp] of promises) {
    const battle = await fight(card, hp);
    hurt.mockClear();
    if (!battle.run(12, () => hurt.mock.calls.some(([{ harmFrom }]) => harmFrom === adds))) idle.push(card);
  }
  expect(idle).toEqual([]);
  expect(complaints).not.toHaveBeenCalled();
});

test("each hero's own skill hits monsters", async () => {
  const hurt = vi.spyOn(MonsterLife.prototype, 'reduceHp');
  for (const { Id, Name } of Cfg.allArr('HeroBase')) {
    const battle = await fight(1101, 1e9, Id);
    const { heroPower } = battle.game;
    heroPower.addHeroSkillPower(1);
    heroPower.cast();
    const isHit = (): boolean => hurt.mock.calls.some(([{ harmFrom = 0 }]) => isCopy(harmFrom));
    hurt.mockClear();
    expect(battle.run(3, isHit), Name).toBe(true);
  }
});

test("as a hero's own skill, fire balls follow each other twice as fast", async () => {
  const battle = await fight(1101, 1e9, 500);
  const { game, manager } = battle;
  const waves: number[] = [];
  const wave = vi.spyOn(manager.skills.firing, 'addSkillWave');
  game.heroPower.addHeroSkillPower(1);
  game.heroPower.cast();
  battle.run(3, () => {
    if (wave.mock.calls.filter(([{ Id }]) => isCopy(Id)).length > waves.length) waves.push(game.GameTime);
    return waves.length === 3;
  });
  const [, second = 0, third = 0] = waves;
  expect(third - second).toBeCloseTo((Cfg.get('CoreBullet', E_Skill.FireBall)?.AS ?? 0) / 2000, 1);
});

const flying = ({ game }: HeadlessBattle, id: number): Skill[] =>
  game.battlefield.getComponentsInChildren(Skill).filter(({ isLive, Config }) => isLive && Config.Id === id);
/** Whether the monster at this place has been moved. */
const isMoved = ({ manager }: HeadlessBattle, index: number, start: readonly Point[]): boolean => {
  const { node } = manager.monsters.SlimesArr[index] as Slime;
  const { x, y } = start[index] as Point;
  return Math.hypot(node.x - x, node.y - y) > 30;
};

/** `start`: places of the monsters at first. */
const others: [name: string, card: number, isThere: (battle: HeadlessBattle, start: readonly Point[]) => boolean][] = [
  [
    'a great wave rolls up the field',
    7390,
    (battle) => flying(battle, copyId(E_Skill.ShadowLight, Copy.AfterHits)).some(({ node }) => node.opacity === 255),
  ],
  [
    'chains of fire and lightning',
    3195,
    (battle) =>
      flying(battle, E_Skill.Chainning).some(
        ({ Config, spine }) => Config.DmgType === E_DmgType.FireDmg && spine?.url === 'shot/chain_fire',
      ),
  ],
  [
    'a tornado is full of lightning',
    2295,
    (battle) => flying(battle, E_Skill.Tornado).some(({ ani2 }) => ani2?.node.active && ani2.loaded),
  ],
  [
    'the trail of a blade reaches from its start to the blade',
    2195,
    (battle) =>
      flying(battle, E_Skill.WindTrail).some(({ box, node }) => {
        const { y = 0, scaleY = 0 } = node.getChild('scale') ?? {};
        return box && box.size.height > 300 && box.offset.y === box.size.height / 2 && y === box.offset.y && scaleY > 1;
      }),
  ],
  ['a tornado pulls the last monster', 2290, (battle, start) => isMoved(battle, 14, start)],
  ['blades push monsters away', 8105, (battle, start) => isMoved(battle, 2, start)],
  [
    'the dark wave grows on its way, not at once',
    7305,
    (battle) => flying(battle, E_Skill.ShadowLight).some(({ node }) => node.scaleX > 1.3 && node.scaleX < 1.5),
  ],
  [
    'a meteor jumps on as a small stone',
    5205,
    (battle) =>
      flying(battle, E_Skill.FireMeteor).some(
        ({ Config, ani }) => Config.AtkMode === E_AtkMode.Parabola && ani?.url === 'shot/meteor_small',
      ),
  ],
  [
    'a fire dragon breathes where it looks',
    5303,
    (battle) => {
      const [dragon] = flying(battle, E_Skill.FireLoong);
      const angle = dragon?.node.angle;
      return Boolean(angle) && flying(battle, E_Skill.FireLoongBall).some(({ node }) => node.angle === angle);
    },
  ],
  ['bent beams are bent again', 7208, (battle) => flying(battle, E_Skill.ShadowLaser).some(({ Config }) => Config.LaserType === 3)],
  ['the disk brings a shield', 8305, ({ manager }) => manager.skills.stats.PlayerAttr.ImmuneHarmTimes > 0],
  ['the disk leaves something', 8306, ({ game }) => game.battlefield.getComponentsInChildren(PropDrop).length > 0],
];

test.each([
  // Another card before it adds 15%.
  ['the frost ring', 4290, E_Skill.FrostRing, [1.84, 1.84]],
  ['the dark wave', 7305, E_Skill.ShadowLight, [1.8, 1.8]],
  ['only the height of the dark wave', 7303, E_Skill.ShadowLight, [1, 1.25]],
  ['a tornado that touches icicles', 2207, E_Skill.Tornado, [1.3, 1.3]],
])('%s grows as its card promises', async (_, card, skill, size) => {
  const battle = await fight(card);
  const largest = [0, 0];
  battle.run(6, () => {
    const shots = flying(battle, skill);
    // The hero shoots icicles at the tornado.
    if (skill === E_Skill.Tornado && shots[0] && battle.game.HeroObj) battle.game.HeroObj.node.x = shots[0].node.x;
    for (const { node } of shots) {
      const { scaleX = 0, scaleY = 0 } = node.getChild('scale') ?? {};
      for (const [i, scale] of [node.scaleX * scaleX, node.scaleY * scaleY].entries()) largest[i] = Math.max(largest[i] ?? 0, scale);
    }
    return false;
  });
  expect(largest.map((scale) => Math.round(100 * scale) / 100)).toEqual(size);
});

test.each<[string, (monster: Slime) => void]>([
  ['a bullet', (monster) => shootDanmoku(monster, { pattern: 1 } as MonsterSkillRecord<'Danmoku'>)],
  ['thrown ice', ({ casts }) => casts.ShootBossSkillType(601)],
])('a blade stops %s, and both disappear', async (_, attack) => {
  const battle = await fight(8106);
  const { layers } = battle.game;
  const attacks = (): number =>
    layers.NodeMap.getComponentsInChildren(MonSkill).length + layers.NodeHammer.getComponentsInChildren(MonSkill).length;
  expect(battle.run(3, () => flying(battle, E_Skill.SurBlade).length > 0)).toBe(true);
  attack(battle.manager.monsters.SlimesArr[2] as Slime);
  let before = 0;
  const isStopped = (): boolean => {
    if (flying(battle, E_Skill.SurBlade).some(({ node }) => !node.active)) return true;
    before = attacks();
    return false;
  };
  expect([battle.run(4, isStopped), before - attacks()]).toEqual([true, 1]);
});

const SHOT = 1001011;

test.each([
  ['each kill', E_Entry.HealOnKill, { EffectValue1: [30] }],
  ["a skill's kills", E_Entry.HealOnSkillKill, { Target: [SHOT], EffectValue1: [30] }],
  ['food that he throws with his own skill', E_Entry.ThrowFood, { EffectValue1: [2], EffectValue2: [1000] }],
])('%s can heal the hero', async (_, EffectType, values) => {
  const battle = await fight(1101, 300);
  const { heroPower, HeroObj } = battle.game;
  const { life } = HeroObj as Hero;
  battle.manager.skills.entries.apply({
    ...{ Id: 1, EffectType, Target: [], EffectValue1: [], EffectValue2: [], EffectValue3: [], IsQualityChange: 0 },
    ...values,
  });
  life.RealHp = 1;
  heroPower.addHeroSkillPower(1);
  heroPower.cast();
  expect(battle.run(5, () => life.RealHp > 30)).toBe(true);
});

test('lightning after a kill strikes the next monster', async () => {
  const battle = await fight(3206);
  const { SlimesArr } = battle.manager.monsters;
  const [first, last] = [SlimesArr[0], SlimesArr[14]] as [Slime, Slime];
  for (const monster of [...SlimesArr]) if (monster !== first && monster !== last) monster.removeSelf();
  first.life.Hp = 1;
  const hurt = vi.spyOn(last.life, 'reduceHp');
  expect(battle.run(12, () => hurt.mock.calls.some(([{ harmFrom }]) => harmFrom === plainId(E_Skill.Thunderbolt)))).toBe(true);
});

test('cards change shots, monsters and the hero as they promise', async () => {
  for (const [name, card, isThere] of others) {
    const battle = await fight(card);
    const start = battle.manager.monsters.SlimesArr.map(({ node: { x, y } }) => ({ x, y }));
    expect(
      battle.run(12, () => isThere(battle, start)),
      name,
    ).toBe(true);
  }
});
