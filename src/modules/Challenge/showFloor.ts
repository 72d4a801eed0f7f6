import type { UI_PetChallengeItem } from '../../auto/Challenge/UI_PetChallengeItem';
import type { UI_TalentChallengeItem } from '../../auto/Challenge/UI_TalentChallengeItem';
import { UI } from '../../framework';
import type { UIRewardFirstItem } from '../Common/view/UIRewardFirstItem';
import { FIRST_TIME, type FloorData } from './ladders';

export function showFloor(
  row: UI_TalentChallengeItem | UI_PetChallengeItem,
  { stageId, type, reward, rewardType, mopUpCount }: FloorData,
): void {
  UI.setVar1(row.lbl_stage, stageId);
  UI.setVar1(row.lbl_cnt, mopUpCount);
  row.ctrl_type.selectedIndex = type;
  row.ctrl_mopUp.selectedIndex = mopUpCount > 0 ? 0 : 1;
  row.list_reward.itemRenderer = (index, cell) => {
    const [itemId = 0, itemNum] = reward[index] ?? [];
    (cell as UIRewardFirstItem).setUIData({ itemId, itemNum, state: rewardType, isFirst: rewardType === FIRST_TIME });
  };
  row.list_reward.numItems = reward.length;
}
