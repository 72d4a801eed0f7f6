import { tween } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { BLOW, E_Game2EntityState } from '../control/Game2Const';
import { towards } from '../skill/towards';
import { RoleFigure } from './RoleFigure';

/** Seconds for which the hp bar is shown after a hit. */
const SEEN = 3;
/** Animation of an attack: distance back, distance of the leap, and seconds of the leap. */
const BACK = 14;
const LEAP = 50;
const DASH = 0.1;

export abstract class MonsterFigure extends RoleFigure {
  protected override readonly sounds = { hurt: E_AudioKey.MONS_HIT, die: E_AudioKey.MONS_DIE };
  #strikes = false;

  protected override get showsLife(): boolean {
    return this.role.battle.time - this.role.showHpTime < SEEN;
  }

  protected override act(): void {
    const strikes = this.role.machine.current.name === E_Game2EntityState.Attack;
    if (strikes && !this.#strikes) this.#leap();
    this.#strikes = strikes;
  }

  /** Attack animation: the monster draws back, leaps at the hero, and returns. */
  #leap(): void {
    const { role } = this;
    const way = towards(role, role.battle.hero ?? role);
    tween(this.body)
      .to(BLOW - DASH, { x: -way.x * BACK, y: way.y * BACK + BACK }, 'quadOut')
      .to(DASH, { x: way.x * LEAP, y: -way.y * LEAP }, 'quadIn')
      .to(0.25, { x: 0, y: 0 }, 'quadOut')
      .start();
  }
}
