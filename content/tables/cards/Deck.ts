import { add, type Change, grow } from './changes';

export interface Card {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  readonly text: string;
  readonly terms: Terms;
  readonly big: boolean;
  readonly changes: Change[];
}

interface Terms {
  /** Core level from which the card can be offered. */
  readonly from?: number;
  /** How often the card can be learnt in a battle. */
  readonly times?: number;
  readonly weight?: number;
  /** Cards learnt before; an id may repeat. */
  readonly after?: number[];
  /** Cards that exclude this one. */
  readonly without?: number[];
  /** Weapon without which the card is not offered. */
  readonly weapon?: number;
  /** Useful only against 1: several enemies, such as the parts of the dragon, 2: small monsters. */
  readonly crowd?: 1 | 2;
}

/** The cards of a core. Every core has two upgrades for damage and cooldown. */
export interface Deck {
  readonly core: number;
  readonly skill: number;
  /** The skills that do the damage. Default: the main skill. */
  readonly damage?: number[];
  readonly name: string;
  /** Shorter name of the skill for its upgrades. */
  readonly short?: string;
  readonly icon: string;
  readonly text: string;
  /** Changes that the core's own card brings. */
  readonly start?: Change[];
  readonly cards: Card[];
  /** Special entry of the core at level 10. The other entries are the same for all cores. */
  readonly entry: { readonly text: string; readonly changes: Change[] };
}

export const card = (id: number, name: string, icon: string, text: string, terms: Terms, ...changes: Change[]): Card => ({
  ...{ id, name, icon, text, terms, changes },
  big: false,
});

/**
 * A card that changes the skill fundamentally. The first big card of a core must not depend on cards of other cores,
 * because the card's dots show only cards of its own.
 */
export const bigCard = (id: number, name: string, icon: string, text: string, terms: Terms, ...changes: Change[]): Card => ({
  ...{ id, name, icon, text, changes },
  // Heavy, so that the card is offered soon after it was announced.
  terms: { weight: 1000, ...terms },
  big: true,
});

/** Id of the card by which the core is learnt: the first digits of its skill. */
export const coreCard = (deck: Deck): number => Math.floor(deck.skill / 1000);
/** Id of an upgrade. It begins with the first and the last digit of the core's card. */
const upgrade = (deck: Deck, number: number): number => {
  const id = coreCard(deck);
  return 100 * (10 * Math.floor(id / 1000) + (id % 10)) + number;
};
export const firstBigCard = (deck: Deck): number => upgrade(deck, 90);
const strike = 6001011;

/** More damage. For the impact, `grow` also changes its shock wave and spin. */
export const strengthen = ({ skill, damage = [skill] }: Deck, bonus: number): Change =>
  (skill === strike ? grow : add)(damage, 'DmgCF', bonus);

export function upgrades(deck: Deck): Card[] {
  const { skill, name, short = name, icon, cards } = deck;
  const usual = [
    card(upgrade(deck, 1), `${short}·伤害`, icon, `${short}伤害{30%}`, { times: 3, weight: 100 }, strengthen(deck, 3000)),
    card(
      upgrade(deck, 2),
      `${short}·冷却`,
      'gain_cooldown',
      `${short}冷却时间{=-12%}`,
      { times: 2, weight: 80 },
      // The impact's cooldown is divided by 1 + rate.
      add(skill, 'CDCF', skill === strike ? -1364 : -1200),
    ),
  ];
  // A core's own card replaces the usual one with the same id.
  return [...usual.filter(({ id }) => !cards.some((own) => own.id === id)), ...cards];
}
