import type { FirstPass } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    RankCtrl: RankCtrl;
  }
}

/** Leaderboards. */
@bindCtrl()
export class RankCtrl extends BaseCtrl {
  static override CLS_NAME = 'RankCtrl';

  firstPassList: FirstPass[] | undefined;
}
