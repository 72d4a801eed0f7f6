import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';

/** Copies the measures of the starting battle into `GameConfig`. */
export function applyTuning(): void {
  const config = GameConfig.instance;
  const { battleConf } = GameData.I;
  Object.assign(config.MapConfig, {
    RandLine: battleConf.monLineType !== 1,
    OneLineMonsterCount: battleConf.monLineMax,
    SingleMonsterHeight: battleConf.monLineSpace,
    BgMoveSpeed: battleConf.BgMoveSpeed,
    MonsterIntervalCount: battleConf.monAreaLine,
    BgMoveSpeedDoorAdd: 0,
  } satisfies Partial<typeof config.MapConfig>);
  config.ExpDis = battleConf.expDis;
  config.InvincibleTime = battleConf.invincibleTime;
  config.BattlefieldScale = battleConf.battlefieldScale;
}
