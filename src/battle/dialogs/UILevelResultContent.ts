import { UI_LevelResultContent } from '../../auto/GameDlgs/UI_LevelResultContent';
import { bindUI, fm } from '../../framework';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { isThreeStarred } from '../../modules/Main/chestState';
import { E_StageCtrl } from '../../modules/Main/E_Stage';
import { heroAfter, leaveForStrength } from './resultBase';

/** Victory or defeat in a stage, and rewards. */
@bindUI()
export class UILevelResultContent extends UI_LevelResultContent {
  declare uiData: { isWin: boolean };

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.LevelResult, this.refresh);
    this.onEmitter(fm.StageCtrl, E_StageCtrl.StageInfo, this.#advise);
    this.refresh();
  }

  override dataChanged(): void {
    const { isWin } = this.uiData;
    const { StageCtrl } = fm;
    if (!isWin && StageCtrl.maxStage) StageCtrl.CS_TryStageInfo(1, StageCtrl.maxStage);
    this.light.setUIData({ isWin });
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    this.ctrl_foe.selectedIndex = fm.GameCtrl.GameMgr.game.bosses.BarBossHpActive ? 1 : 0;
    (isWin ? this.ani_win : this.ani_lose).play();
    this.spine.setUIData(heroAfter(isWin));
    this.refresh();
  }

  /** Also called when the rewards arrive after the dialog has opened. */
  refresh(): void {
    const { levelResutlItems } = fm.itemCtrl;
    if (levelResutlItems.length) this.list_item.setUIData({ items: levelResutlItems });
  }

  /** After a defeat: names the first stage whose last chest is still to be won. */
  #advise(): void {
    const { stageMap, maxStage } = fm.StageCtrl;
    for (let stage = 1; stage <= maxStage; stage++) {
      const chapter = stageMap.get(stage);
      if (!chapter || isThreeStarred(chapter)) continue;
      this.lbl_advice.text = `满血通过第${stage}关，还有宝箱可拿！`;
      return;
    }
  }

  tap_btn_jump(): void {
    leaveForStrength();
  }
}
