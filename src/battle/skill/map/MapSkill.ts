import { WHOLE } from '../../../../content/units';
import type { EffectRow, StageSkillRow } from '../../../auto/tables';
import { type CircleCollider, type Collider, Component } from '../../../engine';
import { E_ColliderGroup, E_EffectKind } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { changeEffect } from '../../manager/effectRow';
import type { GameManager } from '../../manager/GameManager';
import type { CLoader } from '../../role/CLoader';
import type { CSpine } from '../../role/CSpine';

const REPEATS = 1;
/** `Loop` of attacks that stay for their full time, even after a hit. */
const LASTS = 2;
/** Seconds of battle time in which an impact does damage. */
const IMPACT = 0.1;
const LOWER_WALL = 2;

/** An attack of the map itself. */
export class MapSkill extends Component {
  // bound in the prefab
  img!: CLoader;
  spine!: CSpine;
  collider!: CircleCollider;

  #manager!: GameManager;
  #row!: StageSkillRow;
  #pool = '';
  #endsByTouch = true;
  #hasTouched = false;
  #isGone = true;
  /** Seconds until the attack does no damage any more. */
  #hurts = Number.POSITIVE_INFINITY;

  /** `pool`: the pool to which the node returns. */
  init(manager: GameManager, effect: EffectRow, row: StageSkillRow, pool: string): void {
    this.#manager = manager;
    this.#row = row;
    this.#pool = pool;
    this.#isGone = this.#hasTouched = false;
    this.#hurts = Number.POSITIVE_INFINITY;
    this.collider.radius = row.Radius;
    this.collider.enabled = true;
    const isSkeleton = effect.Type === E_EffectKind.Skeleton;
    this.#endsByTouch = !isSkeleton || effect.Loop !== LASTS;
    const shown = (): void => {
      if (!isSkeleton || effect.Loop === REPEATS) return;
      this.#hurts = IMPACT;
      this.spine.setCompleteListener(() => this.removeSelf());
    };
    // If the effect cannot be loaded, the attack ends, because it would do damage without being visible.
    changeEffect(effect, this.spine, this.img, 'animation', null, shown, () => this.removeSelf());
  }

  override update(real: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    this.spine.timeScale = IsPause ? 0 : TimeScale;
    if (IsPause || this.#isGone) return;
    const dt = real * TimeScale;
    const { MoveSpeed } = this.#row;
    if (MoveSpeed) this.node.y += (MoveSpeed - this.#manager.game.speed.MoveSpeed) * dt;
    this.#hurts -= dt;
    if (this.#hurts <= 0) this.collider.enabled = false;
  }

  override onCollisionEnter({ node, tag }: Collider): void {
    if (node.group === 'edge' && tag === LOWER_WALL) this.removeSelf();
    if (node.group !== E_ColliderGroup.Hero || this.#hasTouched || this.#isGone) return;
    this.#hasTouched = true;
    const life = this.#manager.game.HeroObj?.life;
    life?.reduceHp((this.#row.Harm / WHOLE) * life.RealHpAll);
    if (this.#endsByTouch) this.removeSelf();
  }

  removeSelf(): void {
    if (this.#isGone) return;
    this.#isGone = true;
    this.spine.setCompleteListener(null);
    this.#manager.pools.putNodePool(this.#pool, this.node);
  }
}
