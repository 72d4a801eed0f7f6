import type { SkillEngine } from '../skill/engine/SkillEngine';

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
    this.engine.triggers.intoLevelOpenChoose();
    this.engine.manager.game.createMap();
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
