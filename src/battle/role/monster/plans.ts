import { E_MonsterType } from '../../../../content/enums';
import type { SkillKind } from '../../../../content/monsterSkills';
import { MILLIS } from '../../../../content/units';
import type { MonsterSkillRecord } from '../../contracts';
import { SkillType } from '../../data/enums';
import { getRandCountByArr } from '../../manager/chance';
import { treat } from './healBottle';
import { playTeleportEffect } from './moves/Teleport';
import type { Slime } from './Slime';

const BAND = 600;
/** A monster that is less than this above the hero does not shoot at an angle. */
const BELOW = 100;

/** Numbers of a cast: shots in a wave, waves, seconds between waves. */
export interface Plan {
  shots: number;
  waves: number;
  interval: number;
  /** Horizontal offset of each shot in a wave. */
  offsets?: readonly number[];
  /** Horizontal offset of each wave. */
  perWave?: readonly number[];
}

type Planner<K extends SkillKind = SkillKind> = (monster: Slime, record: MonsterSkillRecord<K>) => Plan | null;

const once: Plan = { shots: 1, waves: 1, interval: 0.5 };
const isMinor = ({ MonsterType }: Slime): boolean => MonsterType === E_MonsterType.Minor;

/** Centres of `count` random columns out of `columns` equal ones. */
export function getSpaceArrFloor(columns: number, count: number): number[] {
  const width = BAND / columns;
  return getRandCountByArr(
    Array.from({ length: columns }, (_, i) => width * (i - (columns - 1) / 2)),
    count,
  );
}

const perWave = (columns: number): number[] => Array.from({ length: columns }, () => getSpaceArrFloor(columns, 1)[0] ?? 0);

/** Uses the same columns in every wave. */
const inColumns: Planner<'Fire' | 'Floor' | 'Kick'> = (_, { columns, shots, interval, waves }) => ({
  shots,
  waves,
  interval: interval / MILLIS,
  offsets: getSpaceArrFloor(columns, shots),
});

const heal: Planner<'Treatment' | 'Treatment2'> = (monster, record) => {
  treat(monster, record);
  return null;
};

/**
 * How often and where a monster shoots, by the type of its skill. Skills of other types shoot once. Null: there is nothing to
 * shoot, because the skill has been carried out already or cannot be carried out now.
 */
const planners: { readonly [K in SkillKind]?: Planner<K> } = {
  Treatment: heal,
  TP: ({ manager }, { count }) => {
    for (let i = 0; i < count; i++) {
      const other = manager.monsters.getTPMonster();
      const to = other && manager.monsters.getTPFinalPos(other.node);
      if (to) playTeleportEffect(other, to);
    }
    return null;
  },
  Teleport: (monster) => {
    const to = monster.manager.monsters.getTPFinalPos(monster.node);
    if (to) playTeleportEffect(monster, to);
    return null;
  },
  Treatment2: heal,
  Fire: inColumns,
  Floor: inColumns,
  Kick: inColumns,
  Ele: (monster, { shots, waves, interval }) => ({
    shots: isMinor(monster) ? 1 : shots,
    waves,
    interval: interval / MILLIS,
  }),
  Ice: (monster, { columns, shots }) => ({
    ...once,
    shots,
    ...(!isMinor(monster) && { offsets: getSpaceArrFloor(columns, shots) }),
  }),
  AngleShoot: ({ manager, node }, { shots }) => (manager.HeroNodeMapPos.y > node.y - BELOW ? null : { ...once, shots }),
  VenomFall: (monster, { waves, interval }) =>
    isMinor(monster) ? once : { shots: 1, waves, interval: interval / MILLIS, perWave: perWave(waves) },
  CobWeb: (_, { waves, interval }) => ({ shots: 1, waves, interval: interval / MILLIS, perWave: perWave(waves) }),
  ThrowStone: (_, { shots, waves, interval }) => ({ shots, waves, interval: interval / MILLIS }),
  Fission: () => ({ ...once, interval: 0.01 }),
  Fission2: () => ({ ...once, interval: 0.01 }),
  Summon: ({ defence }) => {
    defence.forgetSummoned();
    return once;
  },
};

export const planOf: Planner = (monster, record) => {
  const planner = planners[SkillType[record.type] as SkillKind] as Planner | undefined;
  return planner ? planner(monster, record) : once;
};
