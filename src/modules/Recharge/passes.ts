import { E_SystemRedType } from '../../../content/enums';
import { R_ActPassRed } from '../Main/offers';

interface Pass {
  readonly name: string;
  /** Whether the pass is unlocked. Default: always. */
  readonly isOpen?: () => boolean;
  /** The server's flag for a reward. */
  readonly red: E_SystemRedType;
}

/** The passes in the order of their pages. Requests and red dots name them by type, which is the page + 1. */
export const passes: readonly Pass[] = [
  { name: '宝石通行证', isOpen: R_ActPassRed.gemRedLogic, red: E_SystemRedType.ActPass1 },
  { name: '宠物通行证', red: E_SystemRedType.ActPass2 },
  { name: '等级基金', red: E_SystemRedType.ActPass3 },
  { name: '英雄通行证', isOpen: R_ActPassRed.heroRedLogic, red: E_SystemRedType.ActPass4 },
];
