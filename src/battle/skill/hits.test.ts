import { expect, test, vi } from 'vitest';
import { E_BaseAttributeType, E_TimingType } from '../../../content/enums';
import { E_Skill } from '../../../content/skills';
import type { CoreBulletRow } from '../../auto/tables';
import { type BoxCollider, type GameNode, setSources } from '../../engine';
import { Cfg, fm, soundMgr } from '../../framework';
import type { BuffRecord, MonsterConfig, MonsterStat, SkillRecord } from '../contracts';
import { type AttrRecord, newAttrRecord } from '../data/AttrRecord';
import { E_AtkMode, E_HurtLabelType } from '../data/enums';
import { Effect } from '../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { convertToCanvasPos } from '../manager/positions';
import type { Hero } from '../role/Hero';
import type { Slime } from '../role/monster/Slime';
import { HarmNode } from '../ui/HarmNode';
import { Copy, copyId } from './engine/copyIds';
import { makeRecord } from './engine/makeRecord';
import { Skill } from './Skill';

const HP = 1000;
const MINOR = 1001;

/** A column of monsters ahead of a hero with attack 100, no critical hits and no skills of his own. */
class Range {
  readonly monsters: Slime[] = [];

  constructor(readonly battle: HeadlessBattle) {
    const { game } = battle;
    this.reset();
    game.speed.startBgMove = () => {};
    game.speed.stopBgMove();
    for (const layer of game.layers.scrolling) layer.y = -400;
  }

  reset(): void {
    for (const skill of this.battle.game.node.getComponentsInChildren(Skill)) skill.RemoveSelf();
    this.battle.game.HeroObj?.life.HeroFullHp();
    this.attr = { ...newAttrRecord(), ATK: 100, AtkCF: 10000, CritRate: 0, CritDmgCF: 5000 };
  }

  get attr(): AttrRecord {
    return this.battle.manager.skills.stats.PlayerAttr;
  }
  set attr(attr: AttrRecord) {
    this.battle.manager.skills.stats.PlayerAttr = attr;
  }

  place(count: number, changes: Partial<MonsterConfig> = {}): void {
    const { game, manager } = this.battle;
    for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
    this.monsters.length = 0;
    const config = {
      ...(fm.GameCtrl.monsters.getMonsterById(MINOR) as MonsterConfig),
      Hp: HP,
      Skill: [],
      ElementResistance: [],
      ...changes,
    };
    for (let row = 0; row < count; row++) game.spawner.AddSlime(config, [2, row], 1, 0, (monster) => this.monsters.push(monster));
    this.battle.run(1, () => this.monsters.length === count);
  }

  /** Fires from below the first monster. */
  fire(skill: number, changes: Partial<SkillRecord> = {}): void {
    const { x, y } = convertToCanvasPos((this.monsters[0] as Slime).node);
    this.battle.manager.skills.firing.createSkill({ ...this.record(skill), ExtraSkill: true, ...changes }, { x, y: y - 150 });
  }

  record(skill: number): SkillRecord {
    const record = makeRecord(Cfg.get('CoreBullet', skill) as CoreBulletRow, 10001);
    // The hero's shot hits one monster, unless a case changes that.
    return { ...record, SkillCF: 10000, PenNum: skill === SHOT ? 0 : record.PenNum };
  }

  get lost(): number[] {
    return this.monsters.map((monster) => HP - monster.Hp);
  }
}

test('a hit reduces the hp, and can stun or pull; a monster with 0 hp returns to its pool', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(3);
  range.fire(1001011, { RateVertigo: [10_000, 5] });
  range.battle.run(1);
  expect(range.lost).toEqual([100, 0, 0]);
  expect(range.monsters.map(({ buffs }) => buffs.IsVertigo())).toEqual([true, false, false]);
  const { node } = range.monsters[0] as Slime;
  const { y } = node;
  range.fire(1001011, { RepelPower: 30 });
  range.battle.run(1);
  expect(node.y).toBeLessThan(y - 10);
  // A dying monster stops no shot.
  range.place(2, { Hp: 50 });
  range.fire(1001011);
  range.battle.run(1, () => range.monsters[0]?.IsDie === true);
  range.fire(1001011);
  range.battle.run(0.3);
  expect(range.monsters.map(({ IsDie }) => IsDie)).toEqual([true, true]);
  range.place(3, { Hp: 50 });
  range.fire(1001011, { PenNum: 1 });
  range.battle.run(1);
  expect(range.monsters.map(({ IsDie, IsRemove }) => IsDie && IsRemove)).toEqual([true, true, false]);
  expect(range.battle.game.layers.NodeFollow.getChild('hp-bar')?.childNodes).toHaveLength(0);
  // Monsters from the pool are reset.
  range.place(3);
  expect(range.monsters.map(({ Hp, IsDie, node }) => [Hp, IsDie, node.opacity, node.angle + 0])).toEqual(
    Array(3).fill([HP, false, 255, 0]),
  );
});

interface Case {
  skill?: number;
  changes?: Partial<SkillRecord>;
  /** Called before the skill is fired. */
  given?: (range: Range, monsters: Slime[]) => void;
  /** Hp lost by each of four monsters. */
  lost: number[];
}

const SHOT = 1001011;
const CHAIN = 3001011;
const BURNING_GROUND = 5001014;
const STORM_BLADE = 2001012;
/** Makes any skill fly straight up the column. */
const ahead = {
  AtkMode: E_AtkMode.Straight,
  AtkModeParam: [],
  Spd: 1000,
  Rng: [40, 50],
  HurtScopeType: 1,
  DmgType: 1,
  LaunchNum: 1,
  LaunchCount: 1,
  HurtMode: 1,
  PenNum: 0,
  BounceCount: 0,
  Duration: 0,
  DisappearDis: 0,
} as const satisfies Partial<SkillRecord>;
const still = { ...ahead, Spd: 0 };
const lasting: Partial<SkillRecord> = { ...still, PenNum: 9, HurtMode: 2, Duration: 1000, DmgInterval: 400, Rng: [90, 400] };
const faithful: Partial<SkillRecord> = { ContinueAtkAddHarm: 5000 };
const several: Partial<SkillRecord> = { ...ahead, ...faithful, LaunchNum: 2, PenNum: 1 };
const MARK = 1013;
const againstMark: Partial<SkillRecord> = { UnderBuffAttrAdd: [{ BuffId: [MARK], AttrId: 2, Value: 2500 }] };

const stat = (monster: Slime | undefined, changes: Partial<MonsterStat>): void => {
  Object.assign((monster as Slime).MonsStat, changes);
};
const mark = (monster: Slime | undefined): void => {
  monster?.buffs.BuffData.set(MARK, { Id: MARK, Time: 0, Duration: 5000 } as BuffRecord);
};
const melt = (monster: Slime | undefined): void => {
  ((monster as Slime).boxCollider as BoxCollider).enabled = false;
};

const cases: Record<string, Case> = {
  // which monsters are hit
  'a shot hits the first monster only': { lost: [100, 0, 0, 0] },
  'a shot that pierces two monsters hits three': { changes: { PenNum: 2 }, lost: [100, 100, 100, 0] },
  'a chain with two bounces hits three monsters': { skill: CHAIN, changes: { BounceCount: 2 }, lost: [100, 100, 100, 0] },
  'a chain with a bounce of its own and one from a card hits three monsters': {
    skill: CHAIN,
    changes: { BounceCount: 1, BounceCountAdd: 1 },
    lost: [100, 100, 100, 0],
  },
  'a chain that runs through monsters hits each once': {
    skill: CHAIN,
    changes: { BounceCount: 2, ChainGoThroughHarm: true },
    lost: [100, 100, 100, 0],
  },
  'a shot with two bounces hits three monsters': { changes: { BounceCount: 2 }, lost: [100, 100, 100, 0] },
  'a thrown skill may bounce back to the first monster once': {
    changes: { ...ahead, AtkMode: E_AtkMode.Parabola, BounceCount: 2 },
    lost: [200, 100, 0, 0],
  },
  'a beam hurts the monster twice at which it is bent': {
    skill: E_Skill.ShadowLaser,
    changes: { HurtMode: 1, LaunchNum: 1, PenNum: 0, BounceCount: 1 },
    lost: [200, 100, 0, 0],
  },
  'an area hits the monsters that it covers': { changes: { ...still, PenNum: 9, Rng: [90, 400] }, lost: [100, 100, 0, 0] },
  'an area that has grown reaches further to the sides, too': {
    changes: { ...still, PenNum: 9, Rng: [90, 200], RngCF: 10_000 },
    given: (_, [, second]) => {
      (second as Slime).node.x += 110;
    },
    lost: [100, 100, 0, 0],
  },
  'so does a round one': {
    skill: BURNING_GROUND,
    changes: { HurtMode: 1, Duration: 0, Rng: [110], RngCF: 10_000 },
    lost: [100, 100, 100, 0],
  },

  'lasting damage comes at once, and again at every interval': {
    changes: lasting,
    lost: [300, 300, 0, 0],
  },

  // how much damage is done
  'a critical hit does half as much again': { changes: { Crit: 1 }, lost: [150, 0, 0, 0] },
  'a skill without a damage factor does a twentieth of the attack': { changes: { SkillCF: 0 }, lost: [5, 0, 0, 0] },
  'resistance and defence reduce the damage': {
    given: (_, [first]) => stat(first, { PhyDmgDefenseCF: 1000, RealDefenseCF: 2000 }),
    lost: [70, 0, 0, 0],
  },
  'a twentieth of the damage is left at the highest resistance': {
    given: (_, [first]) => stat(first, { PhyDmgDefenseCF: 9000, RealDefenseCF: 9000 }),
    lost: [5, 0, 0, 0],
  },
  'an immune monster takes no damage': { given: (_, [first]) => stat(first, { PhyDmgImmune: 1 }), lost: [0, 0, 0, 0] },
  'immunity holds for one element only': {
    changes: { DmgType: 2 },
    given: (_, [first]) => stat(first, { PhyDmgImmune: 1 }),
    lost: [100, 0, 0, 0],
  },
  'an attribute of the hero can break immunity': {
    given: ({ attr }, [first]) => {
      stat(first, { PhyDmgImmune: 1 });
      attr.PhyDmgImmuneDefy = 10000;
    },
    lost: [100, 0, 0, 0],
  },
  'a shield absorbs a whole hit': {
    changes: { PenNum: 9 },
    given: (_, [first]) => {
      (first as Slime).defence.shieldTime = 1;
    },
    lost: [0, 100, 100, 100],
  },
  'bonuses are added up, and the attack of the element counts': {
    given: ({ attr }) =>
      Object.assign(attr, { DmgCF: 1000, PhyDmgCF: 2000, PhyAtk: 50, MonsTypeAddHarm: [{ Monstypes: [1], AddHarmRate: 2000 }] }),
    lost: [225, 0, 0, 0],
  },
  'only the bonus against minor monsters counts for them': {
    given: ({ attr }) => Object.assign(attr, { MinorDmg: 2000, EliteDmg: 3000, BossDmg: 4000 }),
    lost: [120, 0, 0, 0],
  },
  'a skill that hurts at every contact does more damage to a monster with its mark': {
    changes: { HurtMode: 3, ...againstMark },
    given: (_, [first]) => mark(first),
    lost: [125, 0, 0, 0],
  },
  'each tick of lasting damage can fire another skill': {
    changes: { ...lasting, TimingTypeData: [{ TimingId: E_TimingType.Hit, Rate: 10000, BulletId: 2001011, Count: 1, Count2: 1 }] },
    given: ({ battle, record }) => battle.manager.skills.records.addMySkill({ ...record(2001011), ...ahead, PenNum: 9, IsOpen: false }),
    lost: [900, 900, 600, 600],
  },
  'so does lasting damage': {
    skill: BURNING_GROUND,
    changes: lasting,
    given: ({ battle, record }, [first]) => {
      mark(first);
      battle.manager.skills.records.addMySkill({ ...record(BURNING_GROUND), ...againstMark, IsOpen: false });
    },
    lost: [375, 300, 0, 0],
  },
  'the first hit on a monster does more damage': { changes: { FirstAtkAddHarm: 5000 }, lost: [150, 0, 0, 0] },
  'each further hit of a shot does more damage': { changes: { PenNum: 9, HitAddHarm: 1000 }, lost: [100, 110, 121, 133.1] },
  'an extra hit does a share of the damage': { changes: { RateAtk: [10000, 3000] }, lost: [130, 0, 0, 0] },
  'an extra hit of lasting damage comes once': {
    changes: { ...lasting, RateAtk: [10000, 3000] },
    lost: [330, 330, 0, 0],
  },
  'lasting damage can grow with each tick': { changes: { ...lasting, LaserAddHarm: 1000 }, lost: [331, 331, 0, 0] },
  'the first hit on a monster can be critical': { changes: { FirstTouchCirt: 1 }, lost: [150, 0, 0, 0] },
  'the second hit on the same monster can do more damage': {
    changes: faithful,
    given: (range) => {
      range.fire(SHOT, faithful);
      range.battle.run(0.5);
    },
    lost: [250, 0, 0, 0],
  },
  'that holds for each monster at which several shots fly': {
    skill: E_Skill.Icicle,
    changes: several,
    given: (range) => {
      range.fire(E_Skill.Icicle, several);
      range.battle.run(0.5);
    },
    lost: [550, 550, 0, 0],
  },
  'each bounce of a chain can do more damage': {
    skill: CHAIN,
    changes: { BounceCount: 2, BounceAttrAdd: [2, 1000], BounceChangeAttr: [{ Rate: 10000, Attr: 2, Value: 1000 }] },
    lost: [100, 120, 140, 0],
  },
  'some bonuses need a wounded hero': {
    changes: { BelowHpAddAttr: [6000, 4000].map((HpValue) => ({ HpValue, AttrId: E_BaseAttributeType.DmgCF, AddValue: 2000 })) },
    given: ({ attr, battle }) => {
      attr.HeroHpAddHarm = [6000, 4000].map((HpRate) => ({ HpRate, AddHarmRate: 1000 }));
      const { life } = battle.game.HeroObj as Hero;
      life.reduceHp(life.RealHp / 2);
    },
    lost: [132, 0, 0, 0],
  },
  'some bonuses need a healthy monster, or the beginning of the battle': {
    given: ({ attr }) => {
      attr.MonsHpAddHarm = [
        [1, 9000],
        [1, 10_000],
        [2, 9000],
      ].map(([type = 0, HpRate = 0]) => ({ MonsType: [type], HpRate, AddHarmRate: 1000 }));
      attr.BeforeTimeAddHarm = [0, 1000].map((NormalTime) => ({ NormalTime, AddHarmRate: 1000 }));
    },
    lost: [120, 0, 0, 0],
  },
  'some bonuses grow with the number of cores that the hero has learnt': {
    given: ({ attr, battle }) => {
      attr.LearnSkillCountAddHarm = { SkillCount: 2, AddHarmRate: 1000 };
      for (const core of [10001, 20001, 30001, 40001]) battle.manager.skills.cards.MyStrengthenBig.set(core, 1);
    },
    lost: [120, 0, 0, 0],
  },
  'a bonus from a door counts for all skills of its core': {
    skill: 4003013,
    changes: ahead,
    given: ({ battle }) => battle.manager.skillBonuses.propDoorBulletHarmAdd(4003011, 2000),
    lost: [120, 0, 0, 0],
  },
  'a lucky hit multiplies the damage': { changes: { MagicHarmMult: { Rate: 10000, Mult: 25000 } }, lost: [250, 0, 0, 0] },
  "the monster's full hp add damage": {
    given: ({ attr }) => attr.ExtarAddMaxHpRealHarm.push({ HarmStatus: 1, AddMaxHpHarmRate: 500, MaxHarmAtkRate: 3000 }),
    lost: [130, 0, 0, 0],
  },
  "a critical hit can have a share of the monster's full hp of its own": {
    changes: { Crit: 1 },
    given: ({ attr }) => attr.ExtarAddMaxHpRealHarm.push({ HarmStatus: 2, AddMaxHpHarmRate: 500, MaxHarmAtkRate: 3000 }),
    lost: [180, 0, 0, 0],
  },
  'an instant kill does not depend on the attack': {
    given: ({ attr }) => Object.assign(attr, { SeckillRate: { Monstypes: [1], Rate: 10000 } }),
    lost: [HP, 0, 0, 0],
  },
  'a triggered skill does a share of the damage of the skill that fired it': {
    changes: { ExtendTriId: SHOT, ExtendTriHarmRate: 5000, SkillCF: 1 },
    given: ({ battle, record }) => battle.manager.skills.records.addMySkill({ ...record(SHOT), SkillCF: 20000, IsOpen: false }),
    lost: [100, 0, 0, 0],
  },
  'a skill without a damage factor can have that of another skill': {
    changes: { SkillCF: 0, DmgExtend: SHOT },
    given: ({ battle, record }) => battle.manager.skills.records.addMySkill({ ...record(SHOT), SkillCF: 20000, IsOpen: false }),
    lost: [200, 0, 0, 0],
  },

  'a kill fires another skill': {
    changes: { SkillCF: 200000, KillToSkillData: [{ Rate: 10000, SkillId: 2001011, BulletId: 0, Count: 1 }] },
    given: ({ battle, record }) => battle.manager.skills.records.addMySkill({ ...record(2001011), ...ahead, PenNum: 9, IsOpen: false }),
    lost: [HP, 100, 100, 100],
  },

  // single skills
  'small ice does not hit the monster from which it starts': {
    skill: 4001012,
    changes: { ...ahead, BornNodeUuid: 'first' },
    lost: [0, 100, 0, 0],
  },
  'a fire flower hits the monster from which it starts': {
    skill: 5001013,
    changes: { ...ahead, BornNodeUuid: 'first' },
    lost: [100, 0, 0, 0],
  },
  'light bullets of a hero are always critical': {
    skill: E_Skill.LightBullet,
    changes: { ...ahead, Id: copyId(E_Skill.LightBullet, Copy.Hero) },
    lost: [150, 0, 0, 0],
  },
  'a meteor does no damage itself': { skill: 5002011, changes: { ...ahead, PenNum: 9 }, lost: [0, 0, 0, 0] },
  'an impact hits only its target': {
    skill: 6001011,
    changes: ahead,
    given: ({ battle }, [, , third]) => {
      battle.manager.skills.cooldowns.ImpactTargetUuid = (third as Slime).uuid;
    },
    lost: [0, 0, 100, 0],
  },
  'an impact hits the monster that stands most in its way': {
    skill: 6001011,
    changes: { PenNum: 0 },
    given: ({ battle }, [first]) => {
      const { node } = first as Slime;
      if (battle.game.HeroObj) battle.game.HeroObj.node.x = node.x;
      node.x += 45;
    },
    lost: [0, 100, 0, 0],
  },
  'an impact that pierces monsters hits all in its range': {
    skill: 6001011,
    changes: { PenNum: 9 },
    given: ({ battle }, [, second]) => {
      (second as Slime).node.y = battle.manager.HeroNodeMapPos.y + 80;
    },
    lost: [100, 100, 100, 100],
  },
  'bonuses for impacts also count for impacts with an element': {
    skill: 6001014,
    changes: ahead,
    given: ({ battle, attr }, [first]) => {
      battle.manager.skills.cooldowns.ImpactTargetUuid = (first as Slime).uuid;
      Object.assign(attr, { ImpactAtk: 20, ImpactDmgCF: 5000 });
    },
    lost: [180, 0, 0, 0],
  },
  'a hit on a marked monster can fire another skill': {
    given: ({ battle, record }, [first]) => {
      mark(first);
      const { triggers, records } = battle.manager.skills;
      const effect = { SkillId: [SHOT], BuffId: [MARK], TimingType: E_TimingType.Hit, BulletId: STORM_BLADE, Count: 1, Rate: 10000 };
      triggers.BuffTimingTypeData.push(effect);
      records.addMySkill({ ...record(STORM_BLADE), ...ahead, PenNum: 9, IsOpen: false });
    },
    lost: [200, 100, 100, 100],
  },
  'a chain that reaches a dying monster goes on to others': {
    skill: CHAIN,
    changes: { BounceCount: 2 },
    given: (_, [first]) => melt(first),
    lost: [100, 100, 100, 0],
  },
  'a thrown skill that lands on a dying monster still fires another one': {
    changes: {
      ...ahead,
      AtkMode: E_AtkMode.Parabola,
      HurtScopeType: 2,
      TimingTypeData: [{ TimingId: E_TimingType.Hit, Rate: 10000, BulletId: 2001011, Count: 1, Count2: 1 }],
    },
    given: ({ battle, record }, [first]) => {
      // It dies during the flight.
      battle.game.scheduleOnce(() => melt(first), 0.6);
      battle.manager.skills.records.addMySkill({ ...record(2001011), ...ahead, PenNum: 9, IsOpen: false });
    },
    lost: [0, 100, 100, 100],
  },
  'a dying monster is not hit': { changes: { PenNum: 0 }, given: (_, [first]) => melt(first), lost: [0, 100, 0, 0] },
};

test('each kind of hit does the expected damage', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  const lost = Object.entries(cases).map(([name, { skill = SHOT, changes = {}, given }]) => {
    range.reset();
    range.place(4);
    given?.(range, range.monsters);
    // Skills are added to the hero's with a short delay.
    range.battle.run(0.25);
    range.fire(skill, changes.BornNodeUuid ? { ...changes, BornNodeUuid: (range.monsters[0] as Slime).uuid } : changes);
    range.battle.run(1.5);
    return [name, range.lost.map((n) => Math.round(n * 100) / 100)];
  });
  expect(Object.fromEntries(lost)).toEqual(Object.fromEntries(Object.entries(cases).map(([name, { lost }]) => [name, lost])));
});

test('a monster that leaves lasting damage is hurt no more, but again when it comes back', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1);
  const { node } = range.monsters[0] as Slime;
  range.fire(BURNING_GROUND, { Rng: [200] });
  range.battle.run(0.1);
  node.x += 1000;
  range.battle.run(0.1);
  node.x -= 1000;
  range.battle.run(0.1);
  expect(range.lost).toEqual([100]);
  range.battle.run(0.5);
  expect(range.lost).toEqual([200]);
  node.x += 1000;
  range.battle.run(1);
  expect(range.lost).toEqual([200]);
});

test('lasting cold chills a monster more and more', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1);
  const chill = { ...range.battle.manager.rows.getBuffCfg(1003), range: 10_000, Time: 0 } as BuffRecord;
  range.fire(SHOT, { ...lasting, BuffDatas: [chill] });
  const depths = [0.1, 1].map((seconds) => {
    range.battle.run(seconds);
    return Math.abs(range.monsters[0]?.buffs.getHurtDeepValue() ?? 0);
  });
  expect(depths[0]).toBeGreaterThan(0);
  expect(depths[1]).toBeGreaterThan(depths[0] ?? 0);
});

test('who leaves one of two burning grounds is still hurt by the other', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1);
  const { node } = range.monsters[0] as Slime;
  for (const aside of [150, 150]) {
    range.fire(BURNING_GROUND, { Rng: [200] });
    range.battle.run(0.1);
    node.x += aside;
    range.battle.run(0.1);
  }
  const [before = 0] = range.lost;
  range.battle.run(1);
  expect(range.lost[0]).toBeGreaterThan(before);
});

test.each([
  ['a shot', 'three times', SHOT, 30],
  ['a gale', 'three times', E_Skill.Gale, 30],
  ['a fire dragon', 'with each hit', E_Skill.FireLoong, 90],
])('%s draws a monster down %s', async (_who, _times, skill, way) => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1, { Hp: 1e5 });
  const { node } = range.monsters[0] as Slime;
  const { y } = node;
  // The second shot is the first one, used again.
  for (const start of [y, y - way]) {
    node.y = start;
    range.fire(skill, { ...lasting, DmgInterval: 100, RepelPower: 10 });
    range.battle.run(0.9);
    expect(Math.round(start - node.y)).toBe(way);
    range.battle.run(0.5);
  }
});

test('a whirl draws monsters in as long as it touches them', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1);
  const { node } = range.monsters[0] as Slime;
  const { y } = node;
  range.fire(SHOT, { ...lasting, PullPower: 10 });
  node.x += 30;
  let { x } = node;
  range.battle.run(0.4);
  expect([node.x < x, node.y < y]).toEqual([true, true]);
  node.x += 500;
  ({ x } = node);
  range.battle.run(0.4);
  expect(node.x).toBe(x);
});

test('a beam that pierces no monster hurts the next one when the first has left it', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(2);
  const [first, second] = range.monsters.map(({ node }) => node) as [GameNode, GameNode];
  if (range.battle.game.HeroObj) range.battle.game.HeroObj.node.x = first.x;
  second.x += 500;
  range.fire(E_Skill.FrostBeam, { PenNum: 0 });
  range.battle.run(0.1);
  first.x += 500;
  range.battle.run(0.1);
  expect(range.lost).toEqual([100, 0]);
  second.x -= 500;
  range.battle.run(0.1);
  expect(range.lost).toEqual([100, 100]);
});

test('a monster that dodges a shot is not hurt, and a letter tells it', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1, { Skill: [2402] });
  // All chances come true.
  setSources({ random: () => 0 });
  range.fire(SHOT);
  const texts = (): string[] => range.battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).map(({ label }) => label.text);
  expect(range.battle.run(1, () => texts().length > 0)).toBe(true);
  expect([texts(), range.lost]).toEqual([[E_HurtLabelType.S], [0]]);
});

test('a beam hurts the next monster when its first one has fallen', async () => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(2);
  range.fire(E_Skill.ShadowLaser, { Duration: 9000 });
  const hurt = (): number[] => range.monsters.flatMap(({ Hp }, i) => (Hp < HP ? i : []));
  expect(range.battle.run(1, () => hurt().length > 0)).toBe(true);
  const [first = 0] = hurt();
  range.monsters[first]?.life.monDie();
  expect(range.battle.run(2, () => (range.monsters[1 - first]?.Hp ?? HP) < HP)).toBe(true);
});

test.each([
  ['a soft body', 101, 'a_game_hit1'],
  ['armour', 103, 'a_game_hit3'],
])('a shot is heard when it leaves, and heard and seen when it hits %s', async (_, Avatar, sound) => {
  const range = new Range(await headlessBattle({ rows: { SkillEntry: [] } }));
  range.place(1, { Avatar });
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const seen = new Set<number | undefined>();
  range.fire(SHOT);
  range.battle.run(1, () => {
    for (const { effCfg } of range.battle.game.battlefield.getComponentsInChildren(Effect)) seen.add(effCfg?.Id);
    return false;
  });
  expect(heard.mock.calls.map(([key]) => key)).toEqual(['a_skill_impact_shoot', sound]);
  expect([...seen]).toEqual([range.battle.manager.rows.getHitEffect(range.record(SHOT).HeroBulletId)]);
  heard.mockRestore();
});
