import { fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { challenge, groundOf } from './challenge';
import type { Mode } from './Mode';
import { deliver } from './results';

/** A floor of the pet challenge: monsters come in waves, and the hero stays where he is (`scene/Waves.ts`). */
export const waves: Mode = {
  ...challenge,
  start: (begun, lost) => fm.GameCtrl.requests.CS_Wave_Start(fm.StageCtrl.maxStagePet || 1, begun, lost),
  place: () => ({ ground: groundOf('4') }),
  mapId: () => fm.GameCtrl.petStageId,
  choices: () => GameConfig.instance.BossChooseCount,
  begin(game) {
    // The hero does not move, so experience flies to him.
    GameConfig.instance.OpenExpMode = false;
    game.waves.initWavePetChallengeData();
  },

  isStill: true,
  hasLines: false,
  levelNeeds: () => [GameData.I.PetChallengeLevelExp],
  bosses: undefined,
  hasTimeLines: false,
  strength: (game) => game.waves,
  preview: () => fm.GameCtrl.monsters.petMonsterAvatarIds,

  report({ codex, gameMgr }, isWin) {
    // All monsters of waves belong to line 0.
    const result = { FightStat: isWin ? 1 : 2, MonsterKill: gameMgr.monsters.KillMonsCount, Codex: codex.getNewMonsterData(0) };
    deliver((lost) => fm.GameCtrl.requests.CS_Wave_End(result, () => show('UI_TowerResultDlg', { isWin }), lost), GameStart.FightEnd);
    return { mapId: isWin ? 0 : fm.GameCtrl.petStageId };
  },
};
