import { E_JumpType } from '../../../content/enums';
import { fm } from '../../framework';
import { jumps } from '../shared/jumps';

jumps({ [E_JumpType.DailyTask]: { open: (done) => fm.taskCtrl.openMissionDlg(done) } });
