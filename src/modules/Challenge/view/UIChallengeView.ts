import { E_JumpType } from '../../../../content/enums';
import { E_OpenId } from '../../../../content/vocabulary';
import { UI_ChallengeView } from '../../../auto/Challenge/UI_ChallengeView';
import { Global } from '../../../boot/Global';
import { bindUI, fm, LayerType } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { RemoteUtil } from '../../shared/RemoteUtil';
import type { UIChallengListItem } from './UIChallengListItem';

declare module '../../../framework' {
  interface Screens {
    UI_ChallengeView: UIChallengeView;
  }
}

/** List of the modes beside the stages. */
@bindUI(E_JumpType.ChallengeList)
export class UIChallengeView extends UI_ChallengeView {
  override trayName = LayerType.full;
  /** The function that unlocks each mode; 0: always open, as the talent challenge is for testers. */
  readonly #openIds: readonly (E_OpenId | 0)[] = [
    Global.config.USE_DEBUG_LOGIN ? 0 : E_OpenId.TalentChallenge,
    E_OpenId.PetChallenge,
    E_OpenId.BossTrial,
    E_OpenId.DragonTrial,
  ];

  override onCreate(): void {
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    enterRows(this.list_challenge, this.#openIds.length);
  }

  render_list_challenge(index: number, item: UIChallengListItem): void {
    item.setUIData({ index, openId: this.#openIds[index], context: this });
  }

  tap_default_bottom_close(): void {
    fm.uiCtrl.jumpTo(E_JumpType.MainIsland, () => this.close());
  }
}
