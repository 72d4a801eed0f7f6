import { Cfg, fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { challenge } from './challenge';
import type { Mode } from './Mode';

/** One opponent at the end of an empty way: the model for boss trial, guild boss and arena. */
export const loneFoe: Mode = {
  ...challenge,
  choices: () => GameConfig.instance.BossChooseCount,
  hasLines: false,
  hasProgress: false,
  hasLevels: false,
  crowd: 0,
};

/** Creates a level of one line, with the monsters of the land, which a boss may summon. */
export function clearWay([picture]: readonly string[]): void {
  const land = Cfg.allArr('Stage').find(({ Map: [ground] }) => ground === picture);
  fm.GameCtrl.level.use({ areas: [], monsterIds: land?.MonsterGroupPool ?? [] });
  GameConfig.instance.MapConfig.FinallyLineCount = 1;
}
