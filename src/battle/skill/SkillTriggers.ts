import { E_TimingType } from '../../../content/enums';
import { E_Skill } from '../../../content/skills';
import type { Point } from '../../engine';
import type { SkillRecord, Target } from '../contracts';
import { E_AtkMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { happens } from '../manager/chance';
import { convertToCanvasPos } from '../manager/positions';
import type { Skill } from './Skill';
import { traitsOf } from './traits';

/** Distance by which skills start lower if a hopping teapot triggers them. */
const LOWER = 50;

/** Fires other skills when the skill hits, rebounds or ends. */
export class SkillTriggers {
  constructor(private readonly skill: Skill) {}

  hit(target: Target): void {
    const { contacts, node } = this.skill;
    const place = convertToCanvasPos(node);
    this.#fire(E_TimingType.Hit, place, target.uuid);
    if (contacts.touchCount === 1) this.#fire(E_TimingType.FirstHit, place, target.uuid);
    if (!target.buffs.BuffData.size) return;
    this.#dealBuffTimingType(place, target);
    this.#underBuffAddSkill(place, target);
  }

  rebound(): void {
    const place = convertToCanvasPos(this.skill.node);
    this.#fire(E_TimingType.Hit, place);
    this.#fire(E_TimingType.BoundaryRebound, place);
  }

  /** Called at the end of the skill, with its position on the canvas. */
  disappear(canvasPos: Point): void {
    const { owner, Config, contacts, look } = this.skill;
    const bomb = look.isSmallStone ? { HeroBulletId: GameConfig.instance.SmallFireStoneBomb } : {};
    owner.timing.fire(Config, E_TimingType.Disapear, canvasPos, () => ({ TouchedUuids: contacts.touchedUuids, ...bomb }));
  }

  /** Fires what this skill triggers at monsters with certain buffs. */
  #dealBuffTimingType(place: Point, { uuid, buffs }: Target): void {
    const { Config, owner } = this.skill;
    for (const { BuffId, BulletId, Count, Rate } of Config.UnderBuffAddSkill ?? []) {
      if (!BuffId.some((id) => buffs.BuffData.has(id)) || !happens(Rate)) continue;
      // Small ice does not hit the monster from which it starts. Other skills of this kind do.
      const bornOn = BulletId === E_Skill.SmallIce ? uuid : undefined;
      this.#cast(owner.records.getMySkill(BulletId), { LaunchNum: Count, BornNodeUuid: bornOn }, place);
    }
  }

  /** Fires what all skills trigger at monsters with certain buffs. */
  #underBuffAddSkill(place: Point, { buffs }: Target): void {
    const { Config, owner, contacts } = this.skill;
    for (const { SkillId, BuffId, TimingType, BulletId, Count, Rate } of owner.triggers.BuffTimingTypeData) {
      const isNow = TimingType === E_TimingType.Hit || (TimingType === E_TimingType.FirstHit && contacts.touchCount === 1);
      if (!isNow || (SkillId && !SkillId.includes(Config.Id)) || !happens(Rate)) continue;
      const wanted = owner.records.getMySkill(BulletId) ?? owner.records.getFakeCoreskill(BulletId);
      for (const id of BuffId) if (buffs.BuffData.has(id)) this.#cast(wanted, { LaunchNum: Count }, place);
    }
  }

  #fire(moment: E_TimingType, { x, y }: Point, uuid?: string): void {
    const { Config, owner, contacts } = this.skill;
    const [width = 0, height = 2 * width] = Config.Rng;
    const isHopping = Config.AtkMode === E_AtkMode.MiaoMiao;
    const place = { x, y: y - (isHopping ? LOWER : 0) + (Config.AtkMode === E_AtkMode.RandomArea ? 0 : height / 2) };
    owner.timing.fire(Config, moment, place, ({ Id, LaunchNumAdd }) => {
      if (isHopping) return { BornNodeUuid: uuid, LaunchNumAdd, TouchedUuids: contacts.touchedUuids };
      return traitsOf(Id).isBornOnMonster ? { BornNodeUuid: uuid, LaunchNumAdd } : {};
    });
  }

  /** Does nothing if the hero does not have the skill. */
  #cast(wanted: SkillRecord | undefined, changes: Partial<SkillRecord>, canvasPos: Point): void {
    const { owner, Config } = this.skill;
    if (wanted) owner.timing.answer(wanted, Config, { LaunchNumAdd: 0, ...changes }, canvasPos);
  }
}
