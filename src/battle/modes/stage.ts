import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { fm, show } from '../../framework';
import { setting } from '../../modules/shared/settings';
import { GameData } from '../data/GameData';
import type { Mode } from './Mode';
import { deliver, wayResult } from './results';

const LAST_STAGE = 100;

/**
 * A stage of the adventure: lines of monsters, doors and bosses. The hero wins by reaching the gate behind the last boss.
 * It is the model for all other kinds of battle.
 */
export const stage: Mode = {
  start(begun, lost) {
    const StageId = fm.StageCtrl.getStageCfgWithDifficult()?.Id ?? 0;
    fm.GameCtrl.requests.CS_BattleLevelStart({ StageId }, begun, lost);
  },
  place(isFirst) {
    const row = fm.StageCtrl.getStageCfgWithDifficult();
    return { title: isFirst ? '' : row?.Name, ground: row?.Map ?? [], light: row?.Light };
  },
  mapId: () => fm.StageCtrl.getStageCfgWithDifficult()?.Id,

  isStage: true,
  isEndless: false,
  isStill: false,
  hasLines: true,
  hasProgress: true,
  hasOpenGate: false,

  isForTwo: false,
  hasStageRow: true,
  hasExperience: true,
  hasLevels: true,
  levelNeeds: (game) => game.selected?.FightLevelExp ?? [],
  choices: () => 0,
  hasEquipmentChoices: true,

  crowd: 2,
  isDuel: false,
  bosses: () => GameData.I.levelData.BossData,
  hasTimeLines: true,
  hasBossBuffs: false,
  preview: () => fm.GameCtrl.monsters.getLevelMonsterPreview(),

  report(game, isWin) {
    const row = game.getStageCfg();
    const last = setting(E_GlobalConfigKey.MaxLevel) || LAST_STAGE;
    if (row && row.Stage > last) return undefined;
    if (row) {
      const result = { StageId: row.Id, ChapterType: 1, ...wayResult(game, isWin) };
      deliver((lost) => fm.GameCtrl.requests.CS_BattleLevelResult(result, () => {}, lost));
    }
    show('UI_LevelResultDlg', { isWin });
    if (isWin) game.guide.continueGuide();
    return { mapId: row?.Id ?? 0, meters: game.progress.meters };
  },
};
