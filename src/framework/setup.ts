import type { RemoteUtil } from './assets/RemoteUtil';
import { EmptyFunc } from './data/EmptyFunc';

/** Settings and functions that the application gives to the framework when it starts. */
export const setup = {
  showLog: true,
  /** Addresses of remote files; needed before anything is loaded. */
  remoteUtil: {} as RemoteUtil,
  /** A loading mark is shown from the call of `loadInc` to that of `loadDec`. */
  loadInc: EmptyFunc,
  loadDec: EmptyFunc,
  /** Whether the loading mark covers the screen. */
  isLoading: (): boolean => false,
  /** Called when the files of a screen cannot be loaded. Resolves to true if the player wants to try again. */
  askRetry: async (): Promise<boolean> => false,
};
