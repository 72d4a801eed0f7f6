import { E_JumpType } from '../../../../content/enums';
import { UI_TalentChallengeView } from '../../../auto/Challenge/UI_TalentChallengeView';
import type { SCTalentPage } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { LadderPage } from '../LadderPage';
import { talentLadder } from '../ladders';

declare module '../../../framework' {
  interface Screens {
    UI_TalentChallengeView: UITalentChallengeView;
  }
}

/** The floors of the talent challenge. */
@bindUI()
export class UITalentChallengeView extends UI_TalentChallengeView {
  declare uiData: { data: SCTalentPage | undefined };
  override trayName = LayerType.full;
  #page!: LadderPage;

  override onCreate(): void {
    this.#page = new LadderPage(this, talentLadder);
  }

  override dataChanged(): void {
    this.#page.refresh(this.uiData.data);
  }

  tap_default_bottom_close(): void {
    fm.uiCtrl.jumpTo(E_JumpType.ChallengeList, () => this.close());
  }
}
