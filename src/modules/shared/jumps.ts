import type { E_JumpType } from '../../../content/enums';
import type { E_OpenId } from '../../../content/vocabulary';
import { fm, LayerType, type Opening, type ScreenName, show, uiMgr } from '../../framework';

/** Additional data of a jump to a screen, beside the table `Jump` and the screen's own jump id. */
export interface Jump {
  /** True if the jump is not available while payments are closed. */
  readonly paid?: boolean;
  /** The function that must be unlocked. */
  readonly openId?: E_OpenId;
  /** Opens the screen. Returning false keeps the dialogs below it open. Default: opens the screen with this jump id. */
  readonly open?: (done: () => void) => unknown;
}

export const jumpMap = new Map<number, Jump>();

/** Registers the jumps to a feature's screens. */
export function jumps(list: { readonly [Id in E_JumpType]?: Jump }): void {
  for (const [id, jump] of Object.entries(list)) jumpMap.set(Number(id), jump);
}

/** Opens a screen. If the player is there already, and not on another screen above it, shows a message. */
export function showOnce<V extends ScreenName>(view: V, ...args: Opening<V>): void {
  const isCovered = uiMgr.getTray(LayerType.full)?.getLayer(view)?.visible === false;
  if (uiMgr.hasOpened(view) && !isCovered) fm.uiCtrl.showMsgTxt('已经处于当前玩法');
  else show(view, ...args);
}
