import { insist } from '../../boot/trouble';
import { pkgMgr } from '../../framework';

/** Loads the interface package of a battle, with retries. Rejects when the player gives up. */
export const loadScreens = (name: string): Promise<void> =>
  insist(
    '战斗界面',
    () => new Promise((done, failed) => pkgMgr.loadPkg(name, (isMissing) => (isMissing ? failed(new Error(name)) : done()))),
    true,
  );

/** Waits while a battle is prepared. Resolves to whether it can begin. */
export const isReady = (preparing: Promise<void>): Promise<boolean> =>
  preparing.then(
    () => true,
    (reason) => {
      console.warn('no battle:', reason);
      return false;
    },
  );
