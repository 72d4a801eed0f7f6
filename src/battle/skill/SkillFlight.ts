import { bearing, type GameNode, type Point, RADIANS, stopTweens, Vec2 } from '../../engine';
import type { Target } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { OtherPet } from '../role/followers/OtherPet';
import type { Slime } from '../role/monster/Slime';
import { flyTo } from './homing';
import { boomerang, throwOut } from './movers/boomerang';
import { arcTo, hop } from './movers/cubic';
import { fallOnto } from './movers/fall';
import { grow } from './movers/grow';
import { throwAt } from './movers/lob';
import { SkillMoveFactory } from './movers/SkillMoveFactory';
import { straight } from './movers/straight';
import { sweep } from './movers/sweep';
import { seek } from './movers/sword';
import { drawIn } from './movers/tornado';
import { layArea } from './movers/wander';
import { BaguaDisk } from './parts/BaguaDisk';
import { sendCompanion } from './parts/baguaShot';
import { follow, standOnHero } from './parts/FixedBeam';
import { LockedBeam } from './parts/LockedBeam';
import type { Skill } from './Skill';

/** Sideways acceleration of shots that fly in a curve. */
const CURVE = 1725;

/** Start and movement of a skill. Angles are in degrees; 0 is up the field. */
export class SkillFlight {
  /** True while the mover of its attack mode moves the skill in every frame. */
  updateMove = false;
  /** Direction of movement in degrees, counter-clockwise from the x axis. */
  moveFoward = 0;
  moveSpeed = 0;
  /** Seconds of battle time since the flight began. */
  moveTime = 0;
  moveMaxTime = 0;
  moveEndCallback: (() => void) | null = null;
  targetPos: Point | null = null;
  /** Points of a curve, from start to end. */
  readonly points = [new Vec2(), new Vec2(), new Vec2(), new Vec2()] as const;
  /** Sideways acceleration of a curve, and the speed that it has added so far. */
  readonly bend = new Vec2();
  readonly bent = new Vec2();
  /** Direction in which an area moves. */
  readonly randDir = new Vec2();
  /** True while a boomerang flies out and back. */
  booming = false;
  BaguaDuration = 0;
  /** The beam between hero and target, if the skill is one. */
  beam: LockedBeam | null = null;
  disk: BaguaDisk | null = null;
  /** True if the skill stays on the hero and moves with him. */
  isOnHero = false;
  /** Seconds since the skill last pulled monsters. */
  pullTime = 0;
  /** Target of a flying sword. */
  flySwordTarget: Target | null = null;
  /** Degrees by which a flying sword first deviates from its way. */
  kick = 0;
  /** Start position in the skill's layer, which may scroll with the map. */
  readonly InitPos = new Vec2();
  #facing = Number.NaN;

  constructor(protected readonly skill: Skill) {}

  reset(): void {
    const { node } = this.skill;
    this.updateMove = this.booming = this.isOnHero = false;
    this.beam = this.disk = null;
    this.moveTime = this.pullTime = this.kick = 0;
    this.moveEndCallback = this.targetPos = this.flySwordTarget = null;
    this.randDir.set(0, 0);
    this.InitPos.set(node.x, node.y);
    this.#facing = Number.NaN;
  }

  get Speed(): number {
    const { owner, Config } = this.skill;
    return owner.stats.getSpeed(Config);
  }

  /** Turns the node, if it is not turned that way already. */
  face(angle: number): void {
    if (angle === this.#facing) return;
    this.#facing = angle;
    this.skill.node.angle = angle;
  }

  arrive(): void {
    const callback = this.moveEndCallback;
    this.moveEndCallback = null;
    callback?.();
  }

  /** Callback for the end of a flight to this monster. Hits it wherever it is by then, or ends the skill if it is gone. */
  reached(target: Target): () => void {
    const { uuid } = target;
    const { skill } = this;
    return () => {
      if (target.uuid === uuid && target.node.isValid && target.node.parentNode) skill.contacts.arrive(target);
      else skill.RemoveSelf();
    };
  }

  update(dt: number): void {
    const { skill, randDir } = this;
    const { node, Config } = skill;
    if (this.updateMove) (SkillMoveFactory[Config.AtkMode] ?? straight)(skill, dt);
    else if (this.booming) boomerang(skill, dt);
    else if (this.beam) this.beam.update();
    else if (this.isOnHero) follow(skill);
    else if (randDir.x || randDir.y) {
      const way = this.Speed * dt;
      node.setPosition(node.x + randDir.x * way, node.y + randDir.y * way);
    }
    if (!skill.isLive) return;
    grow(skill, dt);
    if (Config.PullPower) drawIn(skill, dt);
    this.#checkDistance();
  }

  Shoot(angle: number, onEnd?: () => void): void {
    const speed = this.Speed;
    if (!speed) return;
    this.updateMove = true;
    this.moveFoward = angle + 90;
    this.moveTime = 0;
    this.moveSpeed = speed;
    this.moveEndCallback = onEnd ?? null;
    this.face(angle);
  }

  AngleShoot(angle: number, onEnd?: () => void): void {
    this.Shoot(angle, onEnd);
  }

  /** Flies on in this direction after a rebound from an edge of the screen. */
  rebound(x: number, y: number): void {
    if (this.skill.Config.BounceReset) this.skill.hit.forgetCount();
    stopTweens(this.skill.node);
    this.Shoot(bearing(x, y) - 90);
  }

  ShootToMons(target: Target, onEnd?: () => void): void {
    flyTo(this.skill, target, (reached) => {
      onEnd?.();
      if (reached) this.skill.contacts.arrive(reached);
      else this.skill.RemoveSelf();
    });
  }

  ShootToMonsArc(target: Target): void {
    arcTo(this.skill, target);
  }

  RandShoot(target: Target | null, layer: GameNode, point?: Point): void {
    layArea(this.skill, target, layer, point);
  }

  highFallMove(target: Target | null, point?: Point): void {
    fallOnto(this.skill, target, point);
  }

  /** Flies through this point of its layer, and on. */
  ShootToMonsPos({ x, y }: Point, onEnd?: () => void): void {
    const { node } = this.skill;
    const isHere = x === node.x && y === node.y;
    this.Shoot(isHere ? 0 : bearing(x - node.x, y - node.y) - 90, onEnd);
  }

  MMGShoot(): void {
    hop(this.skill);
  }

  parabolaMove(target: Target): void {
    throwAt(this.skill, target);
  }

  /** Flies to the next monster. */
  flySwordMove(): void {
    seek(this.skill);
  }

  shootBoomerang(): void {
    throwOut(this.skill);
  }

  shootShadowLightWave(index: number): void {
    sweep(this.skill, index);
  }

  /** Starts at an angle to one side, and curves back across its way. */
  shootCurve(angle: number, side: 1 | -1): void {
    this.updateMove = true;
    this.moveTime = 0;
    this.moveFoward = angle + 90;
    this.bent.set(0, 0);
    this.bend.set(CURVE * -side, 0).rotate((this.moveFoward + 90) * RADIANS);
  }

  /** Sends the core's companion to the target, with shot number `count` of the cast. */
  shootBagua(pet: OtherPet, target: Target, count: number, onArrive: () => void): void {
    sendCompanion(this.skill, pet, target, count, onArrive);
  }

  /** Throws a disk with trigrams, which hops on from the target. */
  throwDisk(target: Slime): void {
    this.disk = new BaguaDisk(this.skill);
    this.disk.fly(target);
  }

  throwToShootLaser(): void {
    this.isOnHero = true;
    standOnHero(this.skill);
  }

  /** Bends the beam from the monster that it has hit to the next one. */
  laserCatapult(target: Target): void {
    this.beam?.bend(target);
  }

  LaserLockShoot(target: Slime | null, start: GameNode, index: number): void {
    this.beam = new LockedBeam(this.skill);
    this.beam.lock(target, start, index);
  }

  /** Called when the skill has ended. */
  end(): void {
    this.beam?.end();
    this.disk?.end();
  }

  #checkDistance(): void {
    const { Config, node } = this.skill;
    const { DisappearDis } = Config;
    const { range } = this.skill.traits;
    if (!(DisappearDis > 0) || range === 'endless') return;
    if (!GameConfig.instance.OpenBulletFlyDisappear && range !== 'always') return;
    if (this.InitPos.distance(node) > DisappearDis) this.skill.RemoveSelf();
  }
}
