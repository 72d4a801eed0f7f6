import { E_MonsterType, E_SystemRedType } from '../../../content/enums';
import { E_RewardStatus } from '../../../content/vocabulary';
import type { SCIslandCode, SCMainScene } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm } from '../../framework';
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
  /** Monsters introduced since the login. The server does not know all of them, so they are not in the codex yet. */
  readonly #introduced = new Set<number>();
  /** Monsters whose reward was requested but not answered yet. */
  readonly #claiming = new Set<number>();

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
    if (this.#claiming.has(monsterId)) return;
    this.#claiming.add(monsterId);
    const done = (): void => {
      this.#claiming.delete(monsterId);
      this.SC_Island_CodexReward(monsterId);
    };
    Server.request(Msg_Protocol.Island_CodexReward, { monsterId }, done, () => this.#claiming.delete(monsterId));
  }

  SC_Island_CodexReward(monsterId: number): void {
    if (!this.RewardMonster.includes(monsterId)) this.RewardMonster.push(monsterId);
    this.emit(E_LibraryCtrl.LibraryReward);
  }

  /** Whether the player meets this monster for the first time. The next call for it answers false. */
  isNew(pokedexId: number): boolean {
    if (this.UnlockMonster.includes(pokedexId) || this.#introduced.has(pokedexId)) return false;
    this.#introduced.add(pokedexId);
    return true;
  }

  /** Called after a battle with the monsters for which `isNew` was true, but to which the player has not come. */
  forget(pokedexIds: readonly number[]): void {
    for (const id of pokedexIds) this.#introduced.delete(id);
  }

  /** `NotReached`: never met. `Claimable`: met, and the reward is not claimed. */
  stateOf(pokedexId: number): E_RewardStatus {
    if (this.RewardMonster.includes(pokedexId)) return E_RewardStatus.Claimed;
    return this.UnlockMonster.includes(pokedexId) ? E_RewardStatus.Claimable : E_RewardStatus.NotReached;
  }

  /** Traps count as met monsters but have no page in the codex, so they are left out. */
  hasReward(): boolean {
    return this.UnlockMonster.some(
      (id) => this.stateOf(id) === E_RewardStatus.Claimable && Cfg.get('Pokedex', id, true)?.Type !== E_MonsterType.Trap,
    );
  }

  takeSnapshot({ UnlockMonster, RewardMonster }: SCMainScene): void {
    this.UnlockMonster = UnlockMonster;
    this.RewardMonster = RewardMonster;
  }
}
