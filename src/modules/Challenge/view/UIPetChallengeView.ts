import { E_JumpType } from '../../../../content/enums';
import { UI_PetChallengeView } from '../../../auto/Challenge/UI_PetChallengeView';
import type { SCTalentPage } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { LadderPage } from '../LadderPage';
import { petLadder } from '../ladders';

declare module '../../../framework' {
  interface Screens {
    UI_PetChallengeView: UIPetChallengeView;
  }
}

/** The floors of the pet challenge. */
@bindUI()
export class UIPetChallengeView extends UI_PetChallengeView {
  declare uiData: { data: SCTalentPage | undefined };
  override trayName = LayerType.full;
  #page!: LadderPage;

  override onCreate(): void {
    this.#page = new LadderPage(this, petLadder);
  }

  override dataChanged(): void {
    this.#page.refresh(this.uiData.data);
  }

  tap_default_bottom_close(): void {
    fm.uiCtrl.jumpTo(E_JumpType.ChallengeList, () => this.close());
  }
}
