import { MILLIS, WHOLE } from '../../../content/units';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CSLevelResult } from '../../auto/messages';
import { trouble } from '../../boot/trouble';
import { fm, show } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameStart } from '../../modules/shared/GameStart';
import { setting } from '../../modules/shared/settings';
import { type Status, StatusCode } from '../../network';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

const LAST_STAGE = 100;

/** What the platform hears of it besides. */
export interface Told {
  mapId: number;
  meters?: number;
}

/** Tells the server how a battle ended and opens its result; nothing when there is neither. */
type Report = (game: Game, isWin: boolean) => Told | undefined;

/** By kind of battle. */
export const reports: Partial<Record<T_GameMode, Report>> = {
  [T_GameMode.Normal](game, isWin) {
    const stage = game.getStageCfg();
    const last = setting(E_GlobalConfigKey.MaxLevel) || LAST_STAGE;
    if (stage && stage.Stage > last) return undefined;
    if (stage) {
      const result = { StageId: stage.Id, ChapterType: 1, ...outcomeOf(game, isWin) };
      deliver((lost) => fm.GameCtrl.requests.CS_BattleLevelResult(result, () => {}, lost));
    }
    show('UI_LevelResultDlg', { isWin });
    if (isWin) game.guide.continueGuide();
    return { mapId: stage?.Id ?? 0, meters: game.progress.meters };
  },

  [T_GameMode.Talent](_game, isWin) {
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Talent_FightEnd(isWin ? 1 : 2, () => show('UI_TalentResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0 };
  },

  [T_GameMode.Team](game, isWin) {
    const { Progress = 0, MaxProgress, ...outcome } = outcomeOf(game, isWin);
    const result = { ...outcome, ChapterType: 1, Progress: 100, MaxProgress: isWin ? MaxProgress : Progress };
    deliver((lost) => {
      fm.TeamCtrl.CS_TeamBattle_TeamBattleEnd(result, () => show('UI_LevelResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0 };
  },

  [T_GameMode.Snake]({ snake }, isWin) {
    const result = snake.snakeOver(isWin, snake.snakeKillMe);
    deliver((lost) => fm.bossCtrl.CS_DragonFight_DragonFightEnd(result, lost), GameStart.FightEnd);
    return { mapId: fm.bossCtrl.DragonInfo?.NextStage ?? 0 };
  },

  [T_GameMode.Pet](game, isWin) {
    // They all come to the line where he stands.
    const result = { FightStat: isWin ? 1 : 2, Codex: game.codex.getNewMonsterData(0) };
    deliver((lost) => fm.GameCtrl.requests.CS_Wave_End(result, () => show('UI_TowerResultDlg', { isWin }), lost), GameStart.FightEnd);
    return { mapId: fm.GameCtrl.petStageId };
  },

  /** There is nothing to win but metres. */
  [T_GameMode.Endless]({ progress }) {
    const score = progress.endlessDis;
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Battle_EndlessResult(Math.max(1, score), () => show('UI_EndlessResultDlg', { score }), lost);
    }, GameStart.FightEnd);
    return { mapId: 0, meters: score };
  },

  [T_GameMode.Boss]({ GameTime: time, codex }, isWin) {
    const result = isWin ? 1 : 2;
    const met = codex.getNewMonsterData(1);
    deliver((lost) => {
      const done = (): void => show('UI_BossTrialResultDlg', { time, result });
      fm.bossCtrl.CS_BossTrial_BattleEnd(Math.floor(MILLIS * time), result, met, done, lost);
    }, GameStart.FightEnd);
    return { mapId: fm.bossCtrl.bossId };
  },

  [T_GameMode.Pvp](_game, isWin) {
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Pvp_PvpBattleEnd(isWin ? 1 : 2, () => show('UI_PvpResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: fm.GameCtrl.opponent?.enemyUserId ?? 0 };
  },

  /** It is always won: the damage counts. */
  [T_GameMode.Crusade]({ outcome }) {
    const round = GameData.I.CrusadeData?.CampBossId ?? 1;
    const harm = Math.max(1, outcome.getAllHarm());
    deliver((lost) => {
      fm.campCtrl.CS_Guild_BossEnd(Math.floor(harm), () => show('UI_CrusadeResultDlg', { isWin: true, round, harm }), lost);
    }, GameStart.FightEnd);
    return { mapId: round };
  },
};

function outcomeOf({ HeroObj, HeroLine, codex, gameMgr, progress }: Game, isWin: boolean): Partial<CSLevelResult> {
  const MonsterKill = gameMgr.monsters.KillMonsCount;
  if (isWin) {
    const Blood = HeroObj?.life.BloodRate ?? 0;
    return { Result: 1, Progress: 100, MaxProgress: 100, Blood, MonsterKill, Codex: codex.getLevelAllMonsterIds() };
  }
  const Progress = Math.floor(WHOLE * progress.value);
  return { Result: 0, Progress, MaxProgress: WHOLE, Blood: 0, MonsterKill, Codex: codex.getNewMonsterData(HeroLine) };
}

/** Sends the result until it has arrived or the player gives it up. The server counts it once, however often it comes. */
function deliver(send: (lost: (status: Status) => void) => void, givenUp: () => void = () => {}): void {
  send(async ({ Code }) => {
    if (Code !== StatusCode.Failed && (await trouble.ask())) deliver(send, givenUp);
    else givenUp();
  });
}
