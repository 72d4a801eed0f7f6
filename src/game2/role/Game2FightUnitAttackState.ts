import { BLOW, E_Game2EntityState, LOGIC_FRAME } from '../control/Game2Const';
import { Game2FightUnitState } from './Game2FightUnitState';
import { reaches } from './reaches';

/** Seconds from the beginning of an attack until the next one is possible. */
const END = 1;

/** A single attack of a monster. */
export class Game2FightUnitAttackState extends Game2FightUnitState {
  static override readonly STATE_NAME = E_Game2EntityState.Attack;
  #time = 0;

  override onEnter(done: () => void): void {
    this.#time = 0;
    done();
  }

  override execNoneCmd(): void {
    const { role, machine } = this;
    const { hero } = role.battle;
    const before = this.#time;
    this.#time += LOGIC_FRAME;
    if (before < BLOW && this.#time >= BLOW && hero && reaches(role, hero)) hero.getDamage(role.attack);
    if (this.#time >= END) machine.setState(E_Game2EntityState.Idle);
  }
}
