import { E_JumpType } from '../../../content/enums';
import { show } from '../../framework';
import { jumps } from '../shared/jumps';

jumps({ [E_JumpType.Equip]: { open: (done) => show('UI_EquipPage', { tab: 1 }, done) } });
