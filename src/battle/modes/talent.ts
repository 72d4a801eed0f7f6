import { Cfg, fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameConfig } from '../data/GameConfig';
import { challenge } from './challenge';
import type { Mode } from './Mode';
import { deliver } from './results';

/** A floor of the talent challenge: a way full of monsters, without a boss. */
export const talent: Mode = {
  ...challenge,
  start: (begun, lost) => fm.GameCtrl.requests.CS_Talent_FightStart(fm.StageCtrl.maxStageTalent || 1, begun, lost),
  place: () => ({
    title: Cfg.get('Dungeon1Stage', fm.GameCtrl.talentStageId)?.Name,
    ground: fm.GameCtrl.level.TalentData?.Map ?? [],
  }),
  mapId: () => fm.GameCtrl.talentStageId,
  choices: () => GameConfig.instance.BossChooseCount,

  hasOpenGate: true,
  hasLevels: false,
  hasExperience: false,
  hasTimeLines: false,
  preview: () => fm.GameCtrl.monsters.talenMonsterAvatarIds,

  report({ gameMgr }, isWin) {
    const result = { FightStat: isWin ? 1 : 2, MonsterKill: gameMgr.monsters.KillMonsCount };
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Talent_FightEnd(result, () => show('UI_TalentResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0 };
  },
};
