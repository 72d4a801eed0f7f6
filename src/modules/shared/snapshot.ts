import type { SCMainScene } from '../../auto/messages';
import { attempt, EVERY, type EventEmitter } from '../../engine';
import { type Facade, fm } from '../../framework';

/** A controller that reads its data from the snapshot after the login. */
interface Keeper {
  /** `isRenewed`: the player goes on: the snapshot came again, after a lost answer or at midnight, and perhaps in a battle. */
  takeSnapshot(scene: SCMainScene, isRenewed: boolean): void;
}
type KeeperName = { [K in keyof Facade]: Facade[K] extends Keeper ? K : never }[keyof Facade];

/** Controllers that get the snapshot. The order matters, because later ones may use data of earlier ones. */
const keepers: Readonly<Record<KeeperName, true>> = {
  userCtrl: true,
  equipCtrl: true,
  petCtrl: true,
  heroCtrl: true,
  canteenCtrl: true,
  StageCtrl: true,
  umbrixCtrl: true,
  actCtrl: true,
  coreCtrl: true,
  rechargeCtrl: true,
  SystemCtrl: true,
  taskCtrl: true,
  sdkCtrl: true,
  guideCtrl: true,
  campCtrl: true,
  libraryCtrl: true,
  // Open screens are redrawn after changes of the bag. Then all other data must be new.
  itemCtrl: true,
};

/** Passes the snapshot to all controllers. An error in one of them does not affect the others. */
export function distribute(scene: SCMainScene, isRenewed: boolean): void {
  for (const name of Object.keys(keepers) as KeeperName[]) {
    const keeper: Keeper & EventEmitter = fm[name] as never;
    attempt(`the snapshot's share of ${name}`, () => keeper.takeSnapshot(scene, isRenewed));
    keeper.emit(EVERY);
  }
}
