import { T_GameMode } from '../../modules/shared/E_Game';
import { arena } from './arena';
import { bossTrial } from './bossTrial';
import { dragon } from './dragon';
import { endless } from './endless';
import { guildBoss } from './guildBoss';
import type { Mode } from './Mode';
import { stage } from './stage';
import { talent } from './talent';
import { team } from './team';
import { testBoss, testStage } from './testers';
import { waves } from './waves';

/**
 * All kinds of battle. A new one is a file here, a row in this table, and an entrance somewhere in `src/modules` that calls
 * `GameStart.FightStart` with its `T_GameMode`.
 */
export const modes: Readonly<Record<T_GameMode, Mode>> = {
  [T_GameMode.Normal]: stage,
  [T_GameMode.Endless]: endless,
  [T_GameMode.Boss]: bossTrial,
  [T_GameMode.Snake]: dragon,
  [T_GameMode.Crusade]: guildBoss,
  [T_GameMode.Talent]: talent,
  [T_GameMode.Pet]: waves,
  [T_GameMode.Pvp]: arena,
  [T_GameMode.Team]: team,
  [T_GameMode.Test_1]: testBoss,
  [T_GameMode.Test_2]: testStage,
  [T_GameMode.Test_3]: testStage,
  [T_GameMode.LevelArea]: testStage,
};
