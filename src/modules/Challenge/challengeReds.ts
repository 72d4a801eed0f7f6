import { E_SystemRedType } from '../../../content/enums';
import type { SCTalentPage } from '../../auto/messages';
import { fm, redDots } from '../../framework';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { E_SystemCtrl } from '../System/E_System';
import { E_GameCtrl } from '../shared/E_Game';
import { told } from '../shared/redRules';
import { E_ChallengeRedKey } from './E_ChallengeRedKey';

const hasSweeps = (page: SCTalentPage | undefined): boolean => page !== undefined && page.SweepTime < page.MaxSweepTime;

redDots({
  R_ChallengeRed: {
    key: E_IslandRedKey.Challenge,
    children: [E_ChallengeRedKey.ChallengeTalent, E_ChallengeRedKey.ChallengePet, E_ChallengeRedKey.ChallengeBoss],
  },
  R_ChallengeTalentRed: {
    key: E_ChallengeRedKey.ChallengeTalent,
    after: () => [
      [fm.GameCtrl, E_GameCtrl.FreshTalentPage],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => told(E_SystemRedType.TalentBattle) || hasSweeps(fm.GameCtrl.talentPageData),
  },
  R_ChallengePetRed: {
    key: E_ChallengeRedKey.ChallengePet,
    after: () => [
      [fm.GameCtrl, E_GameCtrl.FreshPetPage],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => told(E_SystemRedType.PetBattle) || hasSweeps(fm.GameCtrl.PetPageData),
  },
  R_ChallengeBossRed: {
    key: E_ChallengeRedKey.ChallengeBoss,
    after: () => [[fm.SystemCtrl, E_SystemCtrl.SystemRed]],
    rule: () => told(E_SystemRedType.BossTrialSweep),
  },
});
