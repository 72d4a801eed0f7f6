/** Additional hp from stage 9 on, because players own gems, cores and pets by then, which their attack value does not include. */
const rise = (stage: number): number => 1 + 1.5 * Math.min(1, Math.max(0, (stage - 9) / 21)) + 0.02 * Math.max(0, stage - 24);

/** Hp factor of monsters by stage, 1/10000 of the first stage. Other modes calculate with it, too. */
export const monsterLife = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * rise(stage) * (1 + 0.277 * x + 0.027 * x ** 2 + 0.0005 * x ** 3));
};

/** Slower growth of the attack in late stages, whose battles are longer. */
const calm = (stage: number): number => 1 - 0.2 * Math.min(1, Math.max(0, (stage - 24) / 12));

export const monsterAttack = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * calm(stage) * (1 + 0.082 * x + 0.0072 * x ** 2 - 0.000088 * x ** 3));
};

/**
 * Factors for monsters within a stage: less than 1 at the beginning and more at the end, because cards make the hero
 * stronger on the way. `way` is 0 at the start and 1 at the end. They apply from stage 4 on, and fully from stage 24
 * on.
 */
export const onTheWay = (stage: number, way: number): { life: number; attack: number } => {
  const share = Math.min(1, Math.max(0, (stage - 3) / 21));
  return { life: 1 + share * (2.5 * way - 0.5), attack: 1 + share * (0.5 * way - 0.4) };
};

/** Main stage and region with the same strength as a floor of the talent or pet challenge. */
export const challengeStage = (floor: number): number => 3 * floor;
export const challengeRegion = (floor: number): number => Math.ceil(floor / 4);
