import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';
import { settings } from '../shared/settings';

/** The equipment slots. */
export const SLOTS = [1, 2, 3, 4, 5, 6];
/** Slot of a piece, by its row in `Equipment`. */
export const slotOf = (confId: number): number => Cfg.get('Equipment', confId)?.Type ?? 0;

/** Indexes of a slot's sockets for gems. */
export const SOCKETS = [0, 1, 2, 3, 4];

/** The stage that unlocks a socket, the same in all slots. */
export const openingStage = (socket: number): number => settings(E_GlobalConfigKey.InsertNeedStage)[socket] ?? Number.POSITIVE_INFINITY;

export const isOpen = (socket: number): boolean => fm.StageCtrl.maxStage >= openingStage(socket);
