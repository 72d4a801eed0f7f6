import { fm } from '../../framework';
import { GameConfig } from './GameConfig';
import { GameData } from './GameData';
import { Player_Stat, Teammales_Stat } from './SkillStats';

/**
 * Resets everything that outlives a battle. Called before the next battle is prepared. Pause and speed are reset by
 * the scene when it ends.
 */
export function resetBattle(): void {
  Object.assign(GameConfig.instance, {
    IsHeroDie: false,
    HeroLevel: 1,
    CDMultiple: 1,
    SurBladeBomb: false,
    WatchVideoTime: 0,
    WatchVideo2Time: 0,
    ChooseDlg2Count: 1,
  } satisfies Partial<GameConfig>);

  const data = GameData.I;
  data.clearLevel();
  data.IsNewPlayer = false;
  data.impactSkillData = null;

  Player_Stat.instance.reset();
  Teammales_Stat.instance.reset();

  fm.GameCtrl.eventAddCnt = 0;
  fm.itemCtrl.levelResutlItems = [];
}
