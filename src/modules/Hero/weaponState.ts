import type { SCUmbrixInfo } from '../../auto/messages';

/** State of a weapon, and page of its controllers: 0 not owned, 1 owned, 2 worn. */
export const weaponState = ({ Star, IsWear }: SCUmbrixInfo): number => (Star < 0 ? 0 : IsWear ? 2 : 1);
