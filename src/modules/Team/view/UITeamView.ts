import { E_ItemId } from '../../../../content/vocabulary';
import { UI_TeamView } from '../../../auto/Team/UI_TeamView';
import { bindUI, Cfg, fm, LayerType, log, show, UI } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_TeamCtrl, type TeamCard } from '../E_Team';
import type { UITeamHeroItem } from './UITeamHeroItem';

declare module '../../../framework' {
  interface Screens {
    UI_TeamView: UITeamView;
  }
}

/** Tickets that a battle costs. */
const TICKETS = 1;

enum Lock {
  Earlier,
  Now,
  Later,
}

/** Team battles: choice of stage and teammate, and the start. */
@bindUI()
export class UITeamView extends UI_TeamView {
  declare selfHero: UITeamHeroItem;
  declare teammate: UITeamHeroItem;
  override trayName = LayerType.full;
  /** The player's next stage and the shown one; 0 until the page is loaded. */
  maxStage = 0;
  curStage = 0;
  readonly allStageLen = Cfg.allArr('TeamStage').length;

  override onCreate(): void {
    const { TeamCtrl, userCtrl, heroCtrl, umbrixCtrl } = fm;
    this.ground.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    this.onEmitter(TeamCtrl, E_TeamCtrl.TeamBattlePage, this.initLevelData);
    this.onEmitter(TeamCtrl, E_TeamCtrl.TeammalesInfo, this.teammateJoin);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, this.#freshPrice);
    log(userCtrl.UserName, heroCtrl.useHeroId, umbrixCtrl.wearUmbrixId);
    this.selfHero.setUIData({
      UserName: userCtrl.UserName,
      WearHero: heroCtrl.useHeroId,
      WearUmbrix: umbrixCtrl.wearUmbrixId,
      Power: userCtrl.power,
      empty: false,
    });
    if (TeamCtrl.InvitePlayerId) this.teammateJoin(TeamCtrl.card);
    else this.#dismiss();
    this.item_icon.setUIData({ itemId: E_ItemId.TeamTicket, noInfo: true });
    this.item_icon2.setUIData({ itemId: E_ItemId.Energy, noInfo: true });
    this.topResCom.setUIData({ itemIds: [E_ItemId.TeamTicket] });
    TeamCtrl.CS_TeamBattle_GetTeamBattleInfo();
  }

  initLevelData(): void {
    const next = fm.TeamCtrl.teamBattlePage?.StageId ?? 0;
    // The page may be renewed after the player has chosen an earlier stage.
    if (this.curStage === this.maxStage) this.curStage = next;
    this.maxStage = next;
    this.freshLevel();
  }

  freshLevel(): void {
    const { curStage, maxStage, allStageLen } = this;
    const stage = Cfg.get('TeamStage', curStage);
    if (!stage) return;
    UI.setVars(this.lbl_name, { s: stage.Stage, n: stage.Name });
    this.img_chapter.url = RemoteUtil.getChapterIcon(stage.Icon);
    this.ctrl_left.selectedIndex = curStage > 1 ? 1 : 0;
    this.ctrl_right.selectedIndex = curStage < allStageLen ? 1 : 0;
    this.ctrl_lock.selectedIndex = curStage === maxStage ? Lock.Now : curStage < maxStage ? Lock.Earlier : Lock.Later;
    this.#freshPrice();
    this.#freshStart();
  }

  #freshPrice(): void {
    if (!this.curStage) return;
    const { itemCtrl } = fm;
    const energy = Cfg.get('Stage', Cfg.get('TeamStage', this.curStage)?.StageId ?? 0)?.Power ?? 0;
    UI.setVar1(this.lbl_cnt, TICKETS);
    UI.setVar1(this.lbl_cnt2, energy);
    this.ctrl_ticket.selectedIndex = itemCtrl.getItemNum(E_ItemId.TeamTicket) < TICKETS ? 1 : 0;
    this.ctrl_energy.selectedIndex = itemCtrl.getItemNum(E_ItemId.Energy) < energy ? 1 : 0;
  }

  #freshStart(): void {
    this.btn_start.grayed = !this.curStage || this.ctrl_lock.selectedIndex === Lock.Later || !fm.TeamCtrl.InvitePlayerId;
  }

  teammateJoin(card: TeamCard): void {
    this.teammate.setUIData({ ...card, empty: false });
    this.ctrl_full.selectedIndex = 1;
    this.teammate.ani_join.play();
    for (const hero of [this.selfHero, this.teammate]) hero.cheer();
    this.#freshStart();
    this.ignoreTaps([this.btn_kick]);
  }

  tap_btn_left(): void {
    if (!this.ctrl_left.selectedIndex) return;
    this.curStage -= 1;
    this.freshLevel();
  }

  tap_btn_right(): void {
    if (!this.ctrl_right.selectedIndex) return;
    this.curStage += 1;
    this.freshLevel();
  }

  tap_btn_fast(): void {
    fm.TeamCtrl.CS_TeamBattle_RandomTeam();
  }

  tap_btn_kick(): void {
    this.#dismiss();
    this.ignoreTaps([this.btn_fast]);
  }

  #dismiss(): void {
    fm.TeamCtrl.dismiss();
    this.teammate.setUIData({ empty: true });
    this.ctrl_full.selectedIndex = 0;
    this.#freshStart();
  }

  tap_btn_start(): void {
    if (!this.curStage) return;
    if (this.ctrl_lock.selectedIndex === Lock.Later) fm.uiCtrl.showMsgTxt('请先通过前一关');
    else if (!fm.TeamCtrl.InvitePlayerId) fm.uiCtrl.showMsgTxt('请先邀请队友');
    else {
      fm.TeamCtrl.curStageId = this.curStage;
      GameStart.FightStart(T_GameMode.Team);
    }
  }

  tap_btn_help(): void {
    if (!this.curStage) return;
    const cfg = fm.StageCtrl.getStageCfg(this.curStage)?.main;
    const cfg2 = Cfg.get('TeamStage', this.curStage);
    if (cfg && cfg2) show('UI_StageDetailDlg', { cfg, cfg2 });
  }
}
