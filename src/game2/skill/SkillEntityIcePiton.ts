import type { Point, Vec2 } from '../../engine';
import { E_Game2ShapeType, E_Game2SkillMoveType } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { SkillEntity } from './SkillEntity';

const SPEED = 800;
/** Angle between the old direction and that of each half, in radians. */
const FORK = Math.PI / 8;
/** Seconds. By then the skill has long left the screen. */
const LIFE = 10;

/** Goes through four enemies, then splits in two. */
export class SkillEntityIcePiton extends SkillEntity {
  override readonly effectId = 10;
  override readonly shape = E_Game2ShapeType.Rect;
  override readonly moveType = E_Game2SkillMoveType.Straight;
  /** Number of hits left. */
  _pierceCnt = 4;
  /** Roles that were hit already. */
  readonly roleRecords = new Set<Game2Entity>();

  constructor(
    owner: Game2Entity,
    at: Readonly<Point>,
    readonly way: Vec2,
    /** How often the skill can still split. */
    readonly splitCnt: number,
  ) {
    super(owner, at);
    this.speed = { x: way.x * SPEED, y: way.y * SPEED };
    this.face(way.x, way.y);
  }

  protected override judge2(roles: readonly Game2Entity[]): void {
    const { way, roleRecords } = this;
    // In the order in which the skill reaches them.
    const along = (role: Game2Entity): number => way.dot(role);
    const fresh = roles.filter((role) => !roleRecords.has(role)).sort((a, b) => along(a) - along(b));
    for (const role of fresh.slice(0, this._pierceCnt)) {
      this.strike(role);
      roleRecords.add(role);
      this._pierceCnt -= 1;
    }
    if (this._pierceCnt) return;
    this.end();
    this.#split();
  }

  #split(): void {
    const { owner, way, splitCnt } = this;
    if (!splitCnt) return;
    for (const angle of [FORK, -FORK]) {
      owner.battle.addSkillEntity(new SkillEntityIcePiton(owner, this, way.clone().rotate(angle), splitCnt - 1));
    }
  }

  protected override checkSkillEnd(): void {
    if (this.time > LIFE) this.end();
  }
}
