import type { E_JumpType } from '../../../content/enums';
import type { E_OpenId } from '../../../content/vocabulary';
import { fm, type Opening, type ScreenName, show, uiMgr } from '../../framework';

/** A way to a screen, beyond what the table Jump and the screen's own jump id tell. */
export interface Jump {
  /** Closed together with the payment. */
  readonly paid?: boolean;
  /** The function that has to be unlocked. */
  readonly openId?: E_OpenId;
  /** Opens the screen. With false the dialogs stay from which the player came. Without it the screen with the jump id opens. */
  readonly open?: (done: () => void) => unknown;
}

export const jumpMap = new Map<number, Jump>();

/** Registers the ways to a feature's screens. */
export function jumps(list: { readonly [Id in E_JumpType]?: Jump }): void {
  for (const [id, jump] of Object.entries(list)) jumpMap.set(Number(id), jump);
}

/** Opens a screen, unless the player is there already. */
export function showOnce<V extends ScreenName>(view: V, ...args: Opening<V>): void {
  if (uiMgr.hasOpened(view)) fm.uiCtrl.showMsgTxt('已经处于当前玩法');
  else show(view, ...args);
}
