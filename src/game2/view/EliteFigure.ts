import { CSpine } from '../../battle/role/CSpine';
import { GameNode, tween } from '../../engine';
import { Cfg } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { figureOf } from '../../modules/shared/figureOf';
import type { Game2Entity } from '../role/Game2Entity';
import { flash, WHITE } from './flash';
import { MonsterFigure } from './MonsterFigure';

/** Row of Effect for the explosions when a big monster dies. */
const BLAST = 48;

/** Figure of a big monster: a skeleton. */
export class EliteFigure extends MonsterFigure {
  protected override readonly size = 1.2;
  protected override readonly barSize = 1.7;
  protected override readonly barHeight = 226;
  protected override readonly sounds = { hurt: E_AudioKey.MONS_HIT, die: E_AudioKey.BOSS_DIE };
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

  protected override fall(): void {
    const { node, body } = this;
    tween(body).delay(0.4).to(0.1, { opacity: 0 }).start();
    tween(node)
      .call(() => this.#burst(-60, 70, 1))
      .delay(0.2)
      .call(() => this.#burst(50, 130, 1.3))
      .delay(0.2)
      .call(() => this.#burst(0, 100, 2.2))
      .delay(0.5)
      .call(() => node.destroy())
      .start();
  }

  #burst(x: number, y: number, size: number): void {
    const node = new GameNode('blast');
    node.setPosition(x, y);
    node.setScale(size);
    this.node.addChild(node);
    const spine = node.addComponent(CSpine);
    spine.loadSpine(figureOf(BLAST), () => spine.setAnimation(0, 'animation', false));
  }
}
