import type { RankDatas } from '../../../auto/messages';
import { UI_RankTop3Item } from '../../../auto/Rank/UI_RankTop3Item';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { figureOf } from '../../shared/figureOf';
import type { E_RankType } from '../E_Rank';
import { scoreText } from '../rankTypes';

const DEFAULT_WEAPON = 1;

/** A place on the podium, perhaps with somebody on it. */
@bindUI()
export class UIRankTop3Item extends UI_RankTop3Item {
  declare uiData: { data?: RankDatas | undefined; type: E_RankType };

  override dataChanged(): void {
    const { data, type } = this.uiData;
    this.ctrl_empty.selectedIndex = data ? 0 : 1;
    if (!data) return;
    const { WearHero, WearUmbrix, Rank, Name, Score } = data;
    const weapon = Cfg.get('UmbrixCore', WearUmbrix, true) ?? Cfg.get('UmbrixCore', DEFAULT_WEAPON);
    this.spine.setUIData({ key: Cfg.get('HeroBase', WearHero)?.Spine ?? '' });
    this.sp_umbrix.setUIData({ key: figureOf(weapon?.Spine) });
    this.ctrl_rank.selectedIndex = Rank;
    UI.setVar1(this.lbl_name, Name);
    UI.setVar1(this.lbl_score, scoreText(type ?? 0, Score));
  }

  tap_btn_info(): void {
    const { data } = this.uiData;
    if (data) fm.userCtrl.lookOtherByPlayerId(data.PlayerId);
  }
}
