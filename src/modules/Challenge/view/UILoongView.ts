import { E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_LoongView } from '../../../auto/Challenge/UI_LoongView';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_RankType } from '../../Rank/E_Rank';
import { E_ShopType } from '../../Shop/stalls';
import { E_Info } from '../../System/E_System';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { E_BossCtrl } from '../E_Boss';

declare module '../../../framework' {
  interface Screens {
    UI_LoongView: UILoongView;
  }
}

/** Height of the dragon from its chin up, and of the signs above it. */
const HEIGHT = 500;
const SIGNS = 150;

/** The dragon of the week: the player's progress and the rewards. */
@bindUI(E_JumpType.Loong)
export class UILoongView extends UI_LoongView {
  override trayName = LayerType.full;

  override onCreate(): void {
    this.topResCom.setUIData({ itemIds: [E_ItemId.DragonTicket] });
    this.btn_play.grayed = true;
    this.onEmitter(fm.bossCtrl, E_BossCtrl.DragonInfo, this.refresh);
    // The player can buy tickets here.
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, (id) => {
      if (id === E_ItemId.DragonTicket) fm.bossCtrl.CS_DragonFight_DragonFightInfo();
    });
    fm.bossCtrl.CS_DragonFight_DragonFightInfo();
    this.refresh();
  }

  /** On low screens the dragon is smaller. */
  override fit(): void {
    this.spine.setScale(Math.min(1, (this.spine.y - SIGNS) / HEIGHT));
  }

  refresh(): void {
    const { DragonInfo } = fm.bossCtrl;
    if (!DragonInfo) return;
    const { DragonId, NextStage, Max, Count } = DragonInfo;
    showFigure(this.spine, Cfg.get('LoongHead', DragonId)?.Spine2);
    UI.setVar1(this.lbl_stage, NextStage);
    UI.setVars(this.lbl_num, { v1: Math.max(0, Max - Count), v2: Max });
    this.list_item.setUIData({ items: Cfg.get('LoongStage', NextStage, true)?.Reward ?? [] });
    this.btn_play.grayed = false;
  }

  tap_btn_play(): void {
    if (!fm.bossCtrl.DragonInfo) return;
    fm.uiCtrl.returnUI = E_ReturnUIType.Dragon;
    GameStart.FightStart(T_GameMode.Snake);
  }

  tap_btn_shop(): void {
    show('UI_ShopTempDlg', { type: E_ShopType.Loong });
  }

  tap_btn_rank(): void {
    show('UI_RankTemplateView', { rankType: E_RankType.Dragon });
  }

  tap_btn_help(): void {
    show('UI_InfoDlg', { type: E_Info.LoongRule });
  }

  tap_default_bottom_close(): void {
    fm.uiCtrl.jumpTo(E_JumpType.ChallengeList, () => this.close());
  }
}
