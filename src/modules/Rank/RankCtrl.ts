import type { FirstPass } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl } from '../../framework';
import type { E_RankCtrl } from './E_Rank';

declare module '../../framework' {
  interface Facade {
    RankCtrl: RankCtrl;
  }
}

/** Leaderboards. */
@bindCtrl()
export class RankCtrl extends BaseCtrl<Events<E_RankCtrl>> {
  static override CLS_NAME = 'RankCtrl';

  firstPassList: FirstPass[] | undefined;
}
