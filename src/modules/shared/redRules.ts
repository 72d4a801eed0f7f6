import type { E_SystemRedType } from '../../../content/enums';
import type { E_ItemId, E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';

// What the rules of red dots ask most.

export const unlocked = (openId: E_OpenId): boolean => fm.SystemCtrl.isFunctionUnlock(openId);

/** The server has told of something. Its word counts until the feature has fetched its own page. */
export const told = (kind: E_SystemRedType): boolean => fm.SystemCtrl.hasRed(kind);

export const owns = (itemId: E_ItemId): boolean => fm.itemCtrl.getItemNum(itemId) > 0;
