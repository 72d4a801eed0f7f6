import { E_SystemRedType } from '../../../content/enums';
import type { SCTalentPage } from '../../auto/messages';
import { fm } from '../../framework';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { redDots } from '../shared/redDots';
import { E_ChallengeRedKey } from './E_ChallengeRedKey';

const hasSweeps = (page: SCTalentPage | undefined): boolean => page !== undefined && page.SweepTime < page.MaxSweepTime;

redDots([
  {
    key: E_IslandRedKey.Challenge,
    children: [E_ChallengeRedKey.ChallengeTalent, E_ChallengeRedKey.ChallengePet, E_ChallengeRedKey.ChallengeBoss],
  },
  { key: E_ChallengeRedKey.ChallengeTalent, told: E_SystemRedType.TalentBattle, rule: () => hasSweeps(fm.GameCtrl.talentPageData) },
  { key: E_ChallengeRedKey.ChallengePet, told: E_SystemRedType.PetBattle, rule: () => hasSweeps(fm.GameCtrl.PetPageData) },
  { key: E_ChallengeRedKey.ChallengeBoss, told: E_SystemRedType.BossTrialSweep },
]);
