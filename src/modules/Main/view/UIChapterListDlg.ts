import { UI_ChapterListDlg } from '../../../auto/Main/UI_ChapterListDlg';
import type { UI_ChapterListItem } from '../../../auto/Main/UI_ChapterListItem';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { fillRows, playEntrance } from '../../Common/enterRows';
import { E_StageCtrl } from '../E_Stage';

declare module '../../../framework' {
  interface Screens {
    UI_ChapterListDlg: UIChapterListDlg;
  }
}

/** Number of stages loaded before and after the first one, and at each pull past an end of the list. */
const MORE = 10;

/** List of all stages with their chests. Begins around one stage and grows when it is pulled past its ends. */
@bindUI()
export class UIChapterListDlg extends UI_ChapterListDlg {
  declare uiData: { stage: number };
  override trayName = LayerType.dlg;
  /** The first and the last stage of the list. */
  min = 0;
  max = 0;
  /** The stage that the list scrolls to when it grows. */
  lastStage = 0;

  override onCreate(): void {
    const { StageCtrl } = fm;
    const { stage } = this.uiData;
    this.lastStage = stage;
    this.min = Math.max(1, stage - MORE);
    this.max = Math.min(stage + MORE, StageCtrl.furthest);
    this.list_chapter.setVirtual();
    this.onEmitter(StageCtrl, E_StageCtrl.StageInfo, this.refresh);
    UI.setVar1(this.lbl_now, StageCtrl.getStageCfg(stage)?.main?.Name ?? '');
    this.#load();
    this.PopUp();
  }

  refresh(): void {
    const { list_chapter: list, min, max } = this;
    const count = max - min + 1;
    const grows = count > list.numItems;
    const isFirst = fillRows(list, count);
    // After a claim the list stays where it is.
    if (grows) list.scrollToItem(this.lastStage - min);
    if (isFirst) playEntrance(list);
  }

  render_list_chapter(index: number, row: UI_ChapterListItem): void {
    row.setUIData({ stageInfo: fm.StageCtrl.getStageInfo(this.min + index) });
  }

  pull_down_list_chapter(): void {
    const min = Math.max(1, this.min - MORE);
    if (min === this.min) return;
    this.lastStage = Math.min(this.min + 2, this.max);
    this.min = min;
    this.#load();
  }

  pull_up_list_chapter(): void {
    const max = Math.min(this.max + MORE, fm.StageCtrl.furthest);
    if (max === this.max) return;
    this.lastStage = this.max;
    this.max = max;
    this.#load();
  }

  tap_btn_focus(): void {
    this.list_chapter.scrollToItem(this.uiData.stage - this.min, true);
  }

  tap_btn_all(): void {
    this.close();
    show('UI_MainStageListView');
  }

  #load(): void {
    fm.StageCtrl.CS_TryStageInfo(this.min, this.max - this.min + 1);
  }
}
