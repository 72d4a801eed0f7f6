import { UI_StageListItem } from '../../../auto/Main/UI_StageListItem';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A stage in the list of all stages. */
@bindUI()
export class UIStageListItem extends UI_StageListItem {
  declare uiData: { stage: number };

  override dataChanged(): void {
    const { stage } = this.uiData;
    this.ctrl_empty.selectedIndex = stage ? 0 : 1;
    if (!stage) return;
    const row = fm.StageCtrl.getStageCfg(stage)?.main;
    UI.setVars(this.lbl_name, { v: row?.Name ?? '', v1: stage });
    this.img_chapter.url = row ? RemoteUtil.getChapterIcon(row.Icon) : '';
    this.ctrl_lock.selectedIndex = stage > fm.StageCtrl.maxStage + 1 ? 1 : 0;
  }
}
