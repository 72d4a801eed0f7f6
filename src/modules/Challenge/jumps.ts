import { E_JumpType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { show } from '../../framework';
import { jumps } from '../shared/jumps';

const open = (done: () => void): void => show('UI_ChallengeView', done);

jumps({
  [E_JumpType.Dungeon1]: { openId: E_OpenId.TalentChallenge, open },
  [E_JumpType.Dungeon2]: { openId: E_OpenId.PetChallenge, open },
});
