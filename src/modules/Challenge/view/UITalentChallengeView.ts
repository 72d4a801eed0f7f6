import { UI_TalentChallengeView } from '../../../auto/Challenge/UI_TalentChallengeView';
import { bindUI } from '../../../framework';
import { asLadder } from '../asLadder';
import { talentLadder } from '../ladders';

declare module '../../../framework' {
  interface Screens {
    UI_TalentChallengeView: UITalentChallengeView;
  }
}

/** The floors of the talent challenge. */
@bindUI()
export class UITalentChallengeView extends asLadder(UI_TalentChallengeView, talentLadder) {}
