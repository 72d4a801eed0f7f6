import { UI_StageMinorItem } from '../../../auto/Island/UI_StageMinorItem';
import { bindUI, type Row, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A monster in the preview of a stage. */
@bindUI()
export class UIStageMinorItem extends UI_StageMinorItem {
  declare uiData: { cfg: Row<'Pokedex'> };

  override dataChanged(): void {
    const { Id, Name } = this.uiData.cfg;
    this.icon_mon.url = RemoteUtil.getMonsterLibIcon(Id);
    UI.setVar1(this.lbl_name, Name);
  }
}
