import { E_JumpType } from '../../../content/enums';
import { jumps } from '../shared/jumps';

jumps({ [E_JumpType.MonthCard]: { paid: true } });
