import type { RemoteUtil } from './assets/RemoteUtil';
import { EmptyFunc } from './data/EmptyFunc';

/** What the application hands to the framework when it starts. */
export const setup = {
  showLog: true,
  /** Addresses of remote files; needed before anything is loaded. */
  remoteUtil: {} as RemoteUtil,
  /** A loading mark stands from the call of `loadInc` to that of `loadDec`. */
  loadInc: EmptyFunc,
  loadDec: EmptyFunc,
  /** The files of a screen cannot be had: whether to try again. */
  askRetry: async (): Promise<boolean> => false,
  /** Somebody wanted a screen that does not exist. */
  viewMissing: (_name: string): void => {},
};
