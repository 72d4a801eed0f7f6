import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';

/** Every slot has five sockets for gems. */
export const SOCKETS = [0, 1, 2, 3, 4];

/** The stage that opens a socket, in all slots alike. */
export const openingStage = (socket: number): number =>
  Cfg.get('GlobalConfig', E_GlobalConfigKey.InsertNeedStage, true)?.IntArrayValue[socket] ?? Number.POSITIVE_INFINITY;

export const isOpen = (socket: number): boolean => fm.StageCtrl.maxStage >= openingStage(socket);
