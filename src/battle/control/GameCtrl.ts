import type { ItemBase, PvpRankDatas, SCPvpBattleStart, SCTalentEnd, SCTalentPage, SCWaveEnd, UserCoreInfo } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, fm, Simulator, server } from '../../framework';
import { E_GameCtrl, type T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { resetBattle } from '../data/resetBattle';
import type { GameManager } from '../manager/GameManager';
import { UIManager } from '../manager/UIManager';
import { modes } from '../modes';
import type { Mode } from '../modes/Mode';
import { BattleRequests } from './BattleRequests';
import { EndlessLevel } from './EndlessLevel';
import { EventDraw } from './EventDraw';
import { FormationDraw } from './FormationDraw';
import { MonsterBook } from './MonsterBook';
import { Scenery } from './Scenery';
import { StageLevel } from './StageLevel';
import { StageResult } from './StageResult';

declare module '../../framework' {
  interface Facade {
    GameCtrl: GameCtrl;
  }
}

const levelsOf = (list: readonly UserCoreInfo[]): Map<number, number> => new Map(list.map(({ CoreBaseId, Level }) => [CoreBaseId, Level]));

/** The interface of battles for the rest of the game. */
@bindCtrl()
export class GameCtrl extends BaseCtrl {
  static override CLS_NAME = 'GameCtrl';

  readonly config = GameConfig.instance;
  readonly data = GameData.I;
  readonly requests = new BattleRequests(this);
  readonly stageResult = new StageResult(this);
  readonly level = new StageLevel(this);
  readonly scenery = new Scenery(this);
  readonly monsters = new MonsterBook(this);
  readonly formations = new FormationDraw(this);
  readonly events = new EventDraw(this);
  readonly endless = new EndlessLevel(this);

  /** Manager of the running or last battle. */
  GameMgr!: GameManager;
  /** True when the curtain before the battle is open. This may happen before the scene exists. */
  isCurtainUp = false;
  /** Last pages of the talent and the pet challenge. */
  talentPageData: SCTalentPage | undefined;
  PetPageData: SCTalentPage | undefined;
  /** Floor and result of the running or last talent battle. */
  talentStageId = 0;
  talentResult: SCTalentEnd | undefined;
  /** Floor and result of the running or last pet challenge. */
  petStageId = 0;
  petResult: SCWaveEnd | undefined;
  /** Last endless run: best score in metres, share of players beaten in 1/10000, and reward. */
  bestScore = 9999;
  record = 99;
  endlessReward: ItemBase[] | undefined;
  /** Arena: the opponent, and the server's response at the start of the fight. */
  opponent: PvpRankDatas | undefined;
  duel: SCPvpBattleStart | undefined;
  /** Rank and score after the last arena fight. */
  pvpRank = 999;
  pvpScore = 0;
  /** Arena score before the running or last battle. The page with the present score is renewed after a lost connection. */
  scoreBefore: number | undefined;
  /** Levels of the hero's cores, by core. */
  coreList = new Map<number, number>();
  /** Levels of the teammate's cores, by core. */
  teammalesCoreList = new Map<number, number>();

  /** Kind of the running or next battle. */
  get GAME_MODE(): T_GameMode {
    return GameData.I.GAME_MODE;
  }

  set GAME_MODE(mode: T_GameMode) {
    GameData.I.GAME_MODE = mode;
  }

  /** Number of levels from doors. */
  get eventAddCnt(): number {
    return GameData.I.eventAddCnt;
  }

  set eventAddCnt(count: number) {
    GameData.I.eventAddCnt = count;
  }

  /** What is special about this kind of battle. */
  get mode(): Mode {
    return modes[this.GAME_MODE];
  }

  /** Resets the state of the last battle. Must be called before the next battle is requested. */
  prepare(mode: T_GameMode): void {
    this.isCurtainUp = false;
    this.scoreBefore = fm.RankCtrl.pvpSelfRank?.Score;
    resetBattle();
    this.level.initMapData();
    this.GAME_MODE = mode;
  }

  @server(E_GameCtrl.TransitionEnd)
  raiseCurtain(): void {
    this.isCurtainUp = true;
  }

  setCoreList(list: readonly UserCoreInfo[]): void {
    this.coreList = levelsOf(list);
  }

  /** 0 for a core that the player does not have. */
  getCoreLevel(id: number): number {
    return this.coreList.get(id) ?? 0;
  }

  setTeammalesCoreList(list: readonly UserCoreInfo[]): void {
    this.teammalesCoreList = levelsOf(list);
  }

  getTeammalesCoreLevel(id: number): number {
    return this.teammalesCoreList.get(id) ?? 0;
  }

  /** The hero's cores, as the platform's statistics need them. */
  getPetInfoList(): { id: number; name: string; level: number }[] {
    return [...this.coreList].map(([id, level]) => ({ id, name: Cfg.get('CoreBase', id)?.Name ?? '', level }));
  }

  /** Drops the data of the battle after it is left. */
  clearLevelData(): void {
    this.coreList.clear();
    this.teammalesCoreList.clear();
    this.duel = undefined;
    this.level.clear();
    this.endless.clear();
    fm.TeamCtrl.clearData();
    GameData.I.clearLevel();
    Simulator.instance.clear();
    UIManager.cleanUI();
  }
}
