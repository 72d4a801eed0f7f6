import { E_RewardStatus } from '../../../content/vocabulary';
import type { UI_MissionItem } from '../../auto/Mission/UI_MissionItem';
import type { TaskInfo } from '../../auto/messages';
import { showItem } from '../Common/showItem';
import { taskText } from './taskRows';

/** Pages of the bar's colour controller. */
const GREEN = 0;
const ORANGE = 1;

type Row = Pick<UI_MissionItem, 'txt_title' | 'bar_mission' | 'ctrl_state' | 'comp_item'>;

/** Fills a row of a task or an achievement. Both have the same layout. */
export function showGoal(row: Row, { TaskType, Value, Max, Status, Reward }: Omit<TaskInfo, 'Id'>): void {
  row.txt_title.text = taskText(TaskType, Value, Max);
  row.bar_mission.max = Max;
  row.bar_mission.value = Value;
  row.bar_mission.gClA(0).selectedIndex = Status === E_RewardStatus.NotReached ? ORANGE : GREEN;
  row.ctrl_state.selectedIndex = Status;
  const [first] = Reward;
  row.comp_item.visible = first !== undefined;
  showItem(row.comp_item, first);
}
