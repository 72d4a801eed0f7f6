import { E_JumpType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { jump } from '../../framework';
import { jumps } from '../shared/jumps';

jumps({
  [E_JumpType.StaminaPatrol]: {
    openId: E_OpenId.Patrol,
    // Dialogs below the patrol stay open.
    open: (done) => {
      jump(E_JumpType.StaminaPatrol, done);
      return false;
    },
  },
});
