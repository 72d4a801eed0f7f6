import { fm } from '../../framework';
import { GameData } from '../data/GameData';
import { challenge, groundOf } from './challenge';
import type { Mode } from './Mode';

/** For testers: a boss of their choice, without the server. */
export const testBoss: Mode = {
  ...challenge,
  start(begun) {
    fm.GameCtrl.level.useClientConfig();
    begun();
  },
  place: () => ({ ground: groundOf('1') }),
  mapId: undefined,
  hasLines: false,
  hasProgress: false,
  levelNeeds: () => [],
  bosses: () => ({ bossLine: [1], bossData: [GameData.I.testBossId], atkCFs: [], hpCFs: [], deadDrop: [] }),
  report: undefined,
};

/** For testers: a stage without a result. */
export const testStage: Mode = { ...challenge, hasStageRow: true, hasTimeLines: false, report: undefined };
