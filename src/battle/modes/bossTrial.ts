import { MILLIS, WHOLE } from '../../../content/units';
import { Cfg, fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameData } from '../data/GameData';
import { clearWay, loneFoe } from './loneFoe';
import type { Mode } from './Mode';
import { deliver } from './results';

/**
 * The boss trial: the boss of the week at the end of an empty way, on the stage and difficulty that the player has
 * chosen. At the start the player chooses two cards five times. The ranking goes by difficulty and time.
 */
export const bossTrial: Mode = {
  ...loneFoe,
  start: (begun, lost) => fm.bossCtrl.CS_BossTrial_BattleStart(fm.bossCtrl.curStage, fm.bossCtrl.curDifficult, begun, lost),
  place() {
    const { bossId, curStage, curDifficult } = fm.bossCtrl;
    const [stage, difficulty] = [curStage || 1, curDifficult || 1];
    const BTMonsterCfg = Cfg.allArr('BossTrialMonster').find(({ Avatar, Difficulty }) => Avatar === bossId && Difficulty === difficulty);
    const BTCfg = Cfg.allArr('BossTrialConfig').find(({ Level, Difficulty }) => Level === stage && Difficulty === difficulty);
    const ground = BTMonsterCfg?.Map ?? [];
    GameData.I.BossData = { BTMonsterCfg, BTCfg };
    clearWay(ground);
    fm.GameCtrl.monsters.useLoneBoss(BTMonsterCfg);
    return { title: Cfg.get('Pokedex', bossId, true)?.Name, ground };
  },
  mapId: () => fm.bossCtrl.bossId,

  hasBossBuffs: true,
  strength() {
    const { BTCfg } = GameData.I.BossData;
    return BTCfg && { atkCF: BTCfg.AtkCF / WHOLE, hpCF: BTCfg.HPCF / WHOLE };
  },

  report({ GameTime: time, codex }, isWin) {
    const result = isWin ? 1 : 2;
    const met = codex.getNewMonsterData(1);
    deliver((lost) => {
      const done = (): void => show('UI_BossTrialResultDlg', { time, result });
      fm.bossCtrl.CS_BossTrial_BattleEnd(Math.floor(MILLIS * time), result, met, done, lost);
    }, GameStart.FightEnd);
    return { mapId: fm.bossCtrl.bossId };
  },
};
