import type { EventPoolRow, EventRow } from '../../auto/tables';
import { random } from '../../engine';
import { Cfg, fm } from '../../framework';
import type { EventRecord } from '../contracts';
import { E_EventType } from '../data/enums';
import { GameData } from '../data/GameData';
import { getRandCountByArr, weightedRandom } from '../manager/chance';
import type { GameCtrl } from './GameCtrl';

/** Trial events, by the core with the most learnt cards. */
const trials: Readonly<Record<number, number>> = { 30001: 801, 40001: 802, 50001: 803 };

/** Whether an event can share a gate with the gate's first event. */
function goesWith(first: EventRow, { Id, Type, EventValue1 }: EventRow): boolean {
  switch (first.Type) {
    case E_EventType.Skill:
      return true;
    case E_EventType.ThreeSkill:
      return Type !== E_EventType.Skill && Type !== E_EventType.ThreeSkill;
    case E_EventType.PropItem:
      return Type !== first.Type || EventValue1[0] !== first.EventValue1[0];
    case E_EventType.Attribute:
    case E_EventType.BulletAttr:
      return Type !== first.Type || Id !== first.Id;
    default:
      return Type !== first.Type;
  }
}

/** True for a trial of the weapon or the hero that the player uses already. */
function isInUse({ EventValue1: [id = 0] }: EventRow): boolean {
  const row = Cfg.get('TryPlay', id, true);
  return row !== undefined && (row.WeaponId === fm.umbrixCtrl.getWearUmbrixId() || row.HeroId === fm.heroCtrl.useHeroId);
}

/** True for a pool whose two events always come together. */
const isPair = ({ OptionWeight, EventWeight }: EventPoolRow): boolean =>
  OptionWeight[0]?.[1] === 0 && OptionWeight[1]?.[1] === 1 && EventWeight.length === 2;

/** Draws which doors a gate offers. */
export class EventDraw {
  constructor(private readonly ctrl: GameCtrl) {}

  getEventData(eventPoolId: number): EventRecord[] {
    const pool = eventPoolId > 0 ? Cfg.get('EventPool', eventPoolId) : undefined;
    if (!pool) return [];
    const events: EventRecord[] = [];
    for (const { Id, Type, EventValue1, EventValue2, EventValue3 } of this.#aim(isPair(pool) ? this.#all(pool) : this.#pick(pool))) {
      const event = { Id, Type, EventValue1, EventValue2, EventValue3 };
      if (random() < 0.5) events.push(event);
      else events.unshift(event);
    }
    return events;
  }

  #all({ EventWeight }: EventPoolRow): EventRow[] {
    return EventWeight.map(([id = 0]) => Cfg.get('Event', id)).filter((row) => row !== undefined);
  }

  #pick({ OptionWeight, EventWeight }: EventPoolRow): EventRow[] {
    const count = weightedRandom(OptionWeight) ?? 0;
    const picks: EventRow[] = [];
    let weights = EventWeight;
    for (let i = 0; i < count; i++) {
      const row = this.#draw(weights);
      if (!row) continue;
      if (i === 0) {
        weights = weights.filter(([id = 0]) => {
          const other = Cfg.get('Event', id);
          return other && goesWith(row, other);
        });
        if (!weights.length && count > 1) {
          console.warn('EventWeight.length == 0');
          return [];
        }
      }
      picks.push(row);
    }
    return picks;
  }

  #draw(weights: EventPoolRow['EventWeight']): EventRow | undefined {
    const id = weightedRandom(weights);
    const row = id === undefined ? undefined : Cfg.get('Event', id);
    if (!row) console.warn('不存在的事件id', id);
    if (row?.Type !== E_EventType.Demo) return row;
    const trial = Cfg.get('Event', trials[this.ctrl.GameMgr.skills.cards.getMaxStrengId()] ?? 0, true);
    return trial && !isInUse(trial) ? trial : row;
  }

  /** Replaces events that strengthen a skill by events for learnt skills, each for a different skill. */
  #aim(events: EventRow[]): EventRow[] {
    const learnt = new Set(GameData.I.learnCoreSkillIds);
    const strengthens = ({ Type }: EventRow): boolean => Type === E_EventType.BulletAttr;
    if (learnt.size === 1 && events.some((event) => strengthens(event) && learnt.has(event.EventValue2[0] ?? 0))) return events;
    return events.map((event) => {
      if (!strengthens(event)) return event;
      const fitting = Cfg.allArr('Event').filter(
        (other) =>
          strengthens(other) && other.EventValue1[0] === event.EventValue1[0] && other.EventValue2.some((skill) => learnt.has(skill)),
      );
      const [aimed = event] = getRandCountByArr(fitting);
      for (const skill of aimed.EventValue2) learnt.delete(skill);
      return aimed;
    });
  }
}
