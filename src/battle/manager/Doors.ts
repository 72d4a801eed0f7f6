import type { Point } from '../../engine';
import { log } from '../../framework';
import type { PropDrop } from '../prop/PropDrop';
import type { PropGroup } from '../prop/PropGroup';
import { between } from './chance';
import type { GameManager } from './GameManager';

/** Vertical distance that doors keep from each other, unless they are in the same row. */
const APART = 200;
const ASIDE = [100, 199] as const;
/** Width of the field, shared by the doors that the elites of a row leave. */
const FIELD = 810;

/** Doors on the map: their places, and the cards on them. */
export class Doors {
  readonly #heights: number[] = [];
  readonly #elites = new Map<number, number>();
  readonly #groups = new Set<PropGroup>();
  readonly #drops = new Set<PropDrop>();

  constructor(private readonly manager: GameManager) {}

  // ---- places ----

  recordDoorPos({ y }: Point): void {
    this.#heights.push(y);
  }

  /** Vertical shift that moves a new door away from the highest door or gate within `APART`; 0: there is none. */
  hasDoorPosY(y: number): number {
    const gates = this.#present(this.#groups).map(({ node }) => node.y);
    const near = Math.max(...[...this.#heights, ...gates].filter((height) => Math.abs(height - y) <= APART));
    if (!Number.isFinite(near)) return 0;
    const side = Math.sign(y - near);
    log(side < 0 ? '上方有门' : side > 0 ? '下方有门' : '生成位置有门');
    return side * between(...ASIDE);
  }

  /** Removes a wall, so that the hero may pass there. */
  delWallByUuid(uuid: string): void {
    this.manager.PropWallArr = this.manager.PropWallArr.filter((wall) => wall.uuid !== uuid);
  }

  recordEliteData(y: number): void {
    this.#elites.set(y, (this.#elites.get(y) ?? 0) + 1);
    log('记录精英怪数据', this.#elites);
  }

  /** Width of a door that an elite leaves at this height; 0: no elite is recorded there. */
  getEliteDropDoorWidth(y: number): number {
    const count = this.#elites.get(y);
    return count ? FIELD / Math.max(2, count) : 0;
  }

  /** Removes all gates. Called while a boss or an elite holds the map. */
  clearBossAreaDoor(): void {
    for (const group of this.#groups) if (group.isValid) group.removeSelf();
  }

  // ---- cards ----

  addSkillPropDoor(group: PropGroup): void {
    this.#groups.add(group);
  }

  addSkillPropDropDoor(drop: PropDrop): void {
    this.#drops.add(drop);
  }

  removeSkillPropDropDoor(drop: PropDrop): void {
    this.#drops.delete(drop);
  }

  /** The other doors of a row. `y` is the row's height, `x` the column of the door to leave out. */
  getSkillDropByNodeY(y: number, x = 0): PropDrop[] {
    return [...this.#drops].filter(({ isValid, node }) => isValid && node.y === y && node.x !== x);
  }

  /** After cards were learnt: doors ahead that show these cards get others. */
  updateSkillPropDoor(cardIds: readonly number[]): void {
    const { y } = this.manager.HeroNodeMapPos;
    for (const group of this.#present(this.#groups)) if (group.node.y > y) group.cards.updateProp(cardIds);
    for (const { node, card } of this.#present(this.#drops)) {
      if (node.y <= y) continue;
      card.isFreshDoorSkill();
      card.freshSameSkill(cardIds);
    }
  }

  /** Tells the card draws which cards doors are showing. */
  getShowSkillId(): void {
    const { draws } = this.manager.skills;
    for (const group of this.#present(this.#groups)) for (const id of group.cards.getShowSkilId()) draws.addShowSkillId(id);
  }

  #present<T extends { readonly isValid: boolean }>(doors: Set<T>): T[] {
    for (const door of doors) if (!door.isValid) doors.delete(door);
    return [...doors];
  }
}
