import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    campCtrl: CampCtrl;
  }
}

/** The player's guild. */
@bindCtrl()
export class CampCtrl extends BaseCtrl {
  static override CLS_NAME = 'campCtrl';

  /** Above 0 for a member. */
  guildId = 0;
}
