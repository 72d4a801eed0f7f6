import type { EventRow } from '../../auto/tables';
import { Cfg } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Card } from '../contracts';
import { E_PropTag, E_PropType, E_SkillDropType } from '../data/enums';
import { DoorSpName } from '../data/names';
import { weightedRandom } from '../manager/chance';
import type { Gift } from './Gift';
import { bargain, drawAttribute, drawGain, type Sign } from './gifts';
import type { PropDrop } from './PropDrop';

/** Parameters of a drop. */
export interface DropOrder {
  propId: number;
  /** Id of a card or event, or an amount. */
  value: number;
  width: number;
  /** Kind of the text of a door with equipment. */
  label: number;
}

/** `EventPool` id for the attributes that doors give. */
const ATTRIBUTES = 2001;
const SET_LABEL = 1;

const labelOf = (label: number): string => (label === SET_LABEL ? '神话装备套装' : '');

/** The given card, if doors may offer it; for id 0 a random card. */
function drawCard({ manager }: PropDrop, id: number): Card | undefined {
  const { draws } = manager.skills;
  return id ? draws.getSkillOne2(id) : draws.randSkillByWeight(false, undefined, 1)[0];
}

function showCard(drop: PropDrop, { value, width }: DropOrder): boolean {
  const card = drawCard(drop, value);
  if (!card) {
    console.warn('找不到可学技能');
    return false;
  }
  drop.setTag(E_PropTag.SkillDrop);
  drop.card.show(card, width);
  drop.manager.doors.addSkillPropDropDoor(drop);
  return true;
}

function showSign(drop: PropDrop, sign: Sign | undefined): void {
  if (!sign) return;
  drop.gift = sign.gift;
  drop.face.setUrl(RemoteUtil.getEventAttrIcon(sign.icon));
  drop.face.setLabel(sign.gift.doorStr ?? '');
}

/** Shows a door whose effect is defined by `gift`. */
function showOffer(drop: PropDrop, tag: E_PropTag, icon: string, frame: string, width: number, gift: Gift): void {
  drop.setTag(tag);
  drop.gift = gift;
  drop.face.setIcon(icon);
  drop.face.setLabel(gift.doorStr ?? '');
  drop.face.setDoor(frame, width);
}

const eventOf = (id: number): EventRow | undefined => Cfg.get('Event', id);

/** By `E_SkillDropType`: sets content and look of the drop. False if there is nothing to offer. */
export const dropKinds: Readonly<Record<number, (drop: PropDrop, order: DropOrder) => boolean>> = {
  [E_SkillDropType.Skill]: (drop, order) => showCard(drop, { ...order, width: 0 }),
  [E_SkillDropType.Door]: showCard,
  [E_SkillDropType.Buff](drop, { width }) {
    const event = eventOf(weightedRandom(Cfg.get('EventPool', ATTRIBUTES)?.EventWeight ?? []) ?? 0);
    if (!event) return false;
    drop.setTag(E_PropTag.SkillDrop);
    showSign(drop, drawAttribute(event));
    drop.face.setDoor(DoorSpName.BlueDoor, width, 0);
    drop.manager.doors.addSkillPropDropDoor(drop);
    return true;
  },
  [E_SkillDropType.Buff2](drop, { value }) {
    const event = eventOf(value);
    if (!event) return false;
    drop.setTag(E_PropTag.General);
    showSign(drop, drawAttribute(event));
    drop.gift.propType = E_PropType.BuffDoor;
    return true;
  },
  [E_SkillDropType.TTOSkill](drop, { width }) {
    showOffer(drop, E_PropTag.ShopDoor, DoorSpName.GetSkill, DoorSpName.PurpleDoor, width, { doorStr: '获得技能' });
    return true;
  },
  [E_SkillDropType.Angle](drop, { value, width }) {
    const event = eventOf(value);
    if (!event) return false;
    const gift = { propType: E_PropType.AngleDoor, doorStr: '天使转盘', rangeCount: event.EventValue1, rangeWeight: event.EventValue2 };
    showOffer(drop, E_PropTag.General, DoorSpName.Boss, DoorSpName.PurpleDoor, width, gift);
    return true;
  },
  [E_SkillDropType.Devil](drop, { value, width }) {
    const event = eventOf(value);
    if (!event) return false;
    const gift = { propType: E_PropType.DevilDoor, doorStr: '恶魔契约', ...bargain(event) };
    showOffer(drop, E_PropTag.General, DoorSpName.Devil, DoorSpName.RedDoor, width, gift);
    return true;
  },
  [E_SkillDropType.Equip](drop, { propId, value, width, label }) {
    const gift = { propType: E_PropType.EquipDoor, propCF1: value, doorStr: label ? labelOf(label) : `攻击+${value}` };
    showOffer(drop, E_PropTag.General, '', DoorSpName.YellowDoor, width, gift);
    drop.face.setImg(propId);
    return true;
  },
  [E_SkillDropType.Prop](drop, { value, width }) {
    const event = eventOf(value);
    const sign = event && drawGain(event);
    if (!sign) return false;
    drop.setTag(E_PropTag.General);
    showSign(drop, sign);
    drop.face.setDoor(DoorSpName.GreenDoor, width);
    return true;
  },
};
