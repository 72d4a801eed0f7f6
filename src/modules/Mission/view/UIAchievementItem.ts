import { UI_AchievementItem } from '../../../auto/Mission/UI_AchievementItem';
import type { AchievenmentInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showGoal } from '../showGoal';

/** The present tier of an achievement. */
@bindUI()
export class UIAchievementItem extends UI_AchievementItem {
  declare uiData: { index: number; info: AchievenmentInfo };

  override dataChanged(): void {
    const { TaskType, NowValue, Value, Status, Reward } = this.uiData.info;
    showGoal(this, { TaskType, Value: NowValue, Max: Value, Status, Reward });
  }

  tap_btn_get(): void {
    fm.taskCtrl.CS_Task_AchievementGet(this.uiData.info.Group);
  }
}
