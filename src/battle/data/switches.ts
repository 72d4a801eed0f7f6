import { fm } from '../../framework';
import { GameConfig } from './GameConfig';

/** Switches that are kept on the device, each with its storage key. */
const keys = {
  OpenJumpLab: 'OpenJumpLab',
  OpenShowHpBar: 'OpenShowHpBar',
  OpenAutoHeroSkill: 'AutoHeroSkill',
  OpenChangeBossTimeScale: 'OpenChangeBossTimeScale',
} as const;

export type Switch = keyof typeof keys;

/** Called at the start of a battle. A switch is on until the player turns it off. */
export function readSwitches(): void {
  for (const [name, key] of Object.entries(keys) as [Switch, string][])
    GameConfig.instance[name] = fm.sdkCtrl.getStorageNumber(key, 1) !== 0;
}

/** Turns a switch on or off, for this and later battles. */
export function flipSwitch(name: Switch): void {
  const config = GameConfig.instance;
  config[name] = !config[name];
  fm.sdkCtrl.setStorageBoolean(keys[name], config[name]);
}
