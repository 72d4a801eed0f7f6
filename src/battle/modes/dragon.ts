import { fm } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameData } from '../data/GameData';
import { challenge, groundOf } from './challenge';
import type { Mode } from './Mode';
import { deliver } from './results';

/** A dragon crawls along a path to the hero, while the map does not move (`scene/SnakeFight.ts`). */
export const dragon: Mode = {
  ...challenge,
  start: (begun, lost) => fm.bossCtrl.CS_DragonFight_DragonFightStart(fm.bossCtrl.DragonInfo?.NextStage ?? 1, begun, lost),
  place: () => ({ ground: groundOf('1') }),
  mapId: () => GameData.I.DragonData?.Stage?.StageId,
  begin: ({ snake }) => snake.createSnake(),

  isStill: true,
  hasLines: false,
  hasProgress: false,
  hasEquipmentChoices: true,
  hasLevels: false,
  crowd: 1,

  report({ snake }, isWin) {
    const result = snake.snakeOver(isWin, snake.snakeKillMe);
    // Nothing counts for a player who flees.
    const harm = snake.snakeKillMe ? snake.harm : 0;
    deliver((lost) => fm.bossCtrl.CS_DragonFight_DragonFightEnd(result, harm, lost), GameStart.FightEnd);
    return { mapId: fm.bossCtrl.DragonInfo?.NextStage ?? 0 };
  },
};
