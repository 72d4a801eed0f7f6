import { Cfg, fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { challenge } from './challenge';
import type { Mode } from './Mode';
import { deliver, wayResult } from './results';

/** A team battle: a teammate fights beside the hero (`role/Teammales.ts`). */
export const team: Mode = {
  ...challenge,
  start: (begun, lost) => fm.TeamCtrl.CS_TeamBattle_TeamBattleStart(begun, lost),
  place() {
    const row = Cfg.get('TeamStage', fm.TeamCtrl.curStageId);
    return { title: row?.Name, ground: row?.Map ?? [], light: row?.Light };
  },
  mapId: () => 1,
  heroStats: () => fm.TeamCtrl.playerAttr,

  isForTwo: true,
  hasStageRow: true,
  hasTimeLines: false,

  report(game, isWin) {
    // In team battles, `MaxProgress` tells how far the hero has come.
    const { Progress = 0, MaxProgress, ...outcome } = wayResult(game, isWin);
    const result = { ...outcome, ChapterType: 1, Progress: 100, MaxProgress: isWin ? MaxProgress : Progress };
    deliver((lost) => {
      fm.TeamCtrl.CS_TeamBattle_TeamBattleEnd(result, () => show('UI_LevelResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0 };
  },
};
