import { CLoader } from '../../battle/role/CLoader';
import { GameNode } from '../../engine';
import { Cfg } from '../../framework';
import { figureOf } from '../../modules/shared/figureOf';
import type { Game2Entity } from '../role/Game2Entity';
import { MonsterFigure } from './MonsterFigure';

/** Height of the clip's node above the feet, because clips are centred on the body. */
const MIDDLE = 48;

/** Figure of a small monster: a clip for each pose. */
export class MinorFigure extends MonsterFigure {
  protected override readonly size = 1;
  protected override readonly barHeight = 106;
  readonly #clip: CLoader;
  #isHurt = false;

  constructor(role: Game2Entity) {
    super(role);
    const node = new GameNode('img');
    node.y = MIDDLE;
    this.body.addChild(node);
    this.#clip = node.addComponent(CLoader);
    this.#play('IdleAnim');
  }

  protected override hurt(): void {
    if (this.#isHurt) return;
    this.#isHurt = true;
    this.#play('HurtAnim', () => {
      this.#isHurt = false;
      this.#play('IdleAnim');
    });
  }

  protected override fall(): void {
    this.#play('DieAnim', () => this.node.destroy());
  }

  #play(pose: 'IdleAnim' | 'HurtAnim' | 'DieAnim', done?: () => void): void {
    this.#clip.playMc(figureOf(Cfg.get('Pokedex', this.role.cfgId)?.[pose]), done ? 1 : -1, done);
  }
}
