import type { UI_ActEntrance } from '../../../auto/Main/UI_ActEntrance';
import { UI_MainView } from '../../../auto/Main/UI_MainView';
import type { UserChapter } from '../../../auto/messages';
import { tween } from '../../../engine';
import { bindUI, fm, show, UI } from '../../../framework';
import type { KitLoader, KitObject } from '../../../uikit';
import { ActUtil } from '../../Activity/ActUtil';
import { E_ActCtrl } from '../../Activity/E_Act';
import { E_ItemId } from '../../Item/E_Item';
import { E_TaskCtrl } from '../../Mission/E_Task';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_SystemCtrl } from '../../System/E_System';
import { E_MaterialKey, E_OpenId, E_ParticleKey } from '../../shared/E_Common';
import { GameStart } from '../../shared/GameStart';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { RollingNumber } from '../../shared/RollingNumber';
import { E_UserCtrl } from '../../shared/UserCtrl';
import { ChestRow } from '../ChestRow';
import { isThreeStarred } from '../chestState';
import { E_FightRedKey } from '../E_FightRedKey';
import { E_StageCtrl } from '../E_Stage';
import { EntranceColumn } from '../EntranceColumn';
import { R_FirstRechargeRed } from '../offers';
import { R_FightLevelBoxRed } from '../R_FightLevelBoxRed';

enum Lock {
  Current,
  Locked,
  Cleared,
}

/** Everything on the home page: the player, the stage to play, ways to features and offers. */
@bindUI()
export class UIMainView extends UI_MainView {
  /** The stage on the card. */
  curStage = 0;
  /** Its record, once that has come. */
  #chapter: UserChapter | undefined;
  #chests!: ChestRow;
  #left!: EntranceColumn;
  #right!: EntranceColumn;

  override onCreate(): void {
    const { StageCtrl, actCtrl, taskCtrl, SystemCtrl, rechargeCtrl, uiCtrl } = fm;
    this.#chests = new ChestRow(this);
    this.#left = new EntranceColumn(this.list_act, this.btn_act_collaps, this.panel_left, ActUtil.getLeftEntrance());
    this.#right = new EntranceColumn(this.list_right, this.btn_right_collaps, this.panel_right, ActUtil.getRightEntrance());
    this.onEmitter(StageCtrl, E_StageCtrl.StageInfo, this.refreshStage);
    this.onEmitter(actCtrl, E_ActCtrl.ActInfo, this.refreshEntrances);
    this.onEmitter(taskCtrl, E_TaskCtrl.TaskInfo, this.refreshTask);
    this.onEmitter(SystemCtrl, E_SystemCtrl.FunctionEnabled, this.refreshFunctions);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.PayOpen, this.refreshEntrances);
    this.onRedVisible(E_FightRedKey.MoreMenu, this.btn_more.red);
    this.onRedVisible(E_FightRedKey.ActMonthCard, this.btn_month_card.red);
    this.btn_patrol.setUIData({ redKey: E_FightRedKey.Patrol });
    this.btn_endless.setUIData({ redKey: E_FightRedKey.Endless });

    this.comp_header.setUIData({ topRes: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    const power = new RollingNumber((value) => UI.setVar1(this.lbl_power, value.toLocaleString('en-US')));
    power.value = fm.userCtrl.power;
    this.onEmitter(fm.userCtrl, E_UserCtrl.AtkOrHpChange, () => power.roll(fm.userCtrl.power));
    this.btn_play.face.customMaterialId = E_MaterialKey.AUTO_FLUR1;
    this.btn_month_card.gCA<KitLoader>(0).customMaterialId = E_MaterialKey.AUTO_FLUR1;
    this.btn_month_card.particle.setUIData({ url: E_ParticleKey.star_big });

    this.refreshFunctions();
    if (uiCtrl.tryOpenFirstRecharge) {
      uiCtrl.tryOpenFirstRecharge = false;
      if (R_FirstRechargeRed.condition()) show('UI_FirstRechargeDlg');
    }
    this.#slideIn(this.leftG, -240);
    this.#slideIn(this.rightG, 240);

    this.curStage = Math.min(StageCtrl.maxStage + 1, StageCtrl.lastStage);
    this.#showStage(StageCtrl.stageMap.get(this.curStage));
    // The neighbours come along: the player may look at them next.
    const first = Math.max(1, this.curStage - 1);
    StageCtrl.CS_TryStageInfo(first, Math.min(this.curStage + 1, StageCtrl.furthest) - first + 1);
  }

  // ---- stage ----

  /** The card stays as it is until the record of its stage has come. */
  refreshStage(): void {
    const chapter = fm.StageCtrl.getStageInfo(this.curStage);
    if (chapter) this.#showStage(chapter);
  }

  #showStage(chapter: UserChapter | undefined): void {
    const { curStage } = this;
    const { maxStage } = fm.StageCtrl;
    const row = fm.StageCtrl.getStageCfg(curStage)?.main;
    this.#chapter = chapter;
    this.ctrl_lock.selectedIndex = curStage > maxStage + 1 ? Lock.Locked : curStage > maxStage ? Lock.Current : Lock.Cleared;
    this.ctrl_left.selectedIndex = curStage > 1 ? 1 : 0;
    this.ctrl_right.selectedIndex = curStage < fm.StageCtrl.furthest ? 1 : 0;
    this.img_chapter.url = row ? RemoteUtil.getChapterIcon(row.Icon) : '';
    UI.setVars(this.lbl_name, { v: row?.Name ?? '', v1: curStage });
    UI.setVar1(this.btn_play.lbl_price, row?.Power ?? 0);
    UI.setVar1(this.lbl_record, `${chapter?.MaxProgress ?? 0}%`);
    if (chapter) this.#chests.show(chapter);
    this.#mark(this.red_left, R_FightLevelBoxRed.hasLeftRed(curStage), this.ani_redLeft);
    this.#mark(this.red_right, R_FightLevelBoxRed.hasRightRed(curStage), this.ani_redRight);
  }

  #mark(mark: KitObject, shown: boolean, motion: UIMainView['show']): void {
    if (shown && !mark.visible) motion.play();
    mark.visible = shown;
  }

  #browse(step: number): void {
    const stage = this.curStage + step;
    if (stage < 1 || stage > fm.StageCtrl.furthest) return;
    this.curStage = stage;
    this.#chapter = undefined;
    this.show.play();
    this.refreshStage();
  }

  tap_btn_left(): void {
    this.#browse(-1);
  }

  tap_btn_right(): void {
    this.#browse(1);
  }

  tap_img_chapter(): void {
    show('UI_ChapterListDlg', { stage: this.curStage });
  }

  tap_btn_help(): void {
    const cfg = fm.StageCtrl.getStageCfg(this.curStage)?.main;
    if (cfg) show('UI_StageDetailDlg', { cfg });
  }

  tap_red_left(): void {
    fm.StageCtrl.CS_Chapter_GetAllReward();
  }

  tap_red_right(): void {
    fm.StageCtrl.CS_Chapter_GetAllReward();
  }

  tap_btn_chest_0(): void {
    this.#tapChest(0);
  }

  tap_btn_chest_1(): void {
    this.#tapChest(1);
  }

  tap_btn_chest_2(): void {
    this.#tapChest(2);
  }

  #tapChest(index: number): void {
    // While the record is on its way, the chests on the card are those of another stage.
    if (!this.#chapter) return;
    this.#chests.tap(index, (reward) => {
      const chest = this.#chests.chests[index] as KitObject;
      show('UI_StageBoxDetailDlg', { x: chest.x + chest.width / 2, y: chest.y, state: 0, reward });
    });
  }

  tap_btn_play(): void {
    const { StageCtrl, uiCtrl } = fm;
    if (this.curStage > StageCtrl.maxStage + 1) {
      uiCtrl.showMsgTxt(`通关第${this.curStage - 1}关后解锁`);
      return;
    }
    if (!this.#chapter) return;
    StageCtrl.curStage = this.curStage;
    const okCb = (): void => GameStart.FightStart();
    if (isThreeStarred(this.#chapter)) show('UI_ConfirmDlg', { txt: '本关已三星通过,是否继续挑战?', okCb });
    else okCb();
  }

  // ---- ways to features ----

  refreshEntrances(): void {
    this.btn_month_card.visible = fm.actCtrl.monthCardOpenCondition();
    this.list_act.visible = fm.rechargeCtrl.payOpen;
    this.#left.refresh();
    this.#right.refresh();
  }

  refreshFunctions(): void {
    const { SystemCtrl } = fm;
    this.btn_patrol.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Patrol);
    this.btn_endless.visible = SystemCtrl.isFunctionUnlock(E_OpenId.Endless);
    this.refreshEntrances();
    this.refreshTask();
  }

  refreshTask(): void {
    this.task.visible = (fm.taskCtrl.taskInfo?.Id ?? 0) > 0 && fm.SystemCtrl.isFunctionUnlock(E_OpenId.MainTask);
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
