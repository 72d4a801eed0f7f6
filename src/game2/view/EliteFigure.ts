import { CSpine } from '../../battle/role/CSpine';
import { Cfg } from '../../framework';
import { figureOf } from '../../modules/shared/figureOf';
import type { Game2Entity } from '../role/Game2Entity';
import { flash, WHITE } from './flash';
import { MonsterFigure } from './MonsterFigure';

/** A big monster: a skeleton. */
export class EliteFigure extends MonsterFigure {
  protected override readonly size = 1.2;
  protected override readonly barSize = 1.7;
  protected override readonly barHeight = 226;
  readonly #spine: CSpine;

  constructor(role: Game2Entity) {
    super(role);
    this.#spine = this.body.addComponent(CSpine);
    this.#spine.url = figureOf(Cfg.get('Pokedex', role.cfgId)?.Prefab);
  }

  override hold(still: boolean): void {
    this.#spine.timeScale = still ? 0 : 1;
  }

  protected override hurt(): void {
    flash(this.#spine, WHITE);
  }
}
