import { tween } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { BLOW, E_Game2EntityState } from '../control/Game2Const';
import { RoleFigure } from './RoleFigure';

/** Seconds for which its life is seen after a hit. */
const SEEN = 3;

export abstract class MonsterFigure extends RoleFigure {
  protected override readonly sounds = { hurt: E_AudioKey.MONS_HIT, die: E_AudioKey.MONS_DIE };
  #strikes = false;

  protected override get showsLife(): boolean {
    return this.role.battle.time - this.role.showHpTime < SEEN;
  }

  /** Before a blow it hops, and comes down on the hero. */
  protected override act(): void {
    const strikes = this.role.machine.current.name === E_Game2EntityState.Attack;
    if (strikes && !this.#strikes) tween(this.body).to(BLOW, { y: 30 }, 'quadOut').to(0.08, { y: 0 }).start();
    this.#strikes = strikes;
  }
}
