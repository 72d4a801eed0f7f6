import { UI_Draw2Item } from '../../../auto/Draw2/UI_Draw2Item';
import type { RewardBase } from '../../../auto/messages';
import { bindUI, Cfg, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import type { UISpineComp } from '../../Common/view/UISpineComp';
import { LabelUtil } from '../../shared/LabelUtil';

const DRAWN = 2;
const GREY = 0x9aa3b8;
const WHITE = 0xffffff;

/** A slot of the draw: a stone with a companion on it. */
@bindUI()
export class UIDraw2Item extends UI_Draw2Item {
  declare uiData: { reward: RewardBase };
  declare spine: UISpineComp;

  override dataChanged(): void {
    const { Award, Status } = this.uiData.reward;
    const item = Award[0] && Cfg.get('Item', Award[0].ItemId);
    if (!item) return;
    showFigure(this.spine, Cfg.get('CoreBase', item.Value1[0] ?? 0)?.Spine, 'idle2');
    this.spine.setColor(Status === DRAWN ? GREY : WHITE);
    UI.setVars(this.lbl_num, { q: LabelUtil.getQualityName(item.Quality), v: Award[0]?.ItemCount ?? 0 });
    this.ctrl_state.selectedIndex = Status;
    this.ctrl_quality.selectedIndex = item.Quality;
  }
}
