import type { E_OpenId } from '../../../../content/vocabulary';
import { UI_ChallengListItem } from '../../../auto/Challenge/UI_ChallengListItem';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { getUnlockMsg } from '../../System/unlockText';
import { E_ChallengMenuType } from '../E_Challenge';
import type { UIChallengeView } from './UIChallengeView';

/** Each mode opens its screen, then `done` closes the list. */
const ways: Readonly<Record<E_ChallengMenuType, (done: () => void) => void>> = {
  [E_ChallengMenuType.TalentChallenge](done) {
    const { GameCtrl } = fm;
    GameCtrl.requests.CS_Talent_TalentPage(() => show('UI_TalentChallengeView', { data: GameCtrl.talentPageData }, done));
  },
  [E_ChallengMenuType.PetChallenge](done) {
    const { GameCtrl } = fm;
    GameCtrl.requests.CS_Wave_Page(() => show('UI_PetChallengeView', { data: GameCtrl.PetPageData }, done));
  },
  [E_ChallengMenuType.BossTrial]: (done) => show('UI_BossTrialView', done),
  [E_ChallengMenuType.Snake]: (done) => show('UI_LoongView', done),
};

/** A mode in the list, with its lock. */
@bindUI()
export class UIChallengListItem extends UI_ChallengListItem {
  declare uiData: { index: E_ChallengMenuType; openId: E_OpenId | 0; context: UIChallengeView };

  override dataChanged(): void {
    const { index, openId } = this.uiData;
    this.ctrl_type.selectedIndex = index;
    this.ctrl_stutas.selectedIndex = !openId || fm.SystemCtrl.isFunctionUnlock(openId) ? 1 : 0;
    if (openId) UI.setVar1(this.lbl_unlock, getUnlockMsg(Cfg.get('FunctionEnabled', openId)?.UnlockType ?? []));
  }

  tap_btn_play(): void {
    const { index, openId, context } = this.uiData;
    const open = (): void => ways[index](() => context.close());
    if (openId) fm.SystemCtrl.assertOpen(openId, open);
    else open();
  }
}
