import type { CoreSkillRow, EventRow } from '../../auto/tables';
import { Component, type GameNode, type Label } from '../../engine';
import type { GameManager } from '../manager/GameManager';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';

/** Everything that lies on the map by itself: cards, doors, coins, orbs. */
export class PropDrop extends Component {
  // bound in the prefab
  label: Label | null = null;
  imgNode: GameNode | null = null;
  imgMask: GameNode | null = null;
  particleSystem: GameNode | null = null;
  content: GameNode | null = null;
  efx: CSpine | null = null;
  /** Pillars of a door. */
  walls: CLoader[] = [];
  imgBg: CLoader | null = null;
  /** Prefab. */
  propToggle = '';

  /** The card that it offers; 0: none. */
  skillId = 0;
  IsCore = false;
  /** What it gives; `id` is an attribute, `lab` the text that flies up. */
  Data = { value1: 0, value2: 0, value3: 0, id: 0, lab: '' };
  /** The battle's `E_ItemType`, for those with the tag `General`. */
  propType = 0;

  /** Begins a life. */
  initStatus(): void {}

  setPoolName(_name: string): void {}

  /** A wall with a number: a shot has hit it. */
  reduceDoorLab(_n: number): void {}

  /** `E_PropTag`. */
  setTag(_tag: number): void {}

  setImg(_propId?: number, _url?: string, _frame?: string): void {}

  setImg2(_icon: string, _frame: string): void {}

  setMc(_effectId: number, _callback?: () => void): void {}

  setSpine(_effectId: number): void {}

  showSpine(): void {}

  setSkillInfo(_text: string): void {}

  setDoorLable(_text: string): void {}

  /** `kind` is an `E_SkillDropType`. */
  setDoorInfo(_text: string, _kind: number, _width: number): void {}

  setDoorWidth(_width: number): void {}

  setBuffDoorInfo(_event: EventRow, _width: number): void {}

  setBuffDropInfo2(_event: EventRow): void {}

  setDevilInfo(_eventId: number): void {}

  setAngleInfo(_eventId: number): void {}

  setPropInfo(_eventId: number): void {}

  setEquipInfo(_atk: number): void {}

  /** The row of pips of a card. */
  addSkillLayout(_card: CoreSkillRow): void {}

  updateSkillLayoutBlink(): void {}

  /** Whether its card can no longer be learnt and gives way to another. */
  isFreshDoorSkill(): boolean {
    return false;
  }

  /** These cards were learnt. */
  freshSameSkill(_cardIds: readonly number[]): void {}

  /** An orb flies to the hero once he is near; it pays when it arrives. */
  flyAction(_manager: GameManager, _pay: () => void): void {}

  /** A bottle that the hero has touched. */
  addExpDrop(_manager: GameManager, _pay: () => void): void {}

  removeSelf(): void {}
}
