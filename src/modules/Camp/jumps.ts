import { E_JumpType } from '../../../content/enums';
import { fm } from '../../framework';
import { jumps, showOnce } from '../shared/jumps';

jumps({
  [E_JumpType.Camp]: { open: (done) => showOnce(fm.campCtrl.guildId > 0 ? 'UI_CampView' : 'UI_CampListView', done) },
});
