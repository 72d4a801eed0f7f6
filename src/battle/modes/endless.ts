import { fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { challenge, groundOf } from './challenge';
import type { Mode } from './Mode';
import { deliver } from './results';

/** The endless run: a way without end and without levels. It ends when the hero dies, and the metres count. */
export const endless: Mode = {
  ...challenge,
  start: (begun, lost) => fm.GameCtrl.requests.CS_Battle_EndlessStart(begun, lost),
  place: () => ({ ground: groundOf('endless') }),
  begin: ({ counters }) => counters.addAccuHarmEndless(),

  isEndless: true,
  hasProgress: false,
  hasEquipmentChoices: true,
  hasLevels: false,
  hasExperience: false,
  bosses: undefined,

  report({ progress, gameMgr }) {
    const score = progress.endlessDis;
    const result = { Score: Math.max(1, score), MonsterKill: gameMgr.monsters.KillMonsCount };
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Battle_EndlessResult(result, () => show('UI_EndlessResultDlg', { score }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0, meters: score };
  },
};
