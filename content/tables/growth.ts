/** Additional hp after stage 12, because players own gems, cores and pets by then, which their attack value does not include. */
const rise = (stage: number): number => 1 + 1.5 * Math.min(1, Math.max(0, (stage - 12) / 12)) + 0.01 * Math.max(0, stage - 24);

/** Hp factor of monsters by stage, 1/10000 of the first stage. */
export const monsterLife = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * rise(stage) * (1 + 0.45 * x + 0.01 * x ** 2 + 0.00085 * x ** 3));
};

export const monsterAttack = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * (1 + 0.18 * x + 0.0008 * x ** 2));
};

/**
 * Factors for monsters within a stage: less than 1 at the beginning and more at the end, because cards make the hero
 * stronger on the way. `way` is 0 at the start and 1 at the end. The first three stages have none. That of the hp becomes
 * stronger until stage 24.
 */
export const onTheWay = (stage: number, way: number): { life: number; attack: number } => {
  const share = Math.min(1, Math.max(0, (stage - 3) / 21));
  return { life: 1 + share * (2.5 * way - 0.5), attack: stage > 3 ? 0.6 + 0.5 * way : 1 };
};

/**
 * Hp and attack factors of the enemies outside the stages, 1/10000, for a hero who has reached a stage. He has only the cards
 * chosen at the start: his damage grows with the square of the stage, and his hp in proportion to it.
 */
export const challengeLife = (stage: number): number => Math.round(1000 * stage ** 2);
export const challengeAttack = (stage: number): number => Math.round(1900 * stage);

/** Floors of the talent and of the pet challenge. The last third is for players who have won all main stages. */
export const challengeFloors = Array.from({ length: 30 }, (_, index) => index + 1);
/** Main stage with the same strength as a floor. `first`: that of the first floor. The 20th floor is like the last main stage. */
export const challengeStage = (floor: number, first: number): number => first + ((60 - first) * (floor - 1)) / 19;
/** Region whose monsters fight on a floor. */
export const challengeRegion = (floor: number): number => Math.min(5, Math.ceil(floor / 4));
