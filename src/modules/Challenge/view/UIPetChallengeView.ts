import { UI_PetChallengeView } from '../../../auto/Challenge/UI_PetChallengeView';
import { bindUI } from '../../../framework';
import { asLadder } from '../asLadder';
import { petLadder } from '../ladders';

declare module '../../../framework' {
  interface Screens {
    UI_PetChallengeView: UIPetChallengeView;
  }
}

/** The floors of the pet challenge. */
@bindUI()
export class UIPetChallengeView extends asLadder(UI_PetChallengeView, petLadder) {}
