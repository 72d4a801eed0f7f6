import { WHOLE } from '../../../content/units';
import type { PropRow } from '../../auto/tables';
import type { Point } from '../../engine';
import { E_PropType, E_SkillDropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { PropPoolName } from '../data/names';
import type { Game } from './Game';

const COIN = 100;
const FLIGHT = 0.5;
/** Seconds of battle time until a door appears: by then the boss has nearly collapsed. */
const COLLAPSE = 0.6;

const doors: Readonly<Record<number, E_SkillDropType>> = {
  [E_PropType.DevilDoor]: E_SkillDropType.Devil,
  [E_PropType.AngleDoor]: E_SkillDropType.Angle,
};

/** Creates a drop of a dying boss. Doors appear where the boss stood. */
export function dropBossItem(game: Game, { Id, Type, CF1, CF2 }: PropRow, from: Point, to: Point): void {
  const { drops, layers } = game;
  const door = doors[Type];
  if (door) game.scheduleOnce(() => drops.createSkillDrop(Id, from, CF1, door, CF2, false), COLLAPSE / GameConfig.instance.TimeScale);
  else if (Type === E_PropType.Blood || Type === E_PropType.Coin) {
    const isBlood = Type === E_PropType.Blood;
    const drop = isBlood
      ? drops.take(PropPoolName.blood, 'prefab/prop/prop-blood')
      : drops.take(PropPoolName.coin, 'prefab/prop/prop-coin');
    drop.Data.value1 = isBlood ? CF1 / WHOLE : COIN;
    drop.face.setImg(Id);
    drops.lay(drop, from, false, isBlood ? layers.NodeBulletArea : layers.NodeMap);
    drops.landing.burst(drop.node, to, FLIGHT);
  }
}
