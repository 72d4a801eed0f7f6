import { E_SystemRedType } from '../../../content/enums';
import type { SCIslandCode, SCMainScene } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_LibraryCtrl } from './E_Island';

declare module '../../framework' {
  interface Facade {
    libraryCtrl: LibraryCtrl;
  }
}

/** The monster codex: which monsters the player has met, and whose reward is claimed. */
@bindCtrl()
export class LibraryCtrl extends BaseCtrl<Events<E_LibraryCtrl>> {
  static override CLS_NAME = 'libraryCtrl';

  UnlockMonster: number[] = [];
  RewardMonster: number[] = [];

  CS_Island_Codex(): void {
    Server.request(Msg_Protocol.Island_Codex, null, (codex) => this.SC_Island_Codex(codex));
  }

  SC_Island_Codex({ UnlockMonster, RewardMonster }: SCIslandCode): void {
    this.UnlockMonster = UnlockMonster;
    this.RewardMonster = RewardMonster;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.Library);
    this.emit(E_LibraryCtrl.LibraryInfo);
  }

  CS_Island_CodexReward(monsterId: number): void {
    Server.request(Msg_Protocol.Island_CodexReward, { monsterId }, () => this.SC_Island_CodexReward(monsterId));
  }

  SC_Island_CodexReward(monsterId: number): void {
    this.RewardMonster.push(monsterId);
    this.emit(E_LibraryCtrl.LibraryReward);
  }

  /** Whether the player meets the monster for the first time; from then on it is known. */
  isNew(pokedexId: number): boolean {
    if (this.UnlockMonster.includes(pokedexId)) return false;
    this.UnlockMonster.push(pokedexId);
    return true;
  }

  takeSnapshot({ UnlockMonster, RewardMonster }: SCMainScene): void {
    this.UnlockMonster = UnlockMonster;
    this.RewardMonster = RewardMonster;
  }
}
