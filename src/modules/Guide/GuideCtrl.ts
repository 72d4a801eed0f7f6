import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    guideCtrl: GuideCtrl;
  }
}

/** Leads new players through the game. */
@bindCtrl()
export class GuideCtrl extends BaseCtrl {
  static override CLS_NAME = 'guideCtrl';

  /** The active step, -1 when there is none. */
  _guideId = -1;

  /** Makes the step active; -1 ends the guide. */
  startGuide(guideId: number): void {
    this._guideId = guideId;
  }
}
