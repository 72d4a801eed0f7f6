import { WHOLE } from '../../../content/units';
import { Cfg } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { EventRecord } from '../contracts';
import { E_EventType, E_PropTag, E_PropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { DoorSpName } from '../data/names';
import { cardTitle, labelColor } from './cardText';
import type { GateDoor } from './GateDoor';
import { attributeSign, bargain, gainSign } from './gifts';
import type { PropGroup } from './PropGroup';
import { trialDoor } from './trialDoor';

/** `Prop` id of the item that speeds up the map. Its door has a text and a frame of its own. */
const SPEED_PROP = 901;

/** Doors for hp, experience and energy, by kind. */
const gainDoors: Readonly<Record<number, { tag: E_PropTag; color: number }>> = {
  1: { tag: E_PropTag.HpDoor, color: 8 },
  2: { tag: E_PropTag.ExpDoor, color: 7 },
  3: { tag: E_PropTag.EnergyDoor, color: 6 },
};

const propTexts: Readonly<Record<number, (value: number) => string>> = {
  [E_PropType.Crazy]: () => '狂化',
  [E_PropType.Sprint]: () => '冲刺',
  [E_PropType.EquipDoor]: (value) => `攻击力+${value}`,
};

/** Opens an ordinary door: a picture of the atlas, and a text. */
function openSign(door: GateDoor, { propDoor }: PropGroup, tag: E_PropTag, frame: string, icon: string, text: string, color: number): true {
  door.open(propDoor, tag, frame, text, labelColor(color));
  door.setIcon(icon);
  return true;
}

type Open = (door: GateDoor, event: EventRecord, group: PropGroup) => boolean;

/** By `E_EventType`: what the door shows and gives. False: it has nothing to offer. */
export const doorKinds: Readonly<Record<number, Open>> = {
  [E_EventType.PropItem](door, { EventValue1: [kind = 0], EventValue2: [rate = 0] }, { propDoor }) {
    const gain = gainDoors[kind];
    // Hp are given in whole percent.
    const randHp = Math.floor(rate / 100);
    const sign = gainSign(kind, rate, gain?.tag === E_PropTag.HpDoor ? randHp : undefined);
    if (!gain || !sign) return true;
    door.open(propDoor, gain.tag, DoorSpName.GreenDoor, sign.gift.doorStr, labelColor(gain.color));
    door.setUrl(RemoteUtil.getEventAttrIcon(sign.icon), '', 1);
    door.gift = { doorStr: sign.gift.doorStr, randHp, ExpRate: rate, EnergyRate: rate };
    return true;
  },
  [E_EventType.Skill](door, { EventValue1: [card = 0], EventValue2: [style], EventValue3: [rule] }, { propSkillDoor, cards }) {
    door.isPlain = style === 1;
    door.open(propSkillDoor, door.index ? E_PropTag.Skill2Door : E_PropTag.Skill1Door, DoorSpName.YellowDoor);
    return cards.offer(door, card, rule === 1);
  },
  [E_EventType.Attribute](door, { EventValue1: [rate = 0], EventValue2: [attrId = 0] }, { propDoor }) {
    const { gift, icon } = attributeSign(attrId, rate);
    door.open(propDoor, E_PropTag.AttrDoor, DoorSpName.BlueDoor, gift.doorStr, labelColor(1));
    door.setUrl(RemoteUtil.getEventAttrIcon(icon), DoorSpName.AttrBg);
    door.gift = gift;
    return true;
  },
  [E_EventType.ThreeSkill](door, { EventValue1: [chooseDlgType = 2] }, group) {
    door.gift = { chooseDlgType };
    return openSign(door, group, E_PropTag.ShopDoor, DoorSpName.PurpleDoor, DoorSpName.GetSkill, '获得技能', 9);
  },
  [E_EventType.Sprint](door, _event, group) {
    door.gift = { doorStr: '冲！' };
    return openSign(door, group, E_PropTag.SprintDoor, DoorSpName.GreenDoor, DoorSpName.Sprint, '冲刺', 13);
  },
  [E_EventType.Wheel](door, { EventValue1, EventValue2 }, group) {
    door.gift = { rangeCount: EventValue1, rangeWeight: EventValue2 };
    return openSign(door, group, E_PropTag.AngleDoor, DoorSpName.PurpleDoor, DoorSpName.Boss, '天使转盘', 5);
  },
  [E_EventType.Demo]: trialDoor,
  [E_EventType.Devil](door, event, group) {
    door.gift = bargain(event);
    return openSign(door, group, E_PropTag.DevilDoor, DoorSpName.RedDoor, DoorSpName.Devil, '恶魔契约', 5);
  },
  [E_EventType.BulletAttr](door, { EventValue1: [rate = 0], EventValue2: [skill = 0], EventValue3: [kind = 2] }, group) {
    const core = group.GameMgr.skills.records.getCoreBaseIdByBulletId(skill);
    const doorStr = `伤害+${rate / 100}%`;
    door.open(group.propDoor, E_PropTag.BulletAttrDoor, DoorSpName.BlueDoor, doorStr, labelColor(3));
    if (core) door.setUrl(RemoteUtil.getSkillIcon(Cfg.get('CoreBase', core)?.Icon || core), DoorSpName.BulletAttrBg);
    else console.warn('corebaseId is null', skill, rate);
    door.gift = { addValue: rate, addBulletId: skill, addType: kind, doorStr };
    return true;
  },
  [E_EventType.SpeedUp](door, { EventValue1: [speedUp = 0], EventValue2: [attackSpeed = 0] }, group) {
    if (attackSpeed) GameConfig.instance.CDMultiple = WHOLE / attackSpeed;
    door.gift = { speedUp };
    return speedUp > 0
      ? openSign(door, group, E_PropTag.SpeedUpDoor, DoorSpName.BlueDoor, DoorSpName.SpeedUp, '移速上升', 11)
      : openSign(door, group, E_PropTag.SpeedUpDoor, DoorSpName.RedDoor, DoorSpName.SpeedDown, '移速下降', 12);
  },
  // The door shows the first card. All its cards are learnt even if they cannot be drawn, so the door is never empty.
  [E_EventType.MoreSkill](door, { EventValue1 }, { propSkillDoor }) {
    const card = Cfg.get('CoreSkill', EventValue1[0] ?? 0);
    if (!card) {
      console.warn('三选一事件门没有随到技能！！');
      return false;
    }
    door.open(propSkillDoor, E_PropTag.MoreSkillDoor, DoorSpName.YellowDoor, cardTitle(card));
    door.setIcon(card.Icon);
    door.gift = { moreSkillIds: EventValue1 };
    return true;
  },
  [E_EventType.GameProp](door, { EventValue1: [propId = 0] }, { propDoor }) {
    const row = Cfg.get('Prop', propId);
    if (!row) return false;
    const isSpeed = propId === SPEED_PROP;
    const text = isSpeed ? '移速上升' : (propTexts[row.Type]?.(row.CF1) ?? '');
    door.open(propDoor, E_PropTag.General, isSpeed ? DoorSpName.BlueDoor : DoorSpName.YellowDoor, text, labelColor(isSpeed ? 11 : 13));
    door.setUrl(RemoteUtil.getGameItemImg(row.Icon), '', 1.2);
    door.gift = { propType: row.Type, propCF1: row.CF1, propCF2: row.CF2, propCF3: row.CF3, doorStr: `攻击+${row.CF1}` };
    return true;
  },
};
