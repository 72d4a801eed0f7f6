import { E_JumpType } from '../../../content/enums';
import { fm } from '../../framework';
import { jumps } from '../shared/jumps';

jumps({ [E_JumpType.HeroStar]: { open: (done) => fm.uiCtrl.jumpTo(E_JumpType.HeroList, done) } });
