import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { setting } from '../../modules/shared/settings';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';

const measures = {
  OneLineMonsterCount: E_GlobalConfigKey.MonLineMax,
  SingleMonsterHeight: E_GlobalConfigKey.MonLineSpace,
  BgMoveSpeed: E_GlobalConfigKey.BgMoveSpeed,
  MonsterIntervalCount: E_GlobalConfigKey.MonAreaLine,
  MonsterStartPosY: E_GlobalConfigKey.MonsterStartPosY,
  EntryHeight: E_GlobalConfigKey.EntryHeight,
} as const;

/** A global setting, or the built-in default if it is missing or 0. */
const read = (key: E_GlobalConfigKey, builtIn: number): number => setting(key) || builtIn;

/** Takes the map's measures from the tables, once for each run of the client. */
export function tuneMap(): void {
  const config = GameConfig.instance;
  const { MapConfig } = config;
  if (config.IsInitMapConf) return;
  config.IsInitMapConf = true;
  MapConfig.RandLine = read(E_GlobalConfigKey.MonLineType, 0) !== 1;
  for (const [field, key] of Object.entries(measures) as [keyof typeof measures, E_GlobalConfigKey][])
    MapConfig[field] = read(key, MapConfig[field]);
  MapConfig.MonsterIntervalCount += MapConfig.BigLineCount - 1;
  config.ExpDis = read(E_GlobalConfigKey.ExpDis, config.ExpDis);
  GameData.I.setBattleConf();
}
