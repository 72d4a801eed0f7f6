import type { SCUmbrixInfo } from '../../auto/messages';

/** 0 not owned, 1 owned, 2 worn: the pages of the weapon's cell and screen. */
export const weaponState = ({ Star, IsWear }: SCUmbrixInfo): number => (Star < 0 ? 0 : IsWear ? 2 : 1);
