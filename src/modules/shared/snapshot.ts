import type { SCMainScene } from '../../auto/messages';
import { attempt, EVERY, type EventEmitter } from '../../engine';
import { type Facade, fm } from '../../framework';

/** A controller that takes its share of what the server tells after the login. */
interface Keeper {
  takeSnapshot(scene: SCMainScene): void;
}
type KeeperName = { [K in keyof Facade]: Facade[K] extends Keeper ? K : never }[keyof Facade];

/** Who takes a share, in this order: later ones may rely on earlier ones. */
const keepers: Readonly<Record<KeeperName, true>> = {
  userCtrl: true,
  equipCtrl: true,
  itemCtrl: true,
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
};

/** Hands the snapshot to all features. A fault in one of them leaves the others their share. */
export function distribute(scene: SCMainScene): void {
  for (const name of Object.keys(keepers) as KeeperName[]) {
    const keeper: Keeper & EventEmitter = fm[name] as never;
    attempt(`the snapshot's share of ${name}`, () => keeper.takeSnapshot(scene));
    keeper.emit(EVERY);
  }
}
