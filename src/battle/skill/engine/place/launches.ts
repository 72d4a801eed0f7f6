import { type GameNode, random, type Vec2 } from '../../../../engine';
import { log } from '../../../../framework';
import { E_AtkMode } from '../../../data/enums';
import { GameData } from '../../../data/GameData';
import { between, getRandNum } from '../../../manager/chance';
import { convertPos, convertPos2 } from '../../../manager/positions';
import type { Slime } from '../../../role/monster/Slime';
import { flyTo } from '../../homing';
import { jumpOnto } from '../../movers/cubic';
import type { Mover } from '../../movers/SkillMoveFactory';
import { drift } from '../../movers/tornado';
import { callHome } from '../../parts/baguaShot';
import type { Skill } from '../../Skill';
import { traitsOf } from '../../traits';
import type { Start } from './starts';

/** A projectile that was added to its layer and does not move yet. */
export interface Launch extends Start {
  skill: Skill;
  node: GameNode;
}
type Send = (launch: Launch) => void;

/** Distance within which a hop to a random point usually meets a monster. */
const HOP = 150;
/** Seconds that a tornado needs on its way, about. */
const SOON = 1.2;

// ---- without a target ----

const straight: Send = ({ skill, shot }) => skill.flight.Shoot(shot.angle, () => skill.RemoveSelf());

/** Fires the projectiles of a wave evenly in all directions. `begin`: angle of the first one. */
const allRound =
  (begin: (launch: Launch) => number): Send =>
  (launch) => {
    const { record, index, count } = launch.shot;
    if (!index) record.burstAngle = begin(launch);
    launch.shot.angle = (record.burstAngle ?? 0) + (360 / count) * index;
    straight(launch);
  };

/** Flies in a curve that starts 30 to 40 degrees to this side. */
const curve = ({ skill }: Launch, angle: number, side: 1 | -1): void => skill.flight.shootCurve(angle + (30 + 10 * random()) * side, side);

/** Moves a skill with its hero. */
const stayOnHero: Mover = ({ node, owner }) => {
  const { x, y } = convertPos(node.parentNode, owner.actor.node);
  node.setPosition(x, y);
};

const heroX = ({ engine, layer }: Launch): number => convertPos(layer, engine.actor.node).x;

// ---- at a monster ----

const onMap = ({ engine, node }: Launch): Vec2 => convertPos(engine.manager.game.layers.NodeMap, node);
const nearest = (launch: Launch, index = 0): Slime | null =>
  launch.engine.manager.game.targets.getNearSlimes(onMap(launch), launch.shot.record.AtkScopeTypeValue, false, false, index);
/** Takes the monsters in turn. */
const byTurns = (launch: Launch, except: readonly string[] = []): Slime | null =>
  launch.engine.manager.game.targets.getNearSlimes(onMap(launch), launch.shot.record.AtkScopeTypeValue, true, false, 0, except);
/** Monsters that the hero will have passed within `SOON` seconds. A tornado would end behind him there. */
const passing = ({ engine: { manager, mapPos } }: Launch): string[] => {
  const { speed, culling } = manager.game;
  const line = mapPos.y + SOON * speed.MoveSpeed;
  return culling.monsters.flatMap(({ node, uuid }) => (node.y < line ? uuid : []));
};

/** Sends the skill at the chosen monster, or ends it if there is none. */
const at =
  (choose: (launch: Launch) => Slime | null, send: (launch: Launch, target: Slime) => void): Send =>
  (launch) => {
    const target = choose(launch);
    if (target) send(launch, target);
    else launch.skill.RemoveSelf();
  };

const track = at(
  (launch) => {
    const { TouchedUuids, ChainCatapuletTime } = launch.shot.record;
    if (!TouchedUuids) return nearest(launch, launch.shot.index);
    return launch.engine.manager.game.targets.getCatapultTarget(onMap(launch), TouchedUuids, false, ChainCatapuletTime);
  },
  ({ skill }, target) => skill.flight.ShootToMons(target),
);

const whirl = at(
  (launch) => (traitsOf(launch.shot.record.Id).aimsAtNearest ? nearest(launch) : (byTurns(launch, passing(launch)) ?? byTurns(launch))),
  // It stays for its time even if the monster is gone by then.
  ({ skill }, target) =>
    flyTo(skill, target, () => {
      skill.contacts.clearTouchMons();
      drift(skill);
    }),
);

const ontoArea = at(nearest, ({ skill, layer }, target) => skill.flight.RandShoot(target, layer));

/** Starts a projectile, by attack mode. Projectiles of other modes stay where they are. */
export const launches: { readonly [mode: number]: Send } = {
  // The node is at the end of the range.
  [E_AtkMode.Impact]: ({ engine, node, skill, shot }) => {
    const range = engine.stats.getAtkScopeTypeValue(shot.record);
    const target = engine.cooldowns.impactTarget(shot.record);
    const blow = node.getChild('scale');
    node.y += range;
    // The picture is on the target.
    if (blow) blow.y = target ? convertPos(node, target.hitPos).y : -range / 2;
    if (skill.box) {
      // The collider covers the whole range, since the target may be anywhere in it.
      skill.box.size.height += range;
      skill.box.offset.set(0, -range / 2);
    }
    // The target is hit before others that the blow could reach.
    if (target) skill.contacts.meet(target);
  },

  [E_AtkMode.Straight]: (launch) => {
    const { node, shot } = launch;
    const { startsInMiddle, followsCaster } = traitsOf(shot.record.Id);
    if (startsInMiddle) node.x = 0;
    if (followsCaster && shot.node?.isValid) shot.angle = shot.node.angle;
    straight(launch);
  },

  [E_AtkMode.Track]: (launch) => {
    const { engine, layer, node, skill, shot } = launch;
    if (!traitsOf(shot.record.Id).startsAtHero) {
      track(launch);
      return;
    }
    const start = convertPos(layer, engine.actor.node);
    node.setPosition(start.x, start.y);
    skill.flight.ShootToMonsPos(convertPos2(layer, shot.from), () => skill.RemoveSelf());
  },

  [E_AtkMode.Surround]: ({ skill }) => skill.flight.moveBy(stayOnHero),

  [E_AtkMode.Random]: straight,

  [E_AtkMode.RandomArea]: (launch) => {
    const { layer, skill, shot } = launch;
    if (shot.record.AtkModeParam[0] === 1) skill.flight.RandShoot(null, layer, convertPos2(layer, shot.from));
    else ontoArea(launch);
    if (skill.isLive) skill.look.updateEffDi();
  },

  [E_AtkMode.HeroDown]: (launch) => {
    const { engine, node, shot } = launch;
    if (shot.record.AtkModeParam[0] === 1) {
      shot.angle = 0;
      node.x = engine.placement.getHeroDownTileIndex(shot.index, shot.count);
    }
    straight(launch);
  },

  [E_AtkMode.ArcFly]: at(
    (launch) => {
      const { engine, shot } = launch;
      const { Id, MagicLockTarget } = shot.record;
      const { kept } = engine.placement;
      const old = kept.get(shot.index);
      if (traitsOf(Id).keepsTargets && old && !old.monster.IsDie && old.monster.uuid === old.uuid) return old.monster;
      const monster = byTurns(launch);
      if (monster && MagicLockTarget) kept.set(shot.index, { monster, uuid: monster.uuid });
      return monster;
    },
    ({ skill }, target) => skill.flight.ShootToMonsArc(target),
  ),

  [E_AtkMode.Burst]: allRound(({ shot }) => getRandNum(shot.record.AtkModeParam) ?? 0),

  [E_AtkMode.DiffTarget]: at(
    ({ engine }) => engine.manager.game.targets.getDiffTarget(engine.placement.chosen),
    ({ engine, skill, shot }, target) => {
      engine.placement.choose(target.uuid);
      if (traitsOf(shot.record.Id).fliesInArc) skill.flight.ShootToMonsArc(target);
      else skill.flight.ShootToMons(target);
    },
  ),

  [E_AtkMode.MiaoMiao]: (launch) => {
    const { skill, engine } = launch;
    const far = nearest(launch);
    // Without a monster so near, the hop would miss them all.
    if (far && !engine.manager.game.targets.getCatapultTarget(onMap(launch), [], false, 1, HOP))
      jumpOnto(skill, far, (reached) => skill.bounces.catapult(reached));
    else skill.flight.MMGShoot();
  },

  [E_AtkMode.StraightLine]: (launch) => {
    launch.node.x = heroX(launch) + launch.shot.aside;
    launch.skill.flight.Shoot(launch.shot.angle);
  },

  [E_AtkMode.ArcFly2]: (launch) => {
    log('ArcFly2', launch.shot.angle);
    curve(launch, launch.shot.angle, random() > 0.5 ? 1 : -1);
  },

  [E_AtkMode.BurstAngle]: allRound(() => 0),

  [E_AtkMode.Laser1]: ({ skill }) => skill.flight.throwToShootLaser(),

  [E_AtkMode.Laser2]: at(
    (launch) => {
      const { engine, shot } = launch;
      const { BornNodeUuid, TouchedUuids = [], LaserCatapultUuid, AtkScopeTypeValue } = shot.record;
      const { targets } = engine.manager.game;
      if (LaserCatapultUuid) return targets.getLaserTarget(LaserCatapultUuid);
      engine.actor.throws.createLaserPos(shot.count);
      const others = BornNodeUuid ? [BornNodeUuid, ...TouchedUuids] : TouchedUuids;
      const find = (except: string[]): Slime | null =>
        targets.getCatapultTarget(onMap(launch), except, false, 1, BornNodeUuid ? 0 : AtkScopeTypeValue);
      // Prefers monsters without a beam, because a second one does no more damage.
      return find([...others, ...GameData.I.laserTouchUuidArr]) ?? find(others);
    },
    ({ engine, skill, shot }, target) => skill.flight.LaserLockShoot(target, shot.node ?? engine.actor.node, shot.index),
  ),

  [E_AtkMode.Tornado]: (launch) => {
    if (traitsOf(launch.shot.record.Id).isDisk) launch.skill.flight.throwDisk(byTurns(launch));
    else whirl(launch);
  },

  [E_AtkMode.FlySword]: ({ skill }) => {
    skill.flight.moveFoward = 90;
    skill.flight.kick = 150 * random();
    skill.flight.flySwordMove();
  },

  [E_AtkMode.Parabola]: at(byTurns, ({ skill }, target) => skill.flight.parabolaMove(target)),

  [E_AtkMode.HighFall]: (launch) => {
    const { engine, layer, skill, shot } = launch;
    const { Id, AtkScopeTypeValue } = shot.record;
    const { layers, lines } = engine.manager.game;
    if (!traitsOf(Id).isMeteor) {
      skill.flight.highFallMove(null, convertPos2(layer, shot.from));
      return;
    }
    const target = byTurns(launch);
    const y = engine.mapPos.y + between(100, Math.round(AtkScopeTypeValue));
    if (target) skill.flight.highFallMove(target);
    else skill.flight.highFallMove(null, convertPos(layer, layers.NodeMap, { x: between(-lines.side, lines.side), y }));
  },

  [E_AtkMode.RotateShoot]: (launch) => {
    const { record, index, count } = launch.shot;
    if (!index) record.burstAngle = between(-180, 180);
    curve(launch, (record.burstAngle ?? 0) + (360 / count) * index, 1);
  },

  [E_AtkMode.Boomerang]: (launch) => {
    launch.node.x = heroX(launch) + launch.shot.aside;
    launch.skill.flight.shootBoomerang();
  },

  [E_AtkMode.Bagua]: (launch) => {
    const { engine, layer, node, skill, shot } = launch;
    const { CoreBaseId, Id } = shot.record;
    const { companions, stats } = engine;
    companions.BaguaShootCount += 1;
    log('bagua count', companions.BaguaShootCount);
    const pet = companions.otherHeroInfo.get(CoreBaseId);
    const target = byTurns(launch);
    if (pet && target) {
      node.active = false;
      companions.goOutOtherPet(CoreBaseId);
      skill.flight.shootBagua(pet, target, companions.BaguaShootCount, () => {
        const { x, y } = convertPos(layer, target.node);
        node.active = true;
        node.setPosition(x, y + 30);
      });
      return;
    }
    const count = companions.BaguaShootCount;
    if (pet) companions.setBaguaTimer(() => callHome(engine, pet, Id), 0);
    if (count >= stats.getAllWaveNum(shot.record)) companions.BaguaShootCount = 0;
    skill.RemoveSelf();
  },

  [E_AtkMode.ShadowLightWave]: (launch) => {
    const { node, skill, shot, layer } = launch;
    const { record, index } = shot;
    if (!index || !record.ShadowPos) {
      const target = byTurns(launch);
      if (!target) {
        skill.RemoveSelf();
        return;
      }
      record.ShadowPos = { x: 0, y: convertPos(layer, target.node).y + target.node.height / 2 };
    }
    node.setPosition(record.ShadowPos.x, record.ShadowPos.y);
    skill.flight.shootShadowLightWave(index);
  },

  [E_AtkMode.RandBornToStraight]: (launch) => {
    const { engine, layer, node, skill, shot } = launch;
    const { record, index, count } = shot;
    const target = byTurns(launch);
    if (!target) {
      skill.RemoveSelf();
      return;
    }
    const { y } = convertPos(layer, target.node);
    const { fallsInRow, startsWhereFired } = traitsOf(record.Id);
    if (fallsInRow) {
      if (!index) engine.placement.skyThunderY = y;
      node.setPosition(engine.placement.getHeroDownTileIndex(index, count), engine.placement.skyThunderY);
    } else {
      node.opacity = 1;
      node.setPosition(0, startsWhereFired ? node.y : y);
    }
    skill.look.updateEffDi();
    shot.angle = 0;
    straight(launch);
  },

  [E_AtkMode.Scattering]: (launch) => {
    launch.shot.angle = getRandNum(launch.shot.record.AtkModeParam) ?? 0;
    straight(launch);
  },
};
