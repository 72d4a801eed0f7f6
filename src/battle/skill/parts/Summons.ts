import { E_ReachesType } from '../../../../content/enums';
import { E_Skill } from '../../../../content/skills';
import { MILLIS } from '../../../../content/units';
import { BoxCollider, type Point, random, Sprite } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import { convertToCanvasPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Distance above the centre of a box at which the skills that it casts start. */
const RAISED = 20;

/** Skills that a skill casts repeatedly while it lasts. */
export class Summons {
  isOn = true;
  /** Number of shots that a disk with trigrams may still cast until its next landing. */
  left = 1;
  /** Milliseconds until each is cast again. */
  readonly #clocks: number[] = [];
  /** Height at which the skill's trail begins; null without a trail. */
  #trailY: number | null = null;

  constructor(private readonly skill: Skill) {}

  reset(): void {
    const { Config, owner, node } = this.skill;
    this.isOn = true;
    this.left = 1;
    this.#clocks.length = 0;
    this.#trailY = null;
    if (!Config.PassRouteData) return;
    this.#trailY = node.y;
    owner.timing.addSkill202(Config.PassRouteData.id, convertToCanvasPos(node), Config);
  }

  /** Called when a disk has landed. It may then cast again. */
  again(): void {
    this.isOn = true;
    this.left = 1;
    this.#clocks.fill(0);
  }

  update(dt: number): void {
    const { SummonId, MagicLight } = this.skill.Config;
    if (SummonId.length && this.isOn) this.#summon(dt);
    if (MagicLight) this.#shine(dt, MagicLight);
    if (this.#trailY !== null) this.#stretchTrail(this.#trailY);
  }

  #summon(dt: number): void {
    const { Config, owner } = this.skill;
    if (!Config.SummonDatas.length) {
      Config.SummonDatas = Config.SummonId.flatMap((id) => owner.records.getMySkill(id) ?? []);
      return;
    }
    for (const [i, record] of Config.SummonDatas.entries()) {
      if (this.left <= 0) return;
      let wait = (this.#clocks[i] ?? 0) - dt * MILLIS;
      if (wait <= 0) {
        this.#cast(record);
        wait += record.CD || Number.POSITIVE_INFINITY;
      }
      this.#clocks[i] = wait;
    }
  }

  #cast(record: SkillRecord): void {
    const { owner, node, Config } = this.skill;
    const isBagua = record.Id === E_Skill.Bagua;
    if (isBagua) this.left -= 1;
    const changes = { ExtraSkill: !isBagua, CoreBaseId: Config.CoreBaseId };
    const isAnywhere = record.ReachesType === E_ReachesType.BulletFollow;
    owner.timing.answer(record, Config, changes, isAnywhere ? this.#somewhere() : convertToCanvasPos(node), isAnywhere ? undefined : node);
  }

  /** A random point in a box; the centre of all other shapes. */
  #somewhere(): Point {
    const { Config, owner, node } = this.skill;
    const place = convertToCanvasPos(node);
    if (Config.HurtScopeType !== 1) return place;
    const size = owner.stats.getSkillRngCF(Config);
    const [width = 0, height = 0] = Config.Rng;
    place.x += (random() - 0.5) * width * size;
    place.y += (random() - 0.5) * height * size + RAISED;
    return place;
  }

  #shine(dt: number, light: NonNullable<SkillRecord['MagicLight']>): void {
    const { owner, node, Config } = this.skill;
    light.Time += dt * MILLIS;
    if (light.Time < light.Cd) return;
    light.Time = 0;
    owner.timing.addSkillById(light.BulletId, Config, { LaunchNum: light.Count, LaunchNumAdd: 0 }, convertToCanvasPos(node), node);
  }

  /** Stretches the trail from its beginning to the skill. */
  #stretchTrail(from: number): void {
    const { owner, Config, node } = this.skill;
    const piece = owner.firing.trails.get(Config);
    const box = piece?.parentNode && piece.getComponent(BoxCollider);
    const height = node.y - from;
    if (!piece || !box || height <= 0) return;
    box.size.height = height;
    box.offset.set(0, height / 2);
    const picture = piece.getChild('scale');
    const drawn = picture?.getChild('ani')?.getComponent(Sprite)?.spriteFrame?.originalSize.height;
    if (!picture || !drawn) return;
    picture.y = height / 2;
    picture.scaleY = height / drawn;
  }
}
