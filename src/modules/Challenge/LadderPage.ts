import { E_ItemId } from '../../../content/vocabulary';
import type { UI_PetChallengeView } from '../../auto/Challenge/UI_PetChallengeView';
import type { UI_TalentChallengeView } from '../../auto/Challenge/UI_TalentChallengeView';
import type { SCTalentPage } from '../../auto/messages';
import { Cfg, fm, show } from '../../framework';
import { fillRows, playEntrance } from '../Common/enterRows';
import { floorData, type Ladder } from './ladders';
import type { UIPetChallengeItem } from './view/UIPetChallengeItem';
import type { UITalentChallengeItem } from './view/UITalentChallengeItem';

/** All floors of a ladder, from the first one down, with the next one in view. */
export class LadderPage {
  #page: SCTalentPage = { MaxStage: 0, MaxSweepTime: 0, SweepTime: 0 };

  constructor(
    private readonly view: UI_TalentChallengeView | UI_PetChallengeView,
    private readonly ladder: Ladder,
  ) {
    const { topResCom, list_level, btn_help, btn_rank } = view;
    topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    list_level.setVirtual();
    list_level.itemRenderer = (index, row) => this.#render(index, row as UITalentChallengeItem | UIPetChallengeItem);
    btn_help.onClick(() => show('UI_HelpDlg', { helpId: ladder.helpId }));
    btn_rank.onClick(() => show('UI_RankTemplateView', { rankType: ladder.rankType }));
    view.onEmitter(fm.GameCtrl, ladder.changed, () => this.refresh(ladder.page()));
  }

  refresh(page: SCTalentPage | undefined): void {
    if (page) this.#page = page;
    const { list_level } = this.view;
    const count = Cfg.allArr(this.ladder.floors).length;
    const isFirst = fillRows(list_level, count);
    list_level.scrollToItem(Math.min(this.#page.MaxStage + 1, count - 1));
    if (isFirst) playEntrance(list_level);
  }

  #render(index: number, row: UITalentChallengeItem | UIPetChallengeItem): void {
    const floor = Cfg.get(this.ladder.floors, index + 1);
    if (!floor) return;
    row.setUIData(floorData(floor, this.#page));
    row.btn_start.onClick(this.ladder.fight);
    row.btn_mopUp.onClick(this.ladder.sweep);
  }
}
