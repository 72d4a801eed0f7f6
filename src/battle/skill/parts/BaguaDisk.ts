import { E_Skill } from '../../../../content/skills';
import { MILLIS } from '../../../../content/units';
import { convertPos } from '../../manager/positions';
import type { Slime } from '../../role/monster/Slime';
import { flyTo } from '../homing';
import type { Skill } from '../Skill';

/** A disk that hops from monster to monster, and triggers a shot at each landing. */
export class BaguaDisk {
  /** Remaining hops; −1 before the first landing. */
  #hops = -1;
  #hasEnded = false;

  constructor(private readonly skill: Skill) {
    skill.owner.placement.baguaCount += 1;
  }

  fly(target: Slime): void {
    const { skill } = this;
    skill.summons.isOn = false;
    flyTo(skill, target, (reached) => {
      if (reached) skill.contacts.meet(reached);
      if (!reached) this.#finish();
      else if (skill.isLive) this.#land();
    });
  }

  /** Counts this disk as ended. The last one starts the cooldown. */
  end(): void {
    if (this.#hasEnded) return;
    this.#hasEnded = true;
    this.skill.owner.cooldowns.resetBaguaCd(this.skill.Config);
  }

  #land(): void {
    const { skill } = this;
    const { owner, summons, Config } = skill;
    if (this.#hops < 0) this.#hops = owner.stats.getBounceCount(Config);
    summons.again();
    const shot = owner.records.getMySkill(E_Skill.Bagua);
    skill.scheduleOnce(() => this.#next(), (shot?.AS ?? 0) / MILLIS / owner.firing.pace);
  }

  #next(): void {
    const { node, owner, Config } = this.skill;
    const { targets, layers } = owner.manager.game;
    this.#hops -= 1;
    const target = this.#hops >= 0 ? targets.getNearSlimes(convertPos(layers.NodeMap, node), Config.AtkScopeTypeValue, true) : null;
    if (target) this.fly(target);
    else this.#finish();
  }

  /** Ends the disk, which may leave an item that shortens the cooldown. */
  #finish(): void {
    const { skill } = this;
    const { Config, owner, node } = skill;
    const { game } = owner.manager;
    if (Config.BaguaLeavePropId) {
      const place = convertPos(game.layers.NodeMap, node);
      if (owner.isTeammales) owner.actor.life.addImmnuneHarmTimes(Config.Id);
      else game.drops.createBaguaFront(Config.BaguaLeavePropId, place, 1, [0, 0], false);
    }
    skill.RemoveSelf();
  }
}
