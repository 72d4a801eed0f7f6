import { bearing, type GameNode, type Point, stopTweens, Vec2 } from '../../engine';
import type { Target } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { OtherPet } from '../role/followers/OtherPet';
import type { Slime } from '../role/monster/Slime';
import { flyTo, remember } from './homing';
import { throwOut } from './movers/boomerang';
import { arcTo, hop } from './movers/cubic';
import { curve } from './movers/curved';
import { fallOnto } from './movers/fall';
import { grow } from './movers/grow';
import { throwAt } from './movers/lob';
import { type Mover, SkillMoveFactory } from './movers/SkillMoveFactory';
import { straight } from './movers/straight';
import { sweep } from './movers/sweep';
import { seek } from './movers/sword';
import { drawIn } from './movers/tornado';
import { layArea } from './movers/wander';
import { BaguaDisk } from './parts/BaguaDisk';
import { sendCompanion } from './parts/baguaShot';
import { standOnHero } from './parts/FixedBeam';
import { LockedBeam } from './parts/LockedBeam';
import type { Skill } from './Skill';

/** Start and movement of a skill. Angles are in degrees; 0 is up the field. */
export class SkillFlight {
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
  BaguaDuration = 0;
  /** The beam between hero and target, if the skill is one. */
  beam: LockedBeam | null = null;
  disk: BaguaDisk | null = null;
  /** Seconds since the skill last pulled monsters. */
  pullTime = 0;
  /** Target of a flying sword. */
  flySwordTarget: Target | null = null;
  /** Degrees by which a flying sword first deviates from its way. */
  kick = 0;
  /** Start position in the skill's layer, which may scroll with the map. */
  readonly InitPos = new Vec2();
  /** Moves the skill in every frame; null if a tween does, or nothing. */
  #mover: Mover | null = null;
  #facing = Number.NaN;

  constructor(private readonly skill: Skill) {}

  reset(): void {
    const { node } = this.skill;
    this.#mover = null;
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

  /** Hands the movement over: ends whatever has moved the skill until now. Without a mover a tween may follow. */
  moveBy(mover: Mover | null): void {
    stopTweens(this.skill.node);
    this.#mover = mover;
  }

  /** Hands the movement over to the mover of the skill's attack mode. */
  start(): void {
    this.moveTime = 0;
    this.moveBy(SkillMoveFactory[this.skill.Config.AtkMode] ?? straight);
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
    const { skill } = this;
    const arrived = remember(target);
    return () => {
      const monster = arrived();
      if (monster) skill.contacts.arrive(monster);
      else skill.RemoveSelf();
    };
  }

  update(dt: number): void {
    const { skill } = this;
    this.#mover?.(skill, dt);
    if (!skill.isLive) return;
    grow(skill, dt);
    if (skill.Config.PullPower) drawIn(skill, dt);
    this.#checkDistance();
  }

  Shoot(angle: number, onEnd?: () => void): void {
    const speed = this.Speed;
    if (!speed) return;
    this.start();
    this.moveFoward = angle + 90;
    this.moveSpeed = speed;
    this.moveEndCallback = onEnd ?? null;
    this.face(angle);
  }

  /** Flies on in this direction after a rebound from an edge of the screen. */
  rebound(x: number, y: number): void {
    if (this.skill.Config.BounceReset) this.skill.hit.forgetCount();
    this.InitPos.copy(this.skill.node);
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

  shootCurve(angle: number, side: 1 | -1): void {
    curve(this.skill, angle, side);
  }

  /** Sends the core's companion to the target, with shot number `count` of the cast. */
  shootBagua(pet: OtherPet, target: Target, count: number, onArrive: () => void): void {
    sendCompanion(this.skill, pet, target, count, onArrive);
  }

  /** Throws a disk with trigrams, which hops on from the target. Without one it ends at once, which also starts the cooldown. */
  throwDisk(target: Slime | null): void {
    this.disk = new BaguaDisk(this.skill);
    if (target) this.disk.fly(target);
    else this.skill.RemoveSelf();
  }

  throwToShootLaser(): void {
    standOnHero(this.skill);
  }

  /** Bends the beam from the monster that it has hit to the next one. */
  laserCatapult(target: Target): void {
    this.beam?.bend(target);
  }

  LaserLockShoot(target: Slime | null, start: GameNode, index: number): void {
    const beam = new LockedBeam(this.skill);
    this.beam = beam;
    this.moveBy((_, dt) => beam.update(dt));
    beam.lock(target, start, index);
  }

  /** Called when the skill has ended. */
  end(): void {
    this.beam?.end();
    this.disk?.end();
  }

  #checkDistance(): void {
    const { Config, node, contacts, traits } = this.skill;
    const { DisappearDis } = Config;
    const { range } = traits;
    // Shots that can rebound reach the edge of the screen.
    if (!(DisappearDis > 0) || range === 'endless' || contacts.boundaryRebound > 0) return;
    if (!GameConfig.instance.OpenBulletFlyDisappear && range !== 'always') return;
    if (this.InitPos.distance(node) > DisappearDis) this.skill.RemoveSelf();
  }
}
