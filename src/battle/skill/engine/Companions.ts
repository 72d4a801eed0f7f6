import { instantiate } from '../../../engine';
import { GameData } from '../../data/GameData';
import { OtherPet } from '../../role/followers/OtherPet';
import type { SkillEngine } from './SkillEngine';

/** Companions of the cores beside the hero. */
export class Companions {
  /** Companions by core. */
  readonly otherHeroInfo = new Map<number, OtherPet>();
  /** Number of shots that a companion has carried in the running cast. */
  BaguaShootCount = 0;
  #standIn: OtherPet | null = null;
  #homecoming: (() => void) | null = null;

  constructor(private readonly engine: SkillEngine) {}

  /** Adds the companion of a learnt core, if the core has one. */
  addOtherHero(core: number): void {
    const effectId = GameData.I.coreBaseData.find(({ Id }) => Id === core)?.BattleSpine;
    const pet = effectId ? this.engine.actor?.followers.addOtherPet(effectId, core) : undefined;
    if (pet && !this.otherHeroInfo.has(core)) this.otherHeroInfo.set(core, pet);
  }

  /** Called when the companion of the core leaves. The companions behind it follow an invisible one instead. */
  goOutOtherPet(core: number): void {
    const leaving = this.otherHeroInfo.get(core);
    // It may still be away with an earlier shot.
    if (!leaving?.IsMoving) return;
    this.#standIn ??= instantiate(this.engine.actor.otherPet).getComponent(OtherPet);
    const standIn = this.#standIn;
    if (!standIn) return;
    const { FollowId, FollowNode, delX, delY, InitY, node } = leaving;
    if (standIn.node.parentNode !== node.parentNode) node.parentNode?.addChild(standIn.node);
    Object.assign(standIn, { FollowId, FollowNode, delX, delY, InitY });
    standIn.node.setPosition(node.x, node.y);
    standIn.node.opacity = 0;
    for (const pet of this.otherHeroInfo.values()) if (pet.FollowId === core) pet.FollowNode = standIn.node;
  }

  /** Sets the timer for the companion's return, and replaces an older one. */
  setBaguaTimer(callback: () => void, s: number): void {
    this.stopBaguaTimer();
    this.#homecoming = callback;
    this.engine.manager.game.scheduleOnce(callback, s / this.engine.firing.pace);
  }

  stopBaguaTimer(): void {
    if (this.#homecoming) this.engine.manager.game.unschedule(this.#homecoming);
    this.#homecoming = null;
  }
}
