import { fm } from '../../framework';
import type { SkillEngine } from '../skill/engine/SkillEngine';

/** Entries that give every hero his first skill. */
const OPENING = 10011;
const OPENING_3 = 10091;

/** Which cards may come. */
export class CardPools {
  /** No slot for a further core is left. */
  SkillFirstFull = false;
  LearnedSkillBaseIds: number[] = [];
  /** How often each card was learnt. */
  readonly MyStrengthen = new Map<number, number>();
  /** How many cards of each core were learnt. */
  readonly MyStrengthenBig = new Map<number, number>();

  constructor(protected readonly engine: SkillEngine) {}

  /** The map comes when the cards are there. `onlyInit`: a core on trial has joined them. */
  initSkillPool(onlyInit = false): void {
    if (onlyInit) return;
    const { entries, triggers, manager, isTeammales } = this.engine;
    entries.addSkillEntry([fm.userCtrl.ServerFlag === 3 ? OPENING_3 : OPENING]);
    triggers.intoLevelOpenChoose();
    if (!isTeammales) manager.game.createMap();
  }

  /** How far the big skill is to which this card belongs; empty: to none. */
  IsSkillSpecial(_core: number, _card: number): [count: number, max: number] | [] {
    return [];
  }

  getCoreIdById(_card: number): number | undefined {
    return undefined;
  }

  /** The core with the most cards; 0: none yet. */
  getMaxStrengId(): number {
    return 0;
  }
}
