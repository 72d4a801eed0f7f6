import { clamp, type Point } from '../../engine';
import { E_PropType, E_SkillDropType } from '../data/enums';
import { PropPoolName } from '../data/names';
import { type DropOrder, dropKinds } from '../prop/dropKinds';
import type { Game } from './Game';

const RISE = 200;
/** Number of rows ahead at which a card lands. */
const CARD_ROWS = [6, 9];
/** Distance by which a door may reach over the edge of the field. */
const OVER = 45;
const DOOR_WIDTH = 120;

/** Kinds of drops by the item type of the table `Prop`. */
export const dropKindOf: Readonly<Record<number, E_SkillDropType>> = {
  [E_PropType.Skill]: E_SkillDropType.Skill,
  [E_PropType.SkillDoor]: E_SkillDropType.Door,
  [E_PropType.BuffDoor]: E_SkillDropType.Buff,
  [E_PropType.BuffDoor2]: E_SkillDropType.Buff2,
  [E_PropType.TTOSkillDoor]: E_SkillDropType.TTOSkill,
  [E_PropType.AngleDoor]: E_SkillDropType.Angle,
  [E_PropType.DevilDoor]: E_SkillDropType.Devil,
  [E_PropType.EquipDoor]: E_SkillDropType.Equip,
  [E_PropType.PropDoor]: E_SkillDropType.Prop,
};

/** Pool and prefab of drops that are not doors. */
const bodies: Readonly<Record<number, [pool: string, prefab: string]>> = {
  [E_SkillDropType.Skill]: [PropPoolName.skillDrop, 'prefab/prop/prop-skill-drop'],
  [E_SkillDropType.Buff2]: [PropPoolName.buffDrop, 'prefab/prop/prop-buff-drop'],
};
const door: [string, string] = [PropPoolName.doorDrop, 'prefab/prop/prop-skill-door-drop'];

/** Height by which a door rises, if it is not `RISE`. */
const rises: Readonly<Record<number, number>> = { [E_SkillDropType.Angle]: 250, [E_SkillDropType.TTOSkill]: 0, [E_SkillDropType.Prop]: 0 };

interface Order extends DropOrder {
  pos: Point;
  /** An `E_SkillDropType`. */
  kind: number;
  isLimited: boolean;
}

/** Creates a card, which lands some rows ahead, or a door, which rises on the spot. */
export function dropDoor({ drops, gameMgr, lines }: Game, order: Order): void {
  const { kind, pos, isLimited } = order;
  const width = order.width || DOOR_WIDTH;
  const drop = drops.take(...(bodies[kind] ?? door));
  if (!dropKinds[kind]?.(drop, { ...order, width })) {
    drop.removeSelf();
    return;
  }
  const from = { x: isLimited && order.width ? within(pos.x, lines.side - width / 2 + OVER) : pos.x, y: pos.y };
  if (kind === E_SkillDropType.Skill) {
    drops.place(drop, from, CARD_ROWS);
    return;
  }
  drops.lay(drop, from, false);
  // What lies on the way keeps to its cell: higher up a gate or monsters may stand.
  const rise = isLimited ? 0 : (rises[kind] ?? RISE);
  const aside = gameMgr.doors.hasDoorPosY(from.y + rise);
  drops.landing.dropSkillAction(drop.node, { x: from.x, y: from.y + aside }, rise, () => gameMgr.doors.recordDoorPos(drop.node));
}

/** `x`, moved so that it is at most `side` away from the middle. */
function within(x: number, side: number): number {
  return side < 0 ? 0 : clamp(x, -side, side);
}
