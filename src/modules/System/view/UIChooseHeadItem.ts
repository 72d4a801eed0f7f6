import { UI_ChooseHeadItem } from '../../../auto/System/UI_ChooseHeadItem';
import type { HeadRow } from '../../../auto/tables';
import { bindUI, fm } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A portrait in the list. It is unlocked together with its hero. */
@bindUI()
export class UIChooseHeadItem extends UI_ChooseHeadItem {
  declare uiData: { cfg: HeadRow; selected: number };

  override dataChanged(): void {
    const { cfg, selected } = this.uiData;
    const { UnlockHeads, HeadId } = fm.userCtrl;
    this.img_head.url = RemoteUtil.getHeadIcon(cfg.Id);
    this.ctrl_selected.selectedIndex = cfg.Id === selected ? 1 : 0;
    this.ctrl_unlock.selectedIndex = UnlockHeads.includes(cfg.Id) ? 1 : 0;
    this.ctrl_use.selectedIndex = cfg.Id === HeadId ? 1 : 0;
  }
}
