import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { settings } from '../shared/settings';

/** The slots that pieces are worn in, in their order. */
export const SLOTS = [1, 2, 3, 4, 5, 6];
/** Every slot has five sockets for gems. */
export const SOCKETS = [0, 1, 2, 3, 4];

/** The stage that opens a socket, in all slots alike. */
export const openingStage = (socket: number): number => settings(E_GlobalConfigKey.InsertNeedStage)[socket] ?? Number.POSITIVE_INFINITY;

export const isOpen = (socket: number): boolean => fm.StageCtrl.maxStage >= openingStage(socket);
