import { type Point, QuadTreeCircle } from '../../engine';
import { Geometry, type I_Shape } from '../../framework';
import { E_Game2ShapeType, E_Game2SkillMoveType, E_Game2TargetType, LOGIC_FRAME } from '../control/Game2Const';
import { RenderProperty } from '../control/RenderProperty';
import type { Game2Entity } from '../role/Game2Entity';
import { CircleIntersectionFactory } from './shapeTests';
import { Game2SkillMoveFactory } from './skillMoves';

/** Damage of a hit: 80 % of the hero's attack. */
const DAMAGE = 0.8 * 41;

/** A released skill on the field, until it ends. */
export abstract class SkillEntity extends QuadTreeCircle {
  /** Row of Effect with the skill's look. */
  abstract readonly effectId: number;
  readonly shape: E_Game2ShapeType = E_Game2ShapeType.Circle;
  readonly moveType: E_Game2SkillMoveType = E_Game2SkillMoveType.Static;
  readonly targetType: E_Game2TargetType = E_Game2TargetType.Enemys;
  _uid = 0;
  /** Opening of a sector, in degrees. */
  width = 0;
  /** Uid of the target. */
  targetId = 0;
  readonly logicX = new RenderProperty();
  readonly logicY = new RenderProperty();
  /** Place of the target, for rays. */
  readonly targetX = new RenderProperty();
  readonly targetY = new RenderProperty();
  /** Direction of the skill, in degrees of the field. */
  readonly logicAngle = new RenderProperty();
  /** Units per second. */
  moveSpeed = 0;
  /** Speed and direction as a vector. */
  speed: Readonly<Point> = { x: 0, y: 0 };
  /** Duration of a flight along a curve, in seconds, and the curve's points. */
  moveTime = 0;
  moveParams: readonly Readonly<Point>[] = [];
  /** Age of the skill, in seconds. */
  time = 0;
  /** True when the skill can no longer hit. */
  judgeEnd = false;
  /** True when the skill has ended. The next step removes it. */
  disposed = false;

  constructor(
    readonly owner: Game2Entity,
    { x, y }: Readonly<Point> = owner,
    r = 15,
  ) {
    super(x, y, r);
    this.logicX.hardSet(x);
    this.logicY.hardSet(y);
  }

  get target(): Game2Entity | undefined {
    return this.owner.battle.roleMap.get(this.targetId);
  }

  setPos(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.logicX.set(x);
    this.logicY.set(y);
  }

  /** Turns the skill to a direction without interpolation. */
  protected face(x: number, y: number): void {
    this.logicAngle.hardSet(Geometry.verctor2angle(x, y));
  }

  logicFrame(): void {
    this.time += LOGIC_FRAME;
    Game2SkillMoveFactory[this.moveType]?.(this, LOGIC_FRAME);
    this.judge();
    this.checkSkillEnd();
  }

  /** Finds the roles that the skill hits: at its position and on its way there in this step. */
  protected judge(): void {
    if (this.judgeEnd) return;
    const { x, y, r, width, shape, logicX, logicY, logicAngle } = this;
    const own: I_Shape = { x, y, radiu: r, rotation: logicAngle.logic, width };
    const swept: I_Shape = {
      x: logicX.mid,
      y: logicY.mid,
      rotation: Geometry.verctor2angle(logicX.delta, logicY.delta),
      width: Math.hypot(logicX.delta, logicY.delta),
      height: shape === E_Game2ShapeType.Rect ? 0 : 2 * r,
    };
    const hit = this.getTargets().filter((role) => {
      const body = { x: role.x, y: role.y, radiu: role.r };
      if (CircleIntersectionFactory[shape](body, own)) return true;
      return shape !== E_Game2ShapeType.Sector && CircleIntersectionFactory[E_Game2ShapeType.Rect](body, swept);
    });
    if (hit.length) this.judge2(hit);
  }

  /** Called with the roles that were hit. */
  protected judge2(roles: readonly Game2Entity[]): void {
    for (const role of roles) this.strike(role);
  }

  protected strike(role: Game2Entity): void {
    role.getDamage(DAMAGE);
  }

  protected getTargets(): Game2Entity[] {
    const { owner, target, targetType } = this;
    if (targetType === E_Game2TargetType.Owner) return [owner];
    if (targetType === E_Game2TargetType.Target) return target ? [target] : [];
    const enemies = targetType === E_Game2TargetType.Enemys;
    return owner.battle.roleQuadTree.retrieve(this).filter((role) => (role.team !== owner.team) === enemies);
  }

  protected checkSkillEnd(): void {}

  protected end(): void {
    this.judgeEnd = this.disposed = true;
  }
}
