import { E_MonsterType } from '../../content/enums';
import { FASTEST_SPEED, SWEEPS } from '../../content/limits';
import { MILLIS, WHOLE } from '../../content/units';
import { E_OpenId } from '../../content/vocabulary';
import {
  type Context,
  count,
  counter,
  countKills,
  endFight,
  fightId,
  find,
  grant,
  int,
  itemList,
  limit,
  minorsOn,
  mostDamage,
  type Player,
  passable,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  rowsWith,
  startFight,
  Task,
} from '../core';
import { meet } from './island';

/** A challenge of floors that are won one after another. */
interface Challenge {
  /** Key of the best floor in `Player.best`, and mode of the fight. */
  key: 'talent' | 'pet';
  floors: 'Dungeon1Stage' | 'Dungeon2Stage';
  openId: E_OpenId;
  task: number;
  paid: number;
  swept: number;
  /** Small monsters of a floor. */
  minors: (floor: number) => number;
  /** Whether the floor can have been won in this time. */
  isPossible: (floor: number, seconds: number, p: Player) => boolean;
}

const talent: Challenge = {
  key: 'talent',
  floors: 'Dungeon1Stage',
  openId: E_OpenId.TalentChallenge,
  task: Task.Dungeon1Battle,
  paid: Reason.TalentBattleReward,
  swept: Reason.TalentSweep,
  minors: (floor) => minorsOn(linesOf(floor)),
  isPossible: (floor, seconds, p) => passable(linesOf(floor), seconds, [p]) === 1,
};
const pet: Challenge = {
  key: 'pet',
  floors: 'Dungeon2Stage',
  openId: E_OpenId.PetChallenge,
  task: Task.Dungeon2Battle,
  paid: Reason.WaveBattleReward,
  swept: Reason.WaveSweep,
  minors: (floor) =>
    wavesOf(floor)
      .flatMap(spawnsOf)
      .reduce((sum, { Nums, Count, WaveGroup }) => sum + Nums * (find('WaveGroup', WaveGroup)?.GroupList.length ?? Count), 0),
  isPossible: (floor, seconds, p) => isPassable(wavesOf(floor), seconds, p),
};

export const reds = {
  [Red.TalentBattle]: (p: Player) => canSweep(p, talent),
  [Red.PetBattle]: (p: Player) => canSweep(p, pet),
};

export const routes = {
  'talent.fight.page': (p) => page(p, talent),

  'talent.fight.start'(p, _body, x) {
    const id = start(p, talent, x);
    const floor = row('Dungeon1Stage', id);
    return {
      StageId: id,
      MonsterGroupPool: floor.MonsterGroupPool,
      FightLevelExp: [],
      MapSkillIds: [],
      Map: floor.Map,
      Reward1: itemList(floor.Reward1),
      Reward2: itemList(floor.Reward2),
      AreaInfoList: linesOf(id).map(({ Id: _, Stage: __, Area, PropNum, MinorConfig, ...area }) => ({
        ...area,
        AreaId: Area,
        PropNum: PropNum.map((row) => ({ row })),
        MinorConfig: MinorConfig.map((row) => ({ row })),
      })),
      UseCoreList: p.team,
    };
  },

  'talent.fight.end'(p, body, x) {
    const answer = end(p, talent, body, x);
    const lines = linesOf(p.fight?.id ?? 0);
    // All kinds of small monsters stand on the first lines, but the boss on the last one.
    const bosses = answer.FightStat === 1 ? lines.flatMap(({ BossConfig }) => BossConfig.slice(0, 1)) : [];
    meet(p, [...lines.flatMap(({ MinorConfig }) => MinorConfig.map(([id = 0]) => id)), ...bosses].map(lookOf));
    return answer;
  },

  'talent.fight.sweep': (p) => sweep(p, talent),

  'wave.page': (p) => page(p, pet),

  'wave.start'(p, _body, x) {
    const id = start(p, pet, x);
    return { WaveList: wavesOf(id).map(({ Id: _, Stage: __, ...wave }) => wave), StageId: id, UseCoreList: p.team };
  },

  'wave.end'(p, body, x) {
    const answer = end(p, pet, body, x);
    const StageId = p.fight?.id ?? 0;
    const seen = wavesOf(StageId)
      .flatMap(spawnsOf)
      .map(({ MonsterId }) => lookOf(MonsterId))
      .filter((look) => body.Codex.includes(look));
    meet(p, seen);
    return { ...answer, StageId };
  },

  'wave.fight.sweep': (p) => sweep(p, pet),
} satisfies Rules;

const canSweep = (p: Player, { key }: Challenge): boolean => (p.best[key] ?? 0) > 0 && counter(p, `${key}:sweep`, 'day') < SWEEPS;

/** Sweeps are possible only after the first win. */
const page = (p: Player, { key }: Challenge) => ({
  MaxStage: p.best[key] ?? 0,
  MaxSweepTime: p.best[key] ? SWEEPS : 0,
  SweepTime: counter(p, `${key}:sweep`, 'day'),
});

/** Starts the next floor and returns its row id. */
function start(p: Player, { key, floors, openId }: Challenge, x: Context): number {
  const cleared = p.best[key] ?? 0;
  const last = rows(floors).length;
  if (!(p.unlocked.includes(openId) && cleared < last) && !x.testMode) throw new Refusal('IS_UNLOCK');
  // After the last floor testers can fight on it again.
  const id = Math.min(cleared + 1, last);
  startFight(p, key, id);
  return id;
}

function end(
  p: Player,
  { key, floors, task, paid, minors, isPossible }: Challenge,
  { FightStat, MonsterKill }: { FightStat: number; MonsterKill: number },
  x: Context,
) {
  const won = int(FightStat, 1, 2) === 1;
  const floor = row(floors, fightId(p, key));
  return endFight(p, key, floor.Id, (seconds) => {
    if (won && !x.testMode && !isPossible(floor.Id, seconds, p)) throw new Refusal('战斗结果异常');
    count(p, task);
    countKills(p, MonsterKill, minors(floor.Id));
    const isFirst = won && floor.Stage > (p.best[key] ?? 0);
    if (isFirst) p.best[key] = floor.Stage;
    const reward = isFirst ? floor.Reward1 : won ? floor.Reward2 : [];
    grant(p, reward, paid);
    return { FightStat, Reward: itemList(reward), IsFirst: isFirst ? 1 : 0 };
  });
}

/** Gives the reward of the highest floor without a fight. */
function sweep(p: Player, { key, floors, task, swept }: Challenge): undefined {
  const floor = row(floors, p.best[key] ?? 0);
  limit(p, `${key}:sweep`, 'day', SWEEPS, 1, 'TIMES_NOT_ENOUGH');
  count(p, task);
  grant(p, floor.Reward2, swept);
}

const linesOf = (floor: number): readonly Row<'Dungeon1Area'>[] => rowsWith('Dungeon1Area', 'Stage', floor);
const wavesOf = (floor: number): readonly Row<'Wave'>[] => rowsWith('Wave', 'Stage', floor);
const spawnsOf = ({ WaveMonster }: Row<'Wave'>): Row<'WaveMonster'>[] => WaveMonster.map((id) => row('WaveMonster', id));

/** Whether all monsters of the waves can have appeared in this time, and their bosses can have fallen. */
function isPassable(waves: readonly Row<'Wave'>[], seconds: number, p: Player): boolean {
  let time = 0;
  let life = 0;
  for (const wave of waves) {
    const spawns = spawnsOf(wave);
    time += Math.max(...spawns.map(({ Nums, WaitTime, InverTime, WaveTime }) => (Nums ? WaitTime + InverTime * Nums : WaveTime)));
    for (const { MonsterId, Nums, Count } of spawns) {
      const { Avatar, Hp } = row('Monster', MonsterId);
      if (find('Pokedex', Avatar)?.Type === E_MonsterType.Boss) life += (Nums * Count * Hp * wave.HPCF) / WHOLE;
    }
  }
  return time <= MILLIS * FASTEST_SPEED * seconds && life <= mostDamage(seconds, p);
}

/** Look (`Avatar`) of a `Monster` row. */
const lookOf = (id: number): number => find('Monster', id)?.Avatar ?? 0;
