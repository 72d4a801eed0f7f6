import { E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { readSwitches } from '../data/switches';

/** Sets up `GameConfig` for the starting battle. */
export function applyTuning(): void {
  const config = GameConfig.instance;
  const { battleConf } = GameData.I;
  readSwitches();
  // The first battle comes before the client knows which functions are unlocked.
  config.OpenHeroSkill = !fm.userCtrl.hasMainScene || fm.SystemCtrl.isFunctionUnlock(E_OpenId.ChangeHero);
  config.OpenTouchHeroDie = false;
  config.ExpDis = battleConf.expDis;
  config.InvincibleTime = battleConf.invincibleTime;
  // The field is drawn smaller than the screen, so everything measured on the screen is longer on the map.
  const scale = battleConf.battlefieldScale;
  config.BattlefieldScale = scale;
  config.MoveDisRate = 1 / scale;
  config.HeroMaxDisX = scale === 1 ? 230 : 340;
  config.HeroMaxDisY = 881 / scale;
  config.HeroMinDisY = -453 / scale;
  config.HeroBossDis = 500 / scale;
  config.BossWarningDis = 900 / scale;
  Object.assign(config.MapConfig, {
    RandLine: battleConf.monLineType !== 1,
    OneLineMonsterCount: battleConf.monLineMax,
    SingleMonsterHeight: battleConf.monLineSpace,
    BgMoveSpeed: battleConf.BgMoveSpeed,
    MonsterIntervalCount: battleConf.monAreaLine,
    BgMoveSpeedDoorAdd: 0,
    FirstRowPosX: scale === 1 ? -225 : -340,
  } satisfies Partial<typeof config.MapConfig>);
}
