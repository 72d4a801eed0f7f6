import { E_ItemId, E_OpenId, E_RewardStatus } from '../../../../content/vocabulary';
import type { UI_ActEntrance } from '../../../auto/Main/UI_ActEntrance';
import { UI_MainView } from '../../../auto/Main/UI_MainView';
import { tween } from '../../../engine';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import type { KitLoader, KitObject } from '../../../uikit';
import { ActUtil } from '../../Activity/ActUtil';
import { E_ActCtrl } from '../../Activity/E_Act';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_TaskCtrl } from '../../Mission/E_Task';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_SystemCtrl } from '../../System/E_System';
import { E_MaterialKey, E_ParticleKey } from '../../shared/E_Common';
import { E_UserCtrl } from '../../shared/E_User';
import { MathUtil } from '../../shared/MathUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { RollingNumber } from '../../shared/RollingNumber';
import { E_FightRedKey } from '../E_FightRedKey';
import { E_StageCtrl } from '../E_Stage';
import { EntranceColumn } from '../EntranceColumn';
import { R_FirstRechargeRed } from '../offers';
import { StageCard } from '../StageCard';

/** Entrances at the left. Without payments most of them are hidden. */
const offers = () => ActUtil.getLeftEntrance().filter(({ stays }) => stays || fm.rechargeCtrl.payOpen);

/** The content of the home page: the player, the stage card, and entrances to features and offers. */
@bindUI()
export class UIMainView extends UI_MainView {
  #card!: StageCard;
  #left!: EntranceColumn;
  #right!: EntranceColumn;

  override onCreate(): void {
    const { StageCtrl, actCtrl, taskCtrl, SystemCtrl, rechargeCtrl } = fm;
    this.#card = new StageCard(this);
    this.#left = new EntranceColumn(this.list_act, this.btn_act_collaps, this.panel_left, offers);
    this.#right = new EntranceColumn(this.list_right, this.btn_right_collaps, this.panel_right, ActUtil.getRightEntrance);
    this.onEmitter(StageCtrl, E_StageCtrl.StageInfo, () => this.#card.refresh());
    this.onEmitter(StageCtrl, E_StageCtrl.StagePick, (stage: number) => this.#card.turnTo(stage));
    this.onEmitter(actCtrl, E_ActCtrl.ActInfo, this.refreshEntrances);
    this.onEmitter(taskCtrl, E_TaskCtrl.TaskInfo, this.refreshTask);
    this.onEmitter(SystemCtrl, E_SystemCtrl.FunctionEnabled, this.refreshFunctions);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.PayOpen, this.refreshEntrances);
    this.onRedVisible(E_FightRedKey.MoreMenu, this.btn_more.red);
    this.onRedVisible(E_FightRedKey.ActMonthCard, this.btn_month_card.red);
    this.btn_patrol.setUIData({ redKey: E_FightRedKey.Patrol });
    this.btn_endless.setUIData({ redKey: E_FightRedKey.Endless });
    this.btn_pvp.setUIData({ redKey: E_FightRedKey.Pvp });

    this.#showPlayer();
    this.btn_play.face.customMaterialId = E_MaterialKey.AUTO_FLUR1;
    this.btn_month_card.gCA<KitLoader>(0).customMaterialId = E_MaterialKey.AUTO_FLUR1;
    this.btn_month_card.particle.setUIData({ url: E_ParticleKey.star_big });
    this.refreshFunctions();
    this.#offerFirstRecharge();
    this.#slideIn(this.leftG, -240);
    this.#slideIn(this.rightG, 240);
    this.#card.load();
  }

  #showPlayer(): void {
    const { userCtrl, heroCtrl, umbrixCtrl, petCtrl } = fm;
    this.comp_header.setUIData({ topRes: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    const power = new RollingNumber((value) => UI.setVar1(this.lbl_power, MathUtil.numberFormat(value)));
    power.value = userCtrl.seenPower ?? userCtrl.power;
    const follow = (): void => {
      if (userCtrl.seenPower === userCtrl.power) return;
      userCtrl.seenPower = userCtrl.power;
      power.roll(userCtrl.power);
    };
    follow();
    this.onEmitter(userCtrl, E_UserCtrl.PowerChange, follow);
    const showHero = (): void => {
      this.hero.url = RemoteUtil.getHeroIcon(heroCtrl.useHeroId);
    };
    showHero();
    // The list of heroes can open over this page. After a lost answer the choice comes with the snapshot.
    this.onEmitter(heroCtrl, E_HeroCtrl.HeroInfo, showHero);
    this.onEmitter(userCtrl, E_UserCtrl.MainSceneInfo, showHero);
    this.weapon.url = RemoteUtil.getPackUrl('Main', `stage-${Cfg.get('UmbrixCore', umbrixCtrl.getWearUmbrixId())?.Icon}`);
    this.pet.url = RemoteUtil.getPetIconById(petCtrl.getWearPetId());
  }

  /** Opens the offer once after a guide has requested it. */
  #offerFirstRecharge(): void {
    const { uiCtrl } = fm;
    if (!uiCtrl.tryOpenFirstRecharge) return;
    uiCtrl.tryOpenFirstRecharge = false;
    if (R_FirstRechargeRed.condition()) show('UI_FirstRechargeDlg');
  }

  // ---- the stage card ----

  tap_btn_left(): void {
    this.#card.browse(-1);
  }

  tap_btn_right(): void {
    this.#card.browse(1);
  }

  tap_img_chapter(): void {
    show('UI_ChapterListDlg', { stage: this.#card.curStage });
  }

  tap_btn_help(): void {
    this.#card.showDetails();
  }

  tap_red_left(): void {
    fm.StageCtrl.CS_Chapter_GetAllReward();
  }

  tap_red_right(): void {
    fm.StageCtrl.CS_Chapter_GetAllReward();
  }

  tap_btn_chest_0(): void {
    this.#card.tapChest(0);
  }

  tap_btn_chest_1(): void {
    this.#card.tapChest(1);
  }

  tap_btn_chest_2(): void {
    this.#card.tapChest(2);
  }

  tap_btn_play(): void {
    this.#card.play();
  }

  // ---- entrances to features ----

  refreshEntrances(): void {
    this.btn_month_card.visible = fm.actCtrl.monthCardOpenCondition();
    this.#left.refresh();
    this.#right.refresh();
  }

  refreshFunctions(): void {
    const { SystemCtrl } = fm;
    this.btn_patrol.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Patrol);
    this.btn_endless.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Endless);
    this.btn_pvp.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Pvp);
    this.refreshEntrances();
    this.refreshTask();
  }

  refreshTask(): void {
    this.task.visible = (fm.taskCtrl.taskInfo?.Id ?? 0) > 0 && fm.SystemCtrl.isFunctionUnlock(E_OpenId.MainTask);
  }

  /** The task's guide may point to the battle of the next stage or to a hidden entrance. */
  tap_task(): void {
    if (this.task.ctrl_state.selectedIndex !== E_RewardStatus.NotReached) return;
    this.#card.turnToNext();
    this.#left.unfold();
    this.#right.unfold();
  }

  render_list_act(index: number, cell: UI_ActEntrance): void {
    this.#left.render(index, cell);
  }

  render_list_right(index: number, cell: UI_ActEntrance): void {
    this.#right.render(index, cell);
  }

  tap_btn_act_collaps(): void {
    this.#left.toggle();
  }

  tap_btn_right_collaps(): void {
    this.#right.toggle();
  }

  tap_btn_patrol(): void {
    show('UI_PatrolDlg');
  }

  tap_btn_endless(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Endless, () => show('UI_EndlessRankView'));
  }

  tap_btn_pvp(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Pvp, () => show('UI_PVPRankView'));
  }

  tap_btn_month_card(): void {
    show('UI_MonthCardDlg');
  }

  tap_btn_more(): void {
    show('UI_MoreMenu');
  }

  #slideIn(column: KitObject, from: number): void {
    const { x } = column;
    column.x = x + from;
    tween(column).to(0.2, { x }, 'quadOut').start();
  }
}
