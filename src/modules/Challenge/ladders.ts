import { E_HelpGuideType } from '../../../content/enums';
import type { SCTalentPage } from '../../auto/messages';
import { fm } from '../../framework';
import { E_RankType } from '../Rank/E_Rank';
import { E_GameCtrl, T_GameMode } from '../shared/E_Game';
import { GameStart } from '../shared/GameStart';
import { E_ReturnUIType } from '../shared/UICtrl';

/** The differences between the talent and the pet challenge. */
export interface Ladder {
  readonly floors: 'Dungeon1Stage' | 'Dungeon2Stage';
  readonly changed: E_GameCtrl.FreshTalentPage | E_GameCtrl.FreshPetPage;
  readonly helpId: E_HelpGuideType;
  readonly rankType: E_RankType;
  page(): SCTalentPage | undefined;
  sweep(): void;
  fight(): void;
}

function fight(returnUI: E_ReturnUIType, mode: T_GameMode): void {
  fm.uiCtrl.returnUI = returnUI;
  GameStart.FightStart(mode);
}

export const talentLadder: Ladder = {
  floors: 'Dungeon1Stage',
  changed: E_GameCtrl.FreshTalentPage,
  helpId: E_HelpGuideType.TalentDungeon,
  rankType: E_RankType.TalentChallenge,
  page: () => fm.GameCtrl.talentPageData,
  sweep: () => fm.GameCtrl.requests.CS_Talent_FightSweep(),
  fight: () => fight(E_ReturnUIType.Talent, T_GameMode.Talent),
};

export const petLadder: Ladder = {
  floors: 'Dungeon2Stage',
  changed: E_GameCtrl.FreshPetPage,
  helpId: E_HelpGuideType.PetDungeon,
  rankType: E_RankType.PetChallenge,
  page: () => fm.GameCtrl.PetPageData,
  sweep: () => fm.GameCtrl.requests.CS_Wave_FightSweep(),
  fight: () => fight(E_ReturnUIType.Pet, T_GameMode.Pet),
};

/** State of a floor for the player, and page of its row's controller. */
export enum Floor {
  Next,
  Last,
  Behind,
  Locked,
}

/** States of a reward cell. */
const cellState = { [Floor.Next]: 3, [Floor.Last]: 0, [Floor.Behind]: 2, [Floor.Locked]: 3 } as const;
export const FIRST_TIME = 3;

export interface FloorData {
  stageId: number;
  type: Floor;
  reward: Reward;
  rewardType: number;
  /** Sweeps left. */
  mopUpCount: number;
}

/** Pairs of item id and amount. */
type Reward = readonly (readonly number[])[];
type FloorRow = { readonly Stage: number; readonly Reward1: Reward; readonly Reward2: Reward };

/** What a floor's row shows, given the player's progress. */
export function floorData({ Stage, Reward1, Reward2 }: FloorRow, { MaxStage, MaxSweepTime, SweepTime }: SCTalentPage): FloorData {
  const next = MaxStage + 1;
  const type = Stage === next ? Floor.Next : Stage > next ? Floor.Locked : Stage === MaxStage ? Floor.Last : Floor.Behind;
  return {
    stageId: Stage,
    type,
    reward: Stage >= next ? Reward1 : Reward2,
    rewardType: cellState[type],
    mopUpCount: MaxSweepTime - SweepTime,
  };
}
