import { Component, type GameNode, type Sprite } from '../../engine';
import type { EventRecord } from '../contracts';
import type { GameManager } from '../manager/GameManager';

/** A gate of one or two doors. */
export class PropGroup extends Component {
  // bound in the prefab
  img1: Sprite | null = null;
  img2: Sprite | null = null;
  walls: GameNode[] = [];
  Pillars: Sprite[] = [];
  pros: Sprite[] = [];
  // prefabs
  propSkillDoor = '';
  propDoor = '';
  propToggle = '';
  /** Number of its doors. */
  groupType: 1 | 2 = 1;

  GameMgr!: GameManager;
  IsGuideProp = false;
  GuidePropParent: GameNode | null = null;

  /** Each list has an entry for each door: `E_EventType`, then the event's values. */
  initProp(
    _kinds: number[],
    _values1: EventRecord['EventValue1'][],
    _values2: EventRecord['EventValue2'][],
    _values3: EventRecord['EventValue3'][],
  ): void {}

  /** These cards were learnt. */
  updateProp(_cardIds: readonly number[]): void {}

  /** The cards that its doors offer. */
  getShowSkilId(): number[] {
    return [];
  }

  changePropParent(): void {}

  resumePropParent(): void {}
}
