import { fm } from '../../framework';
import { BattleState } from './BattleState';
import { GameConfig } from './GameConfig';
import { GameData } from './GameData';
import { Player_Stat, Teammales_Stat } from './SkillStats';

/** Called before the next battle is prepared: nothing is left of the last one. */
export function resetBattle(): void {
  Object.assign(GameConfig.instance, new BattleState());
  GameData.I.clearLevel();
  Player_Stat.instance.reset();
  Teammales_Stat.instance.reset();
  fm.itemCtrl.levelResutlItems = [];
}
