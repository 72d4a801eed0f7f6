import type { Point } from '../../../engine';
import { getRandCountByArr } from '../../manager/chance';

interface Slot {
  idx: number;
  /** Offset from the hero. */
  pos: Point;
  uuids: string[];
}

const places = [
  [-40, 20],
  [-20, 35],
  [0, 50],
  [20, 35],
  [40, 20],
] as const;

/** Places around the hero where ghosts gather. */
export class GhostSlots {
  readonly #slots: Slot[] = places.map(([x, y], i) => ({ idx: i + 1, pos: { x, y }, uuids: [] }));

  /** Takes the first free place, or a random one if all are taken. */
  getSetGhostEndPos(uuid: string): Slot | undefined {
    const slot = this.#slots.find(({ uuids }) => !uuids.length) ?? getRandCountByArr(this.#slots)[0];
    slot?.uuids.push(uuid);
    return slot;
  }

  resetGhostEndPos(uuid: string): void {
    const slot = this.#slots.find(({ uuids }) => uuids.includes(uuid));
    if (slot) slot.uuids = slot.uuids.filter((one) => one !== uuid);
  }
}
