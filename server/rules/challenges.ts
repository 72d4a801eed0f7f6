import { E_OpenId } from '../../content/vocabulary';
import {
  count,
  counter,
  endFight,
  grant,
  int,
  itemList,
  limit,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  startFight,
  Task,
} from '../core';

const sweeps = 2;
/** Even the fastest hero takes so many seconds for a line. */
const fastestLine = 0.5;

export const routes = {
  'talent.fight.page': (p) => ({
    MaxStage: p.best.talent ?? 0,
    MaxSweepTime: sweeps,
    SweepTime: counter(p, 'talent:sweep', 'day'),
  }),

  'talent.fight.start'(p, _body, x) {
    if (!p.unlocked.includes(E_OpenId.TalentChallenge) && !x.testMode) throw new Refusal('IS_UNLOCK');
    const floor = nextFloor(p);
    startFight(p, 'talent', floor.Id);
    return {
      StageId: floor.Id,
      MonsterGroupPool: floor.MonsterGroupPool,
      FightLevelExp: [],
      MapSkillIds: [],
      Map: floor.Map,
      Reward1: itemList(floor.Reward1),
      Reward2: itemList(floor.Reward2),
      AreaInfoList: linesOf(floor).map(({ Id: _, Stage: __, Area, PropNum, MinorConfig, ...area }) => ({
        ...area,
        AreaId: Area,
        PropNum: PropNum.map((row) => ({ row })),
        MinorConfig: MinorConfig.map((row) => ({ row })),
      })),
      UseCoreList: p.team,
    };
  },

  'talent.fight.end'(p, { FightStat }, x) {
    const won = int(FightStat, 1, 2) === 1;
    const floor = row('Dungeon1Stage', p.fight?.mode === 'talent' ? p.fight.id : 0);
    return endFight(p, 'talent', floor.Id, (seconds) => {
      if (won && !x.testMode && seconds < linesOf(floor).length * fastestLine) throw new Refusal('战斗结果异常');
      count(p, Task.Dungeon1Battle);
      const isFirst = won && floor.Stage > (p.best.talent ?? 0);
      if (isFirst) p.best.talent = floor.Stage;
      const reward = isFirst ? floor.Reward1 : won ? floor.Reward2 : [];
      grant(p, reward, Reason.TalentBattleReward);
      return { FightStat, Reward: itemList(reward), IsFirst: isFirst ? 1 : 0 };
    });
  },

  'talent.fight.sweep'(p) {
    const floor = rows('Dungeon1Stage').find(({ Stage }) => Stage === p.best.talent);
    if (!floor) throw new Refusal('DATA_NOT_FOUND');
    limit(p, 'talent:sweep', 'day', sweeps, 1, 'TIMES_NOT_ENOUGH');
    count(p, Task.Dungeon1Battle);
    grant(p, floor.Reward2, Reason.TalentSweep);
  },
} satisfies Rules;

/** After the last floor the last one again. */
function nextFloor(p: Player): Row<'Dungeon1Stage'> {
  const floors = rows('Dungeon1Stage');
  return floors.find(({ Stage }) => Stage === (p.best.talent ?? 0) + 1) ?? (floors.at(-1) as Row<'Dungeon1Stage'>);
}

const linesOf = ({ Id }: Row<'Dungeon1Stage'>): Row<'Dungeon1Area'>[] => rows('Dungeon1Area').filter(({ Stage }) => Stage === Id);
