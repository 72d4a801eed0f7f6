/** How much harder the main road grows by its `stage`, 1/10000 of the first; other modes measure their own steps by it. */
export const monsterLife = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * (1 + 0.33 * x + 0.008 * x ** 2 + 0.00106 * x ** 3));
};

export const monsterAttack = (stage: number): number => {
  const x = stage - 1;
  return Math.round(10000 * (1 + 0.1 * x + 0.0011 * x ** 2));
};
