import { UI_MainStageListView } from '../../../auto/Main/UI_MainStageListView';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_StageCtrl } from '../E_Stage';
import type { UIStageListItem } from './UIStageListItem';

declare module '../../../framework' {
  interface Screens {
    UI_MainStageListView: UIMainStageListView;
  }
}

/** List of all stages, to choose the one for the next battle. */
@bindUI()
export class UIMainStageListView extends UI_MainStageListView {
  override trayName = LayerType.full;
  /** The selected stage, to which the list scrolls first. */
  select = 0;

  override onCreate(): void {
    const { curStage, lastStage } = fm.StageCtrl;
    this.select = curStage;
    this.list_stage.setVirtual();
    // The list begins with stage 0, the starting point, which cannot be chosen.
    this.list_stage.numItems = lastStage + 1;
    this.list_stage.scrollToItem(curStage);
  }

  render_list_stage(stage: number, row: UIStageListItem): void {
    row.setUIData({ stage });
  }

  click_list_stage(row: UIStageListItem): void {
    const { StageCtrl, uiCtrl } = fm;
    const { stage } = row.uiData;
    if (!stage) return;
    if (stage > StageCtrl.maxStage + 1) {
      uiCtrl.showMsgTxt('当前关卡未解锁');
      return;
    }
    StageCtrl.curStage = stage;
    StageCtrl.emit(E_StageCtrl.StageInfo);
    StageCtrl.emit(E_StageCtrl.StagePick, stage);
    this.close();
  }

  tap_btn_ok(): void {
    this.close();
  }
}
