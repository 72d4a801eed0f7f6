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
  /** Core level from which it is offered. */
  readonly from?: number;
  /** How often it can be learnt in a battle. */
  readonly times?: number;
  readonly weight?: number;
  /** Cards learnt before; an id may repeat. */
  readonly after?: number[];
  /** Cards after which it is gone. */
  readonly without?: number[];
  /** The weapon that has to be worn. */
  readonly weapon?: number;
}

/** Everything that is learnt with a core. Its first two upgrades are alike everywhere: damage and cool-down. */
export interface Deck {
  readonly core: number;
  readonly skill: number;
  /** The skills that do the damage, if not the main one alone. */
  readonly damage?: number[];
  readonly name: string;
  /** Name of the skill in upgrades, if shorter. */
  readonly short?: string;
  readonly icon: string;
  readonly text: string;
  /** Comes with the core itself. */
  readonly start?: Change[];
  readonly cards: Card[];
  /** What the core opens at level 10; the other entries are alike everywhere. */
  readonly entry: { readonly text: string; readonly changes: Change[] };
}

export const card = (id: number, name: string, icon: string, text: string, terms: Terms, ...changes: Change[]): Card => ({
  ...{ id, name, icon, text, terms, changes },
  big: false,
});

/** A card that turns the skill into something new. The lowest of a core waits for cards of that core only: its pips show nothing else. */
export const bigCard = (id: number, name: string, icon: string, text: string, terms: Terms, ...changes: Change[]): Card => ({
  ...{ id, name, icon, text, changes },
  terms: { weight: 200, ...terms },
  big: true,
});

/** The card by which a core is learnt: texts look its name up by the first digits of the skill. */
export const coreCard = (deck: Deck): number => Math.floor(deck.skill / 1000);
/** Upgrades begin with the first and the last digit of the core's card. */
const upgrade = (deck: Deck, number: number): number => {
  const id = coreCard(deck);
  return 100 * (10 * Math.floor(id / 1000) + (id % 10)) + number;
};
export const firstBigCard = (deck: Deck): number => upgrade(deck, 90);
const strike = 6001011;

/** More damage. Wave and spin take theirs from the strike. */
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
      add(skill, 'CDCF', -1200),
    ),
  ];
  // Some have another card in the place of a usual one.
  return [...usual.filter(({ id }) => !cards.some((own) => own.id === id)), ...cards];
}
