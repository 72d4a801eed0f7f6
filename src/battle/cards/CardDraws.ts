import { log } from '../../framework';
import type { Card } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { getRandCountByArr, weightedRandom } from '../manager/chance';
import type { SkillEngine } from '../skill/engine/SkillEngine';

/** If no more candidates than this are left, cards shown by doors are offered, too. */
const FEW_CARDS = 4;
/** Limits for one offer. New cores exceed theirs only if no other core is left. */
const MOST_NEW_CORES = 2;
const MOST_OF_A_CORE = 2;
/** Weight that a card loses on the wheel with each further copy. */
const WHEEL_STEP = 10;
/** Value of a big card for the recommendation. Other cards count by the learnt cards of their core. */
const BIG = 10_000;
/** Doors replace the card of the hero's first shot by the stronger one. */
const FIRST_SHOT = 1001;
const STRONGER_SHOT = 1103;

/** Draws cards for offers and doors. */
export class CardDraws {
  /** Cards that doors show. */
  readonly #shown = new Set<number>();

  constructor(private readonly engine: SkillEngine) {}

  /** `isAL`: ignores the levels of the cores. */
  randSkillByWeight(isAL = false, core?: number, count = 3, exceptCore?: number): Card[] {
    const { cards, manager } = this.engine;
    manager.doors.getShowSkillId();
    const stock = isAL ? cards.fullStock : cards.stock;
    let candidates = (core ? [...stock.of(core)] : stock.cards).filter(({ Weight }) => Weight > 0);
    if (exceptCore) {
      log('删除技能id,本次选择不出现', exceptCore);
      candidates = candidates.filter(({ CoreBaseId }) => CoreBaseId !== exceptCore);
    }
    if (candidates.length > FEW_CARDS) candidates = candidates.filter(({ Id }) => !this.#shown.has(Id));
    const drawn: Card[] = [];
    for (const school of this.#drawSchools(candidates, count, !isAL, !core)) {
      const id = weightedRandom(school.map(({ Id, Weight }) => [Id, Weight]));
      const card = school.find(({ Id }) => Id === id);
      // A card is repeated only if its core has no other card.
      const other = card && drawn.includes(card) ? school.find((one) => !drawn.includes(one)) : undefined;
      if (card) drawn.push(other ?? card);
    }
    return drawn;
  }

  /** Each card is in the pool as often as it can still be learnt. Cards that exclude each other are not drawn together. */
  randWheelSkill(max: number): Card[] {
    const { cards } = this.engine;
    let rest: { card: Card; weight: number }[] = [];
    for (const card of cards.stock.cards)
      for (let i = 0; i < cards.getCanLearnTimes(card); i++) rest.push({ card, weight: card.Weight - WHEEL_STEP * i });
    const drawn: Card[] = [];
    let cores = cards.MyStrengthenBig.size;
    while (drawn.length < max) {
      const id = weightedRandom(rest.map(({ card, weight }) => [card.Id, weight]));
      const [entry] =
        id === undefined
          ? []
          : rest.splice(
              rest.findIndex(({ card }) => card.Id === id),
              1,
            );
      if (!entry) break;
      if (entry.card.IsCore) cores += 1;
      if (entry.card.IsCore && cores > GameConfig.instance.SkillLimitCount) continue;
      drawn.push(entry.card);
      const { Id, DisappearCond } = entry.card;
      rest = rest.filter(({ card }) => !DisappearCond.includes(card.Id) && !card.DisappearCond.includes(Id));
    }
    return getRandCountByArr(drawn, drawn.length);
  }

  /** Indices of the best cards: first big ones, then those of the cores with the most learnt cards. New cores are never among them. */
  skillRecommend(cards: readonly Card[], most: number): number[] {
    const power = ({ SpecialSkillsIcon, CoreBaseId }: Card): number =>
      BIG * SpecialSkillsIcon + (this.engine.cards.MyStrengthenBig.get(CoreBaseId) ?? 0);
    return cards
      .flatMap((card, index) => (card.IsCore ? [] : { index, power: power(card) }))
      .sort((a, b) => b.power - a.power)
      .slice(0, most)
      .map(({ index }) => index);
  }

  /** Indices of the cards that an automatic battle takes: new cores, then the recommended ones. */
  autoChoice(cards: readonly Card[], most: number): number[] {
    const cores = cards.flatMap(({ IsCore }, index) => (IsCore ? index : []));
    return [...cores, ...this.skillRecommend(cards, most)].slice(0, most);
  }

  // ---- doors ----

  /** The card with this id, if doors may offer it. */
  getSkillOne2(card: number): Card | undefined {
    return this.engine.cards.stock.cards.find((one) => one.Id === card && this.#isForDoors(one));
  }

  /** A random card of this core, or of another core if it has none for doors. */
  getSkillOne(core: number): Card | undefined {
    const { stock } = this.engine.cards;
    if (!stock.cores.includes(core)) return undefined;
    for (const one of [core, ...stock.cores]) {
      const [card] = getRandCountByArr(stock.of(one).flatMap(({ Id }) => this.getSkillOne2(Id === FIRST_SHOT ? STRONGER_SHOT : Id) ?? []));
      if (card) return card;
    }
    return undefined;
  }

  /** A random one of these cores. Those that are never offered, such as a weapon's, are left out; if no other is left, any core. */
  getSkillIdOne(wanted: readonly number[]): number | undefined {
    const { cores } = this.engine.cards.stock;
    const offered = cores.filter((core) => wanted.includes(core));
    return getRandCountByArr(offered.length ? offered : cores)[0];
  }

  /** Cards that a door shows are left out of further draws. */
  addShowSkillId(card: number): void {
    this.#shown.add(card);
  }

  removeShowSkillId(card: number): void {
    this.#shown.delete(card);
  }

  #isForDoors({ EventType, TowerEvent }: Card): boolean {
    return (this.engine.manager.game.waves.isOn ? TowerEvent : EventType) === 1;
  }

  /** Draws `count` cores with equal chances, and returns the cards of each. */
  #drawSchools(cards: readonly Card[], count: number, limitsNew: boolean, isVaried: boolean): Card[][] {
    const cores = new Set(cards.map(({ CoreBaseId }) => CoreBaseId));
    const rest = [...cores].map((core) => cards.filter(({ CoreBaseId }) => CoreBaseId === core));
    const drawn: Card[][] = [];
    let newCores = 0;
    while (drawn.length < count) {
      const [school] = getRandCountByArr(rest);
      if (!school) break;
      const isLast = rest.length === 1 && drawn.length === count - 1;
      const isNew = limitsNew && school.length === 1 && school[0]?.IsCore === 1;
      if (isNew) {
        log('新技能');
        newCores += 1;
      }
      const isTooNew = isNew && newCores > MOST_NEW_CORES && !isLast;
      if (!isTooNew) drawn.push(school);
      const times = drawn.filter((one) => one === school).length;
      if (isTooNew || (isVaried && times >= Math.min(MOST_OF_A_CORE, school.length))) rest.splice(rest.indexOf(school), 1);
    }
    return drawn;
  }
}
