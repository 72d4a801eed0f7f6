import type { UI_MainRewardBox } from '../../auto/Main/UI_MainRewardBox';
import type { UserChapter } from '../../auto/messages';
import { tween } from '../../engine';
import { fm, UI } from '../../framework';
import type { KitImage, KitText } from '../../uikit';
import { chestState, chestThresholds, E_ChestState } from './chestState';
import { showChest } from './showChest';

/** Children that the stage card and the rows of the stage list both have. */
interface Board {
  readonly reward_progress: KitImage;
  readonly btn_chest_0: UI_MainRewardBox;
  readonly btn_chest_1: UI_MainRewardBox;
  readonly btn_chest_2: UI_MainRewardBox;
  readonly lbl_cond_0: KitText;
  readonly lbl_cond_1: KitText;
  readonly lbl_cond_2: KitText;
}

/** The three chests of a stage, and the bar that shows how many are reached. */
export class ChestRow {
  readonly chestList: readonly UI_MainRewardBox[];
  readonly #conditions: readonly KitText[];
  #chapter: UserChapter | undefined;

  constructor(private readonly board: Board) {
    this.chestList = [board.btn_chest_0, board.btn_chest_1, board.btn_chest_2];
    this.#conditions = [board.lbl_cond_0, board.lbl_cond_1, board.lbl_cond_2];
    // Fills up from empty when it is shown first.
    board.reward_progress.fillAmount = 0;
  }

  show(chapter: UserChapter): void {
    this.#chapter = chapter;
    const thresholds = chestThresholds();
    let reached = 0;
    this.chestList.forEach(({ ctrl_state, anim_get }, i) => {
      // Percent of health that the chest needs. The first chest needs 1 %: survival.
      UI.setVar1(this.#conditions[i], Math.ceil((thresholds[i] ?? 0) / 100));
      const state = chestState(chapter, i);
      if (state !== E_ChestState.Locked) reached = i;
      if (state !== E_ChestState.Claimable) anim_get.stop();
      else if (!anim_get.isPlaying) anim_get.play(null, -1);
      ctrl_state.selectedIndex = state;
    });
    tween(this.board.reward_progress)
      .to(0.3, { fillAmount: reached / 2 }, 'quadOut')
      .start();
  }

  /** Claims a chest, or shows the content of a locked one. */
  tap(index: number): void {
    const chapter = this.#chapter;
    const chest = this.chestList[index];
    if (!chapter || !chest) return;
    const state = chestState(chapter, index);
    if (state === E_ChestState.Claimable) fm.StageCtrl.CS_StageReward(chapter.Stage);
    else if (state === E_ChestState.Locked) {
      const reward = [chapter.Award1, chapter.Award2, chapter.Award3][index] ?? [];
      showChest(chest, { Status: state, Award: reward });
    }
  }
}
