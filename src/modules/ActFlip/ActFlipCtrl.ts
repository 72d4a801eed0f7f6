import type { FilpCardTask, FlipCardGift, SCFilpCardPassPage, SCFlipCardPage } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';
import type { FlipEvents } from './E_ActFlip';

declare module '../../framework' {
  interface Facade {
    actFlipCtrl: ActFlipCtrl;
  }
}

/** The flip-card event: the last page of each section, by activity id. */
@bindCtrl()
export class ActFlipCtrl extends BaseCtrl<FlipEvents> {
  static override CLS_NAME = 'actFlipCtrl';

  readonly flipInfo = new Map<string, SCFlipCardPage>();
  readonly actFlipShop = new Map<string, FlipCardGift[]>();
  readonly actFlipTask = new Map<string, FilpCardTask[]>();
  readonly passInfo = new Map<string, SCFilpCardPassPage>();
}
