import { instantiate } from '../../engine';
import { fm } from '../../framework';
import type { EventRecord } from '../contracts';
import { E_EventType } from '../data/enums';
import { GameData } from '../data/GameData';
import { PropGroup } from '../prop/PropGroup';
import { drawEvents } from './eventValues';
import type { Game } from './Game';

/** For testers with `isRush`: lines that get a sprint as their gate. After the last one there are no gates. */
const RUSH_LINES = [5, 46];
/** Distance of a gate's centre above its line, and of its lower edge below the centre. */
const MIDDLE = 80;
const HALF = 100;

/** Creates gates on the way. */
export class Gates {
  constructor(private readonly game: Game) {}

  /** Creates the gates that the hero's equipment adds to the first line. */
  addDoors(): void {
    const { mode, gameMgr } = this.game;
    if (!mode.isStage) return;
    for (const pool of gameMgr.skills.stats.PlayerAttr.IntoLevelCreateDoor) this.createEvent(fm.GameCtrl.events.getEventData(pool), 1);
  }

  /** Creates a gate with a door for each event. Everything behind it moves up. */
  createEvent(events: readonly EventRecord[], line: number): void {
    const { cells } = this.game;
    const doors = GameData.I.isRush ? this.#rushed(line, events) : events;
    if (!doors.length) return;
    this.#createPropGroup(line, drawEvents(doors));
    // On a line that exists already, the cells next to the gate are no longer free.
    const free = cells.NullPosInfo.get(line);
    if (free)
      cells.NullPosInfo.set(
        line,
        free.filter(([, row]) => row > 1),
      );
  }

  #createPropGroup(line: number, doors: readonly EventRecord[]): void {
    const { gameMgr, lesson, layers, lines } = this.game;
    const node = instantiate(doors.length === 1 ? 'prefab/prop/propGroup1' : 'prefab/prop/propGroup2');
    const group = node.requireComponent(PropGroup);
    group.GameMgr = gameMgr;
    if (!group.initProp(doors)) return;
    const { y } = lines.getPos(line, [0, 0]);
    node.active = false;
    node.setPosition(0, y + MIDDLE);
    node.depth = lines.getZIndex(y + MIDDLE - HALF);
    // At equal depth the older gate is in front.
    layers.NodeMap.addChildAt(node, 0);
    gameMgr.MapNodeArr.push(node);
    if (group.groupType === 2) gameMgr.PropWallArr.push(...group.walls);
    lines.addEventCountData(lines.placeOf(line), y);
    lesson.expect(group);
  }

  #rushed(line: number, events: readonly EventRecord[]): readonly EventRecord[] {
    if (RUSH_LINES.includes(line)) return [{ Id: 0, Type: E_EventType.Sprint, EventValue1: [], EventValue2: [], EventValue3: [] }];
    return line > Math.max(...RUSH_LINES) ? [] : events;
  }
}
