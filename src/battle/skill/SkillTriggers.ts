import { E_TimingType } from '../../../content/enums';
import { type Point, random } from '../../engine';
import type { Target } from '../contracts';
import { getRandNum } from '../manager/chance';
import { copyRecord } from './engine/makeRecord';
import type { Skill } from './Skill';

const WHOLE = 10_000;

/** Skills fired by its hits, its rebounds and its end. */
export class SkillTriggers {
  constructor(protected readonly skill: Skill) {}

  hit(_target: Target): void {}

  rebound(): void {}

  /** It has ended there, on the canvas. */
  disappear(canvasPos: Point): void {
    const { owner, Config, contacts } = this.skill;
    for (const { TimingId, Rate, BulletId, Count, Count2 } of Config.TimingTypeData) {
      if (TimingId !== E_TimingType.Disapear || WHOLE * random() >= Rate) continue;
      const wanted = owner.records.getMySkill(BulletId);
      if (!wanted) continue;
      const copy = copyRecord(wanted);
      copy.TouchedUuids = contacts.touchedUuids;
      copy.LaunchNum = getRandNum([Count, Count2]) ?? 0;
      copy.LaunchNumAdd = 0;
      copy.ExtraSkill = true;
      owner.firing.createSkill(copy, canvasPos);
    }
  }
}
