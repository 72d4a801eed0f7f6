import type { SkillRecord, Target } from '../contracts';
import { E_AtkMode } from '../data/enums';
import { happens } from '../manager/chance';
import { convertPos, convertToCanvasPos } from '../manager/positions';
import { single } from './engine/makeRecord';
import { growField } from './engine/skillFields';
import { flyTo } from './homing';
import { jumpOnto } from './movers/cubic';
import { hurtOnce, runsThrough } from './parts/goThrough';
import type { Skill } from './Skill';

/** Seconds for which a link of a chain stays visible after its hit. */
const LINGER = 0.35;

/** Bounces from one monster to the next: either a new link starts at the monster that was hit, or the skill itself flies on. */
export class Bounces {
  /** True while the skill flies to another monster, or stays visible as a link of its chain. */
  isUnderWay = false;

  constructor(private readonly skill: Skill) {}

  reset(): void {
    this.isUnderWay = false;
  }

  /** Called when the skill has hit a monster and may bounce. */
  next(target: Target): void {
    const { Config, contacts, flight } = this.skill;
    if (!Config.IsHeroSkill && Config.AtkMode === E_AtkMode.Track) this.chainCatapult(target);
    else if (!Config.IsHeroSkill && Config.AtkMode === E_AtkMode.Laser2) {
      flight.laserCatapult(target);
      contacts.pierce(target);
    } else this.catapult(target);
  }

  /** Hits the monster and starts a new link from there. */
  chainCatapult(target: Target, isCrit = false): void {
    const { skill } = this;
    const { Config, contacts, hit, owner } = skill;
    skill.flight.moveBy(null);
    skill.isSolid = false;
    this.isUnderWay = true;
    // Position before the hit, which may throw the monster back.
    const from = convertToCanvasPos(target.hitPos);
    if (runsThrough(skill)) hurtOnce(skill, target);
    else {
      hit.monReduceHp(target, isCrit);
      contacts.touchedUuids.push(target.uuid);
    }
    contacts.bounceCount -= 1;
    this.temproaryAddConfig();
    if (contacts.bounceCount >= 0) {
      if (Config.BounceCountAdd > 0) Config.BounceCountAdd -= 1;
      else Config.BounceCount -= 1;
      const link: Partial<SkillRecord> = {
        TouchedUuids: contacts.touchedUuids,
        BornNodeUuid: target.uuid,
        ...single,
        Rng: [0, ...Config.Rng.slice(1)],
      };
      owner.firing.createCopy(Config, link, from);
    }
    this.#linger();
  }

  /** Hits the monster and flies on to the next one. With null it only looks for the next one. */
  catapult(target: Target | null): void {
    const { skill } = this;
    const { Config, contacts, flight, hit, owner, node } = skill;
    const { targets } = owner.manager.game;
    skill.isSolid = false;
    if (target) {
      hit.monReduceHp(target);
      contacts.touchedUuids.push(target.uuid);
    }
    contacts.bounceCount -= 1;
    this.temproaryAddConfig();
    this.isUnderWay = contacts.bounceCount >= 0;
    if (!this.isUnderWay) {
      contacts.spend();
      return;
    }
    this.#followMap();
    const isThrown = Config.AtkMode === E_AtkMode.Parabola || Config.AtkMode === E_AtkMode.HighFall;
    const next = targets.getCatapultTarget(node, contacts.touchedUuids, false, isThrown ? 2 : 1);
    if (!next) skill.RemoveSelf();
    else if (isThrown) flight.ShootToMonsArc(next);
    else if (Config.AtkMode === E_AtkMode.MiaoMiao) jumpOnto(skill, next, (reached) => this.catapult(reached));
    else flyTo(skill, next, (reached) => this.catapult(reached));
  }

  /** Applies the changes of a bounce, which later hits and links keep. */
  temproaryAddConfig(): void {
    const { Config } = this.skill;
    const { BounceAttrAdd, BounceChangeAttr = [] } = Config;
    if (BounceAttrAdd) growField(Config, ...BounceAttrAdd);
    for (const { Rate, Attr, Value } of BounceChangeAttr) if (happens(Rate)) growField(Config, Attr, Value);
  }

  /** The link stays at its place on the ground until it ends. */
  #linger(): void {
    const { skill } = this;
    this.#followMap();
    skill.scheduleOnce(() => skill.contacts.spend(), LINGER);
  }

  /** From now on the node scrolls with the map. */
  #followMap(): void {
    const { node, owner, flight } = this.skill;
    const { pools, game } = owner.manager;
    const { NodeFollow } = game.layers;
    pools.addChildNode(NodeFollow, node, node.name, convertPos(NodeFollow, node));
    flight.InitPos.copy(node);
  }
}
