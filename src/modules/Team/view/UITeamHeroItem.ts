import { UI_TeamHeroItem } from '../../../auto/Team/UI_TeamHeroItem';
import { bindUI, Cfg, show, UI } from '../../../framework';
import type { UISpineComp } from '../../Common/view/UISpineComp';
import { figureOf, heroFigure } from '../../shared/figureOf';
import type { TeamCard } from '../E_Team';

/** Seconds of the cheering animation. */
const CHEER = 1.8;

/** A disc of the team view: a player, or a button for inviting one. */
@bindUI()
export class UITeamHeroItem extends UI_TeamHeroItem {
  declare spine: UISpineComp;
  declare uiData: { empty: true } | ({ empty: false } & TeamCard);

  override dataChanged(): void {
    const data = this.uiData;
    this.ctrl_hero.selectedIndex = data.empty ? 0 : 1;
    if (data.empty) {
      UI.setVar1(this.lbl_name, '邀请玩家');
      return;
    }
    const weapon = Cfg.get('UmbrixCore', data.WearUmbrix, true) ?? Cfg.get('UmbrixCore', 1);
    this.spine.setUIData({ key: heroFigure(data.WearHero) });
    this.sp_umbrix.setUIData({ key: figureOf(weapon?.Spine) });
    UI.setVar1(this.lbl_name, data.UserName);
    UI.setVar1(this.lbl_power, data.Power);
  }

  /** Plays the cheering animation when the team is complete. */
  cheer(): void {
    this.spine.playAnim('idle_cheering', true);
    this.scheduleOnce(() => this.spine.playAnim('idle', true), CHEER);
  }

  tap_btn_invite(): void {
    show('UI_InviteDlg');
  }
}
