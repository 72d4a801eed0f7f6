import type { EffectRow } from '../../auto/tables';
import { type GameNode, Vec2 } from '../../engine';
import { Cfg } from '../../framework';
import type { Effect } from '../effect/Effect';
import { convertPos } from '../manager/positions';
import type { Skill } from './Skill';

/** The effect on the ground below a skill. It does not move with the skill. */
export class GroundEffect {
  #row: EffectRow | undefined;
  #effect: Effect | null = null;
  /** `life` of the effect's node. If it has changed, the effect has ended by itself and its node belongs to another one. */
  #life = 0;
  readonly #pos = new Vec2();

  constructor(private readonly skill: Skill) {}

  /** `id`: an `Effect` row; 0 means none. */
  lay(id: number): void {
    this.#row = id ? Cfg.get('Effect', id, true) : undefined;
    if (!this.#row) return;
    const { skill } = this;
    const { game, effects } = skill.owner.manager;
    const layer = game.layers.NodeBulletArea;
    convertPos(layer, skill.node, undefined, this.#pos);
    const shown = skill.whileLive((effect: Effect) => {
      this.#effect = effect;
      this.#life = effect.node.life;
      effect.img.node.setScale(skill.bigness);
    });
    effects.playMcOrSpine(id, this.#pos, layer, null, shown);
  }

  /** Called when the skill has been moved to another place. */
  move(): void {
    const id = this.#row?.Id;
    if (!id) return;
    this.#goHome();
    this.lay(id);
  }

  grow(factor: number): void {
    const picture = this.#node && this.#effect?.img.node;
    picture?.setScale(picture.scaleX * factor);
  }

  /** Called when the skill has ended. */
  end(): void {
    const { Id: id = 0, HidePath: clip } = this.#row ?? {};
    const effect = this.#effect;
    const life = this.#life;
    if (clip && effect && this.#node) {
      effect.playMcAction2(clip, false, () => {
        if (effect.node.life === life) this.#putHome(effect.node, id);
      });
    } else this.#goHome();
    this.#effect = null;
  }

  get #node(): GameNode | null {
    const node = this.#effect?.node;
    return node?.isValid && node.parentNode && node.life === this.#life ? node : null;
  }

  #goHome(): void {
    const node = this.#node;
    if (node && this.#row) this.#putHome(node, this.#row.Id);
    this.#effect = null;
  }

  #putHome(node: GameNode, id: number): void {
    this.skill.owner.manager.pools.putNodePool(`effect_${id}`, node);
  }
}
