/** From stage 9 on players own gems, cores and pets: they hit harder than their attack tells, and who waits for them has to last. */
const rise = (stage: number): number => 1 + 1.5 * Math.min(1, Math.max(0, (stage - 9) / 21)) + 0.02 * Math.max(0, stage - 24);

/** How much harder the main road grows by its `stage`, 1/10000 of the first; other modes measure their own steps by it. */
export const monsterLife = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * rise(stage) * (1 + 0.277 * x + 0.027 * x ** 2 + 0.0005 * x ** 3));
};

/** Late battles are long enough: blows grow less there. */
const calm = (stage: number): number => 1 - 0.2 * Math.min(1, Math.max(0, (stage - 24) / 12));

export const monsterAttack = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * calm(stage) * (1 + 0.082 * x + 0.0072 * x ** 2 - 0.000088 * x ** 3));
};

/**
 * Cards make the hero stronger on his way, so those who wait for him begin weak and end strong. `way` is 0 at the start of a stage and 1 at its end.
 * The first three stages know no difference, from stage 24 on it is whole.
 */
export const onTheWay = (stage: number, way: number): { life: number; attack: number } => {
  const share = Math.min(1, Math.max(0, (stage - 3) / 21));
  return { life: 1 + share * (2.5 * way - 0.5), attack: 1 + share * (0.5 * way - 0.4) };
};

/** Floors of the talent and the pet challenge: the stage of the main road whose hero they are made for, and their region. */
export const challengeStage = (floor: number): number => 3 * floor;
export const challengeRegion = (floor: number): number => Math.ceil(floor / 4);
