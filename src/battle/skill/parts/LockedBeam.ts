import type { GameNode } from '../../../engine';
import { bearing, screen, Vec2 } from '../../../engine';
import type { SkillRecord, Target } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { convertPos, convertToCanvasPos } from '../../manager/positions';
import type { Slime } from '../../role/monster/Slime';
import { single } from '../engine/makeRecord';
import { Skill } from '../Skill';
import { BEAM } from './FixedBeam';

/** Opacity that a beam without a target loses per second. */
const FADING = 600;
const LONGEST = 2000;
/** Height of the pictures of beams that do not belong to the hero's own skill. */
const LONG_BEAM = 1188;
/** Distance of a beam's end above the target's position, and of a bent beam's start below its origin. */
const ABOVE = 40;
const BELOW = 80;
/** `HeroBulletId` of bent beams. */
const BENT = 714;

const start = new Vec2();
const end = new Vec2();

/**
 * A beam from the hero to a monster. If the monster dies, the beam takes another target. Each monster that it hits can
 * bend it to others.
 */
export class LockedBeam {
  #target: Slime | null = null;
  #uuid = '';
  #from: GameNode | null = null;
  /** The beam from which this one was bent, and those that were bent from this one. */
  #parent: Skill | null = null;
  readonly #children = new Set<Skill>();
  #index = 0;

  constructor(private readonly skill: Skill) {}

  get target(): Slime | null {
    const target = this.#target;
    return target && target.uuid === this.#uuid && target.node.isValid && target.node.parentNode ? target : null;
  }

  /** Sets the target. Without one the beam fades. */
  lock(target: Slime | null, from: GameNode, index = this.#index): void {
    const { skill } = this;
    if (!target) {
      this.#lose();
      return;
    }
    this.#index = index;
    this.#from = from;
    this.#target = target;
    this.#uuid = target.uuid;
    skill.node.opacity = 255;
    this.#parent = this.#type >= 2 ? from.getComponent(Skill) : null;
    if (this.#parent) this.#parent.flight.beam?.carry(skill);
    GameData.I.addLaserTouchNode(target.uuid);
    skill.contacts.touchedUuids.push(target.uuid);
    this.#draw(target);
  }

  carry(beam: Skill): void {
    this.#children.add(beam);
  }

  update(dt: number): void {
    const { skill } = this;
    const parent = this.#parent;
    if (this.#type >= 2 && !(parent?.isLive && parent.flight.beam?.target)) {
      this.#lose();
      return;
    }
    const from = this.#from;
    if (!from?.isValid) return;
    const { target } = this;
    const { manager, mapPos } = skill.owner;
    if (!target) {
      this.#release();
      this.lock(manager.game.targets.getNearSlimes(mapPos, skill.Config.AtkScopeTypeValue), from);
      if (!this.target) skill.node.opacity = Math.max(0, skill.node.opacity - FADING * dt);
      return;
    }
    this.#draw(target);
    if (!target.IsDie && !target.ReadyDie && target.node.y > mapPos.y) return;
    this.#release();
    skill.contacts.penNum += 1;
    this.lock(this.#next(from), from);
  }

  /** Starts bent beams from the monster that was hit to others, one for each remaining bounce. */
  bend(hit: Target): void {
    const { skill } = this;
    const { Config, contacts, owner } = skill;
    const { laserTouchUuidArr } = GameData.I;
    skill.hit.monReduceHp(hit);
    GameData.I.addLaserTouchNode(hit.uuid);
    Config.LaserType ||= 1;
    const { manager, mapPos } = owner;
    for (; contacts.bounceCount > 0; contacts.bounceCount--) {
      skill.bounces.temproaryAddConfig();
      const range = Config.DisappearDis + hit.node.y - mapPos.y;
      const next = manager.game.targets.getNearSlimes(hit.node, range, true, false, 0, laserTouchUuidArr);
      if (!next) continue;
      GameData.I.addLaserTouchNode(next.uuid);
      const type = Config.LaserType + 1;
      const bent: Partial<SkillRecord> = {
        LaserType: type,
        LaserCatapultUuid: next.uuid,
        TouchedUuids: contacts.touchedUuids,
        BornNodeUuid: hit.uuid,
        ...single,
        HeroBulletId: BENT,
        BounceCount: owner.entries.LaserHasOneBounce.includes(type) ? 1 : 0,
        BounceCountAdd: 0,
      };
      owner.firing.createCopy(Config, bent, convertToCanvasPos(skill.node), skill.node);
    }
  }

  /** Called when the skill has ended. Other beams may then take its target. */
  end(): void {
    this.#release();
    this.#endChildren();
    this.#parent = this.#from = null;
  }

  hangsOn(beam: Skill): boolean {
    return this.#parent === beam;
  }

  /** 0: a beam from the hero; 1: one that was bent to others; from 2 on: one that was bent from another beam. */
  get #type(): number {
    return this.skill.Config.LaserType ?? 0;
  }

  #release(): void {
    if (this.#uuid) GameData.I.delLaserTouchNode(this.#uuid);
    this.#target = null;
    this.#uuid = '';
  }

  #lose(): void {
    const { skill } = this;
    const { contacts, owner, Config } = skill;
    this.#release();
    if (this.#type >= 2) skill.RemoveSelf();
    else if (this.#type === 1) {
      contacts.bounceCount = owner.stats.getBounceCount(Config);
      this.#endChildren();
    }
  }

  #endChildren(): void {
    for (const beam of this.#children) if (beam.flight.beam?.hangsOn(this.skill)) beam.RemoveSelf();
    this.#children.clear();
  }

  /** Next target. Bent beams skip monsters that a beam already holds. */
  #next(from: GameNode): Slime | null {
    const { Config, owner } = this.skill;
    const { manager, mapPos } = owner;
    let range = this.#type === 1 ? Config.AtkScopeTypeValue : Config.DisappearDis;
    if (this.#type >= 2) range += from.y - mapPos.y;
    else if (!this.#type && Config.IsHeroSkill) range = screen.height / 2 / GameConfig.instance.BattlefieldScale;
    return manager.game.targets.getNearSlimes(mapPos, range, true, false, 0, this.#type ? GameData.I.laserTouchUuidArr : []);
  }

  /** Stretches the picture from the target back to the start of the beam. */
  #draw(target: Slime): void {
    const { node, owner, Config } = this.skill;
    const { actor } = owner;
    const from = this.#from;
    if (!from) return;
    const layer = node.parentNode;
    if (Config.IsHeroSkill) {
      convertPos(layer, actor.node, undefined, start);
      convertPos(layer, target.hitPos, undefined, end);
    } else {
      const { x, y } = actor.throws.getLaserPos(this.#index);
      convertPos(layer, from, undefined, start);
      start.set(start.x + (this.#parent ? 0 : x), start.y + y - (this.#parent ? BELOW : 0));
      convertPos(layer, target.node, undefined, end).y += ABOVE;
    }
    node.setPosition(end.x, end.y);
    const [dx, dy] = [end.x - start.x, end.y - start.y];
    const length = Math.hypot(dx, dy);
    if (length > LONGEST) return;
    const picture = node.getChild('scale');
    if (picture) picture.scaleY = length / (Config.IsHeroSkill ? BEAM : LONG_BEAM);
    node.angle = bearing(dx, dy) - 90;
  }
}
