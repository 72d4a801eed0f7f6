import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    StageCtrl: StageCtrl;
  }
}

/** The main stages. */
@bindCtrl()
export class StageCtrl extends BaseCtrl {
  static override CLS_NAME = 'StageCtrl';

  /** The stage that the next battle plays. */
  curStage = 1;
  /** The highest stage that the player has won; 0 before the first. */
  maxStage = 0;
}
