import { CSpine } from '../../battle/role/CSpine';
import { GameNode, Material, Sprite } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { heroFigure } from '../../modules/shared/figureOf';
import { E_Game2EntityState } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { assets } from './assets';
import { flash } from './flash';
import { RoleFigure } from './RoleFigure';

const RED = new Material('fix_red');
RED.setProperty('percent', 0.5);

/** The hero's figure, marked by a ring. */
export class HeroFigure extends RoleFigure {
  protected override readonly size = 0.42;
  protected override readonly barHeight = -56;
  protected override readonly barSize = 1.2;
  protected override readonly sounds = { hurt: E_AudioKey.HERO_HURT, die: E_AudioKey.HERO_DIE };
  readonly #spine: CSpine;
  /** Animation of the standing hero. */
  #rest = 'idle';
  /** Animation of the running hero: "stroll" from the front, "run" from behind. */
  #stride = 'run';

  constructor(role: Game2Entity) {
    super(role);
    const ring = new GameNode('ring');
    ring.addComponent(Sprite).spriteFrame = assets.sign('ring');
    ring.setScale(0.86);
    this.node.addFirst(ring);
    this.#spine = this.body.addComponent(CSpine);
    this.#spine.url = heroFigure(role.cfgId);
  }

  /** Called when the hero has won. */
  cheer(): void {
    this.#rest = 'idle_cheering';
  }

  override hold(still: boolean): void {
    this.#spine.timeScale = still ? 0 : 1;
  }

  protected override act(): void {
    const { logicX, logicY, machine } = this.role;
    // Running sideways does not change between front and back.
    if (Math.abs(logicY.delta) > Math.abs(logicX.delta) / 2) this.#stride = logicY.delta > 0 ? 'stroll' : 'run';
    const animation = machine.current.name === E_Game2EntityState.Move ? this.#stride : this.#rest;
    if (this.#spine.loaded && this.#spine.animation !== animation) this.#spine.animation = animation;
  }

  protected override hurt(): void {
    flash(this.#spine, RED);
  }

  /** The dead hero stays on the field, dizzy. */
  protected override fall(): void {
    this.#spine.setMaterial(null);
    this.#spine.animation = 'dizzy';
  }
}
