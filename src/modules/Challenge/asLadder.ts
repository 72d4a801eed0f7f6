import { E_JumpType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import type { UI_PetChallengeView } from '../../auto/Challenge/UI_PetChallengeView';
import type { SCTalentPage } from '../../auto/messages';
import { Cfg, type Extensible, fm, LayerType, show, type View } from '../../framework';
import { fillRows, playEntrance } from '../Common/enterRows';
import { floorData, type Ladder } from './ladders';
import type { UIPetChallengeItem } from './view/UIPetChallengeItem';
import type { UITalentChallengeItem } from './view/UITalentChallengeItem';

type LadderView = View & Pick<UI_PetChallengeView, 'topResCom' | 'list_level'>;

/** Turns a component into a page with all floors of a ladder, from the first one down, with the next one in view. */
export function asLadder<Base extends Extensible<LadderView>>(Base: Base, ladder: Ladder) {
  return class extends Base {
    declare uiData: { data: SCTalentPage | undefined };
    override trayName = LayerType.full;
    #page: SCTalentPage = { MaxStage: 0, MaxSweepTime: 0, SweepTime: 0 };

    override onCreate(): void {
      this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
      this.list_level.setVirtual();
      this.onEmitter(fm.GameCtrl, ladder.changed, () => this.refresh(ladder.page()));
    }

    override dataChanged(): void {
      this.refresh(this.uiData.data);
    }

    refresh(page: SCTalentPage | undefined): void {
      if (page) this.#page = page;
      const count = Cfg.allArr(ladder.floors).length;
      const isFirst = fillRows(this.list_level, count);
      this.list_level.scrollToItem(Math.min(this.#page.MaxStage + 1, count - 1));
      if (isFirst) playEntrance(this.list_level);
    }

    render_list_level(index: number, row: UITalentChallengeItem | UIPetChallengeItem): void {
      const floor = Cfg.get(ladder.floors, index + 1);
      if (!floor) return;
      row.setUIData(floorData(floor, this.#page));
      row.btn_start.onClick(ladder.fight);
      row.btn_mopUp.onClick(ladder.sweep);
    }

    tap_btn_help(): void {
      show('UI_HelpDlg', { helpId: ladder.helpId });
    }

    tap_btn_rank(): void {
      show('UI_RankTemplateView', { rankType: ladder.rankType });
    }

    tap_default_bottom_close(): void {
      fm.uiCtrl.jumpTo(E_JumpType.ChallengeList, () => this.close());
    }
  };
}
