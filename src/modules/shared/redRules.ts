import type { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { setting } from './settings';

// Conditions that many red dots use.

export const unlocked = (openId: E_OpenId): boolean => fm.SystemCtrl.isFunctionUnlock(openId);
export const owns = (itemId: E_ItemId): boolean => fm.itemCtrl.getItemNum(itemId) > 0;
/** The highest star. Without a limit if the table is missing. */
export const maxStar = (key: E_GlobalConfigKey): number => setting(key) || Number.POSITIVE_INFINITY;
