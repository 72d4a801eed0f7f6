import { MILLIS, WHOLE } from '../../../content/units';
import { type Collider, type GameNode, Vec2 } from '../../engine';
import type { Target } from '../contracts';
import { ConstV, E_AtkMode, E_ColliderGroup, E_HurtMode, FOE_SHOT } from '../data/enums';
import { convertPos } from '../manager/positions';
import { PropDrop } from '../prop/PropDrop';
import { Slime } from '../role/monster/Slime';
import { MonSkill } from './monster/MonSkill';
import { hurtOnce, runsThrough } from './parts/goThrough';
import { Skill } from './Skill';
import { TouchTable } from './TouchTable';

/** Attack modes that also hit monsters above the field. */
const farReaching: readonly number[] = [E_AtkMode.Laser1, E_AtkMode.Laser2, E_AtkMode.FlySword, E_AtkMode.Tornado];
const TOP = 1;
const BOTTOM = 2;
/** Damage of a shot to a wall with a number. */
const WALL_HARM = 5;

/** Contacts of a skill: which monsters it may hit, and how often it can still pierce, bounce and rebound. */
export class SkillContacts {
  /** `Target.uuid` of the monsters that its bounces have hit. Links that follow share the list. */
  touchedUuids: string[] = [];
  /** Number of monsters touched since the start or the last rebound, including those that it may not hit. */
  touchCount = 0;
  /** Remaining numbers: monsters to pierce, bounces to other monsters, rebounds from the edges of the screen. */
  penNum = 0;
  bounceCount = 0;
  boundaryRebound = 0;
  /** True for an impact that hits only its target. */
  isSingleImpact = false;
  /** Monsters that the skill pulls towards itself. */
  readonly pulled: Target[] = [];

  readonly #table = new TouchTable();
  /** Monsters that came back into lasting damage before it may hurt them again. */
  readonly #waiting = new Set<Target>();
  readonly #pos = new Vec2();
  #hasGrown = false;
  #hasRebounded = false;
  /** True once the skill cannot hit any more and is about to end. */
  #isSpent = false;

  constructor(private readonly skill: Skill) {}

  reset(): void {
    const { Config, owner, hit, bounces } = this.skill;
    const { stats } = owner;
    this.clearTouchMons();
    this.penNum = stats.getPenNum(Config);
    this.bounceCount = stats.getBounceCount(Config);
    this.boundaryRebound = stats.getBoundaryRebound(Config);
    this.isSingleImpact = this.skill.traits.impact === 'main' && this.penNum <= 0;
    this.#hasRebounded = this.#isSpent = false;
    hit.reset();
    bounces.reset();
  }

  /** Allows the skill to hit all monsters again. */
  clearTouchMons(): void {
    this.touchedUuids = this.skill.Config.TouchedUuids ?? [];
    this.touchCount = 0;
    this.pulled.length = 0;
    this.#waiting.clear();
    this.#table.clear();
    this.#hasGrown = false;
  }

  update(dt: number): void {
    const { Config, owner } = this.skill;
    if (Config.HurtMode !== E_HurtMode.Interval || owner.stats.getSkillDuration(Config) <= 0) return;
    this.#table.pass(dt);
    for (const target of this.#waiting) {
      if (this.#table.isBlocked(target.uuid)) continue;
      this.#waiting.delete(target);
      this.meet(target);
    }
  }

  /** `Target.uuid` of the monsters that the skill cannot hit any more. */
  get done(): string[] {
    return this.#table.done;
  }

  /** Position on the map. The next call reuses the point. */
  get mapPos(): Vec2 {
    const { node, owner } = this.skill;
    return convertPos(owner.manager.game.layers.NodeMap, node, undefined, this.#pos);
  }

  enter(other: Collider, self: Collider): void {
    switch (other.node.group) {
      case E_ColliderGroup.Slime:
      case E_ColliderGroup.Snake: {
        const target = other.node.getComponent(Slime);
        if (!target || runsThrough(this.skill)) break;
        this.meet(target);
        // A flying sword goes on to the next monster.
        if (this.skill.isLive && this.skill.flight.flySwordTarget === target) this.skill.flight.flySwordMove();
        break;
      }
      case E_ColliderGroup.Border:
        this.#rebound(other, self);
        break;
      case E_ColliderGroup.Bullet:
        this.#meetShot(other);
        break;
      case E_ColliderGroup.Wall: {
        const drop = other.node.getComponent(PropDrop);
        if (!drop) break;
        drop.reduceDoorLab(WALL_HARM);
        this.spend();
      }
    }
  }

  exit(other: Collider): void {
    const { group } = other.node;
    if (group !== E_ColliderGroup.Slime && group !== E_ColliderGroup.Snake) return;
    const target = other.node.getComponent(Slime);
    if (!target) return;
    const { Config } = this.skill;
    this.#waiting.delete(target);
    if (Config.Duration > 0 && target.uuid !== Config.BornNodeUuid && !this.#isInAnother(other)) target.dots.removeDotHarm(Config.Id);
    if (!Config.TornadoIsAllScreen) this.#letGo(target);
    if (Config.AtkMode === E_AtkMode.Laser1) this.penNum = Math.min(this.penNum + 1, Config.PenNum + Config.PenNumAdd);
  }

  /** Called when the skill reaches a monster, by contact or at the end of a flight to it. */
  meet(target: Target): void {
    const { skill } = this;
    const { Config, bounces, traits } = skill;
    const { AtkMode, HurtMode } = Config;
    if (target.ScreenPosY > ConstV.STARTSKILLPOSY && !farReaching.includes(AtkMode)) {
      skill.RemoveSelf();
      return;
    }
    if (traits.forgets) this.touchedUuids = [];
    if (Config.PullPower && !this.pulled.includes(target)) this.pulled.push(target);
    if (AtkMode === E_AtkMode.SurBlade && Config.SurbladeRepel > 0) target.pursuit.beRepel(this.mapPos, Config.SurbladeRepel);
    this.touchCount += 1;
    if (traits.sparesOrigin && Config.BornNodeUuid === target.uuid) return;
    if (AtkMode === E_AtkMode.Track && Config.TouchedUuids && !this.#mayReturn(target)) return;
    if (!target.boxCollider?.enabled) {
      this.#meetDying(target);
      return;
    }
    if (this.#table.isBlocked(target.uuid)) {
      if (HurtMode === E_HurtMode.Interval) this.#waiting.add(target);
      return;
    }
    // Harmless skills trigger others at every touch, and some skills hit at every contact, so both are never blocked.
    if (!traits.isHarmless && HurtMode !== E_HurtMode.Contact)
      this.#table.block(target.uuid, HurtMode === E_HurtMode.Interval ? Config.DmgInterval / MILLIS : undefined);
    if (this.bounceCount > 0 && !traits.neverBounces) bounces.next(target);
    else if (this.penNum >= 0) this.pierce(target);
    else this.#finish();
  }

  /** Hits the monster and flies on, if it can still pierce. */
  pierce(target: Target): void {
    const { skill } = this;
    this.penNum -= 1;
    if (runsThrough(skill)) hurtOnce(skill, target);
    else skill.hit.monReduceHp(target);
    if (this.penNum < 0) this.#finish();
  }

  /** Ends a skill that cannot hit any more, after its closing animation. */
  spend(): void {
    if (this.#isSpent) return;
    this.#isSpent = true;
    this.skill.checkSpineHide();
  }

  /** Called at the end of a flight to a target. Skills that hit only once end there. */
  arrive(target: Target): void {
    const { skill } = this;
    // Lasting damage begins and ends with the contact. The monster may have moved away.
    if (skill.Config.HurtMode === E_HurtMode.Interval) return;
    const { node, bounces } = skill;
    const { life } = node;
    // After a bounce the skill may hit a monster again.
    if (bounces.isUnderWay) this.#table.clear();
    bounces.reset();
    this.meet(target);
    if (skill.Config.HurtMode === E_HurtMode.Once && node.life === life && !bounces.isUnderWay) this.spend();
  }

  #finish(): void {
    const { Config, look, traits } = this.skill;
    if (Config.HurtMode === E_HurtMode.Once && !look.endsItself && !traits.stays) this.spend();
  }

  #meetDying(target: Target): void {
    const { skill } = this;
    const { AtkMode } = skill.Config;
    const { atDying } = skill.traits;
    if (atDying === 'end') skill.RemoveSelf();
    else if (atDying === 'bounce') {
      if (this.bounceCount > 0) skill.bounces.chainCatapult(target);
      else this.spend();
    } else if (AtkMode === E_AtkMode.Parabola || AtkMode === E_AtkMode.HighFall) {
      skill.triggers.hit(target);
      this.spend();
    } else if (AtkMode === E_AtkMode.MiaoMiao) this.spend();
  }

  #rebound({ tag }: Collider, { box, prevBox }: Collider): void {
    // The skill may have started below the screen.
    if (!this.#hasRebounded && tag === BOTTOM) return;
    this.#hasRebounded = true;
    this.boundaryRebound -= 1;
    if (this.boundaryRebound < 0) return;
    this.clearTouchMons();
    const x = box.x - prevBox.x;
    const y = box.y - prevBox.y;
    const isLevel = tag === TOP || tag === BOTTOM;
    this.skill.flight.rebound(isLevel ? x : -x, isLevel ? -y : y);
    this.skill.triggers.rebound();
  }

  #meetShot({ node, tag }: Collider): void {
    const { skill } = this;
    const { TouchChangeBigData, AtkMode, SurbladeBlockBullets } = skill.Config;
    const other = TouchChangeBigData && !this.#hasGrown ? node.getComponent(Skill) : null;
    if (other && TouchChangeBigData?.id.includes(other.Config.Id)) {
      this.#hasGrown = true;
      skill.changeBig(1 + TouchChangeBigData.value / WHOLE);
    }
    if (AtkMode !== E_AtkMode.SurBlade || !SurbladeBlockBullets || tag !== FOE_SHOT) return;
    node.getComponent(MonSkill)?.removeSelf();
    skill.node.active = false;
  }

  /** Whether a link of a chain may hit this monster, although earlier links may have hit it. */
  #mayReturn({ uuid }: Target): boolean {
    const { Config, owner } = this.skill;
    return runsThrough(this.skill) || owner.manager.game.targets.catapuletTimes(this.touchedUuids, uuid, Config.ChainCatapuletTime);
  }

  #letGo(target: Target): void {
    const place = this.pulled.indexOf(target);
    if (place >= 0) this.pulled.splice(place, 1);
  }

  /** Two areas of one skill share their lasting damage: it ends when the monster has left both. */
  #isInAnother({ contacts }: Collider): boolean {
    const { node, Config } = this.skill;
    const isSame = (other: GameNode): boolean => other !== node && other.getComponent(Skill)?.Config.Id === Config.Id;
    return contacts.some(({ first, second }) => isSame(first.node) || isSame(second.node));
  }
}
