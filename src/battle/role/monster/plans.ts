import { E_MonsterType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import type { MonsterSkillRecord } from '../../contracts';
import { SkillType } from '../../data/enums';
import { getRandCountByArr } from '../../manager/chance';
import { treat } from './healBottle';
import { playTeleportEffect } from './moves/Teleport';
import type { Slime } from './Slime';

const BAND = 600;
/** Whoever stands lower cannot be shot at from above. */
const BELOW = 100;

/** How a cast goes: shots in a wave, seconds between waves. */
export interface Plan {
  shots: number;
  waves: number;
  interval: number;
  /** Aside, for each shot of a wave. */
  offsets?: readonly number[];
  /** Aside, for each wave. */
  perWave?: readonly number[];
}

type Planner = (monster: Slime, record: MonsterSkillRecord) => Plan | null;

const once: Plan = { shots: 1, waves: 1, interval: 0.5 };
const isMinor = ({ MonsterType }: Slime): boolean => MonsterType === E_MonsterType.Minor;

/** So many of `columns` equal columns, in any order: where their middles lie. */
export function getSpaceArrFloor(columns: number, count: number): number[] {
  const width = BAND / columns;
  return getRandCountByArr(
    Array.from({ length: columns }, (_, i) => width * (i - (columns - 1) / 2)),
    count,
  );
}

const perWave = (columns: number): number[] => Array.from({ length: columns }, () => getSpaceArrFloor(columns, 1)[0] ?? 0);

/** The same columns in every wave. */
const columns: Planner = (_, { value2, value3, value4, value5 }) => ({
  shots: value3,
  waves: value5[0] ?? 1,
  interval: value4 / MILLIS,
  offsets: getSpaceArrFloor(value2, value3),
});

const heal: Planner = (monster, record) => {
  treat(monster, record);
  return null;
};

/** By `SkillType`; others shoot once. Nothing: it has been done, or cannot be done now. */
const planners: Readonly<Record<number, Planner>> = {
  [SkillType.Treatment]: heal,
  [SkillType.TP]: ({ manager }, { value1 }) => {
    for (let i = 0; i < value1; i++) {
      const other = manager.monsters.getTPMonster();
      const to = other && manager.monsters.getTPFinalPos(other.node);
      if (to) playTeleportEffect(other, to);
    }
    return null;
  },
  [SkillType.Teleport]: (monster) => {
    const to = monster.manager.monsters.getTPFinalPos(monster.node);
    if (to) playTeleportEffect(monster, to);
    return null;
  },
  [SkillType.Treatment2]: heal,
  [SkillType.Fire]: columns,
  [SkillType.Floor]: columns,
  [SkillType.Kick]: columns,
  [SkillType.Ele]: (monster, { value2, value3, value4 }) => ({
    shots: isMinor(monster) ? 1 : value3,
    waves: value2,
    interval: value4 / MILLIS,
  }),
  [SkillType.Ice]: (monster, { value2, value3 }) => ({
    ...once,
    shots: value3,
    ...(!isMinor(monster) && { offsets: getSpaceArrFloor(value2, value3) }),
  }),
  [SkillType.AngleShoot]: ({ manager, node }, { value2 }) =>
    manager.HeroNodeMapPos.y > node.y - BELOW ? null : { ...once, shots: value2 },
  [SkillType.VenomFall]: (monster, { value2, value4 }) =>
    isMinor(monster) ? once : { shots: 1, waves: value2, interval: value4 / MILLIS, perWave: perWave(value2) },
  [SkillType.CobWeb]: (_, { value1, value3 }) => ({ shots: 1, waves: value1, interval: value3 / MILLIS, perWave: perWave(value1) }),
  [SkillType.ThrowStone]: (_, { value2, value3, value4 }) => ({ shots: value3, waves: value2, interval: value4 / MILLIS }),
  [SkillType.Fission]: () => ({ ...once, interval: 0.01 }),
  [SkillType.Fission2]: () => ({ ...once, interval: 0.01 }),
  [SkillType.Summon]: ({ defence }) => {
    defence.forgetSummoned();
    return once;
  },
};

export const planOf: Planner = (monster, record) => (planners[record.type] ?? (() => once))(monster, record);
