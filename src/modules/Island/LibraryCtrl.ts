import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    libraryCtrl: LibraryCtrl;
  }
}

/** The monster codex: which monsters the player has met, and whose reward is claimed. */
@bindCtrl()
export class LibraryCtrl extends BaseCtrl {
  static override CLS_NAME = 'libraryCtrl';

  UnlockMonster: number[] = [];
  RewardMonster: number[] = [];
}
