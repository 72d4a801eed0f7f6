import { WHOLE } from '../../../content/units';
import type { PropRow } from '../../auto/tables';
import type { Point } from '../../engine';
import { E_PropType, E_SkillDropType } from '../data/enums';
import { PropPoolName } from '../data/names';
import type { Game } from './Game';

const COIN = 100;
const FLIGHT = 0.5;

/** Creates a drop of a dying boss. Doors appear where the boss stood. */
export function dropBossItem({ drops, layers }: Game, { Id, Type, CF1, CF2 }: PropRow, from: Point, to: Point): void {
  if (Type === E_PropType.DevilDoor) drops.createSkillDrop(Id, from, CF1, E_SkillDropType.Devil, CF2, false);
  else if (Type === E_PropType.AngleDoor) drops.createSkillDrop(Id, from, CF1, E_SkillDropType.Angle, CF2, false);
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
