import type { Events } from '../../engine';

export enum E_CoreCtrl {
  CoreList = 'CoreList',
  CoreUpgrade = 'CoreUpgrade',
  CoreInfo = 'CoreInfo',
  CoreTaemChange = 'CoreTaemChange',
  NewCoreUnlock = 'NewCoreUnlock',
  /** The draw screen has been opened. */
  FreshGaCha = 'FreshGaCha',
  /** A draw is being shown (1) or has ended (0). */
  ChangeMask = 'ChangeMask',
}

/** Payloads of the events. */
export type CoreEvents = Events<
  E_CoreCtrl,
  {
    [E_CoreCtrl.ChangeMask]: [shown: number];
  }
>;
