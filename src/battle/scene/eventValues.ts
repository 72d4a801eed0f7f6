import { E_BaseAttributeType } from '../../../content/enums';
import type { EventRecord } from '../contracts';
import { E_EventType } from '../data/enums';
import { GameData } from '../data/GameData';
import { getRandCountByArr, getRandNum } from '../manager/chance';

/** Stands for any id of the battle, learnt or not. */
const ANY = -1;

const oneOf = (list: readonly number[]): number[] => getRandCountByArr(list);
const within = (range: readonly number[]): number[] => {
  const value = getRandNum(range);
  return value === undefined ? [] : [value];
};

/** Ids from which the doors of a gate choose. Each one is chosen once, whether a learnt one was wanted or any. */
class Systems {
  readonly #learnt: Set<number>;
  readonly #all: Set<number>;

  constructor(learnt: readonly number[], all: readonly number[]) {
    this.#learnt = new Set(learnt);
    this.#all = new Set(all);
  }

  /** `ids`: -1 chooses any id, an empty list a learnt one. `usual`: default if none is left. */
  choose(ids: readonly number[], usual: number | undefined): number[] {
    if (ids.length && ids[0] !== ANY) return [...ids];
    const rest = ids.length ? this.#all : this.#learnt;
    const [id] = oneOf([...rest]);
    if (id === undefined) return usual === undefined ? [] : [usual];
    this.#learnt.delete(id);
    this.#all.delete(id);
    return [id];
  }
}

/** The events of one gate with their ranges and choices drawn, so that every door has values of its own. */
export function drawEvents(events: readonly EventRecord[]): EventRecord[] {
  const { learnSkillSystems, lockSkillSystems, learnCoreSkillIds, lockCoreSkillIds } = GameData.I;
  const attributes = new Systems(learnSkillSystems, lockSkillSystems);
  const skills = new Systems(learnCoreSkillIds, lockCoreSkillIds);
  return events.map((event) => {
    const { Type, EventValue1: first, EventValue2: second, EventValue3: third } = event;
    const drawn = { ...event, EventValue1: within(first), EventValue2: within(second), EventValue3: within(third) };
    switch (Type) {
      case E_EventType.Wheel:
      case E_EventType.MoreSkill:
      case E_EventType.Devil:
        return { ...drawn, EventValue1: first, EventValue2: second };
      case E_EventType.PropItem:
        return { ...drawn, EventValue2: oneOf(second) };
      case E_EventType.Attribute:
        return { ...drawn, EventValue1: oneOf(first), EventValue2: attributes.choose(second, E_BaseAttributeType.DmgCF) };
      case E_EventType.BulletAttr:
        return { ...drawn, EventValue1: oneOf(first), EventValue2: skills.choose(second, learnCoreSkillIds[0]) };
      default:
        return drawn;
    }
  });
}
