import type { UI_MainView } from '../../auto/Main/UI_MainView';
import type { UserChapter } from '../../auto/messages';
import { fm, show, UI } from '../../framework';
import type { KitObject, Transition } from '../../uikit';
import { GameStart } from '../shared/GameStart';
import { RemoteUtil } from '../shared/RemoteUtil';
import { ChestRow } from './ChestRow';
import { isThreeStarred } from './chestState';
import { R_FightLevelBoxRed } from './R_FightLevelBoxRed';

enum Lock {
  Current,
  Locked,
  Cleared,
}

/** The card in the middle of the home page: a stage with its chests and the button that starts its battle. */
export class StageCard {
  /** The shown stage. `StageCtrl.curStage` changes only when its battle starts. */
  curStage: number;
  readonly #chests: ChestRow;
  /** Record of the shown stage. Until it is loaded, the card shows the previous stage, without chests and battle. */
  #chapter: UserChapter | undefined;

  constructor(private readonly view: UI_MainView) {
    this.#chests = new ChestRow(view);
    this.curStage = fm.StageCtrl.nextStage;
    this.#show(fm.StageCtrl.stageMap.get(this.curStage));
  }

  /** Loads the records of the stage and its neighbours, to which the player may turn next. */
  load(): void {
    const { StageCtrl } = fm;
    const first = Math.max(1, this.curStage - 1);
    const count = Math.min(this.curStage + 1, StageCtrl.furthest) - first + 1;
    StageCtrl.CS_TryStageInfo(first, count);
    // Any other battle has ended the offer to begin a stage again for free.
    for (const { Stage, IsPaid } of StageCtrl.stageMap.values()) if (IsPaid) StageCtrl.CS_StageInfo(Stage, 1);
  }

  refresh(): void {
    const chapter = fm.StageCtrl.getStageInfo(this.curStage);
    if (chapter) this.#show(chapter);
  }

  /** Turns to the next stage or the one before. */
  browse(step: 1 | -1): void {
    const stage = this.curStage + step;
    if (stage >= 1 && stage <= fm.StageCtrl.furthest) this.turnTo(stage);
  }

  turnToNext(): void {
    const stage = fm.StageCtrl.nextStage;
    if (this.curStage !== stage) this.turnTo(stage);
  }

  turnTo(stage: number): void {
    this.curStage = stage;
    this.#chapter = undefined;
    this.view.show.play();
    this.refresh();
  }

  tapChest(index: number): void {
    if (this.#chapter) this.#chests.tap(index);
    else this.refresh();
  }

  showDetails(): void {
    const cfg = fm.StageCtrl.getStageCfg(this.curStage)?.main;
    if (cfg) show('UI_StageDetailDlg', { cfg });
  }

  play(): void {
    const { StageCtrl, uiCtrl } = fm;
    if (this.curStage > StageCtrl.maxStage + 1) {
      uiCtrl.showMsgTxt(`通过第${this.curStage - 1}关解锁`);
      return;
    }
    if (!this.#chapter) {
      // The record is missing: the tap requests it again.
      this.refresh();
      return;
    }
    StageCtrl.curStage = this.curStage;
    const okCb = (): void => GameStart.FightStart();
    if (isThreeStarred(this.#chapter)) show('UI_ConfirmDlg', { txt: '本关已三星通过,是否继续挑战?', okCb });
    else okCb();
  }

  #show(chapter: UserChapter | undefined): void {
    const { curStage } = this;
    const { StageCtrl } = fm;
    const { view } = this;
    const row = StageCtrl.getStageCfg(curStage)?.main;
    this.#chapter = chapter;
    if (chapter) this.#chests.show(chapter);
    view.ctrl_lock.selectedIndex =
      curStage > StageCtrl.maxStage + 1 ? Lock.Locked : curStage > StageCtrl.maxStage ? Lock.Current : Lock.Cleared;
    view.img_chapter.url = row ? RemoteUtil.getChapterIcon(row.Icon) : '';
    UI.setVars(view.lbl_name, { v: row?.Name ?? '', v1: curStage });
    UI.setVar1(view.btn_play.lbl_price, chapter?.IsPaid ? 0 : (row?.Power ?? 0));
    UI.setVar1(view.lbl_record, `${chapter?.MaxProgress ?? 0}%`);
    view.ctrl_left.selectedIndex = curStage > 1 ? 1 : 0;
    view.ctrl_right.selectedIndex = curStage < StageCtrl.furthest ? 1 : 0;
    this.#mark(view.red_left, R_FightLevelBoxRed.hasLeftRed(curStage), view.ani_redLeft);
    this.#mark(view.red_right, R_FightLevelBoxRed.hasRightRed(curStage), view.ani_redRight);
  }

  #mark(mark: KitObject, shown: boolean, motion: Transition): void {
    if (shown && !mark.visible) motion.play();
    mark.visible = shown;
  }
}
