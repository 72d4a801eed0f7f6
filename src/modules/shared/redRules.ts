import type { E_ItemId, E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';

// Conditions that many red dots use.

export const unlocked = (openId: E_OpenId): boolean => fm.SystemCtrl.isFunctionUnlock(openId);
export const owns = (itemId: E_ItemId): boolean => fm.itemCtrl.getItemNum(itemId) > 0;
