import type { PvpRankDatas } from '../../../auto/messages';
import { UI_MatchItem } from '../../../auto/Rank/UI_MatchItem';
import { bindUI, fm, UI } from '../../../framework';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { E_RankType } from '../E_Rank';
import { scoreText } from '../rankTypes';
import { showFighter } from '../showFighter';

/** An opponent that the player can challenge. */
@bindUI()
export class UIMatchItem extends UI_MatchItem {
  declare uiData: { data: PvpRankDatas; index: number };

  override dataChanged(): void {
    const { data, index } = this.uiData;
    this.ctrl_colour.selectedIndex = index % this.ctrl_colour.pageCount;
    showFighter(this, data);
    UI.setVar1(this.lbl_name, data.Name);
    UI.setVar1(this.lbl_score, scoreText(E_RankType.Pvp, data.Score));
  }

  tap_btn_match(): void {
    fm.uiCtrl.returnUI = E_ReturnUIType.Pvp;
    fm.GameCtrl.opponent = this.uiData.data;
    GameStart.FightStart(T_GameMode.Pvp);
  }
}
