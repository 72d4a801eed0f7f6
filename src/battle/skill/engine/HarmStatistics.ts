import { MILLIS } from '../../../../content/units';
import { Cfg } from '../../../framework';
import type { HarmEntry, LearntCard, LearntCore } from '../../contracts';
import { GameData } from '../../data/GameData';
import { traitsOf } from '../traits';
import type { SkillEngine } from './SkillEngine';

const cut = (harm: number): number => Math.floor(harm * 100) / 100;
const ascending = <T>(map: ReadonlyMap<number, T>): [number, T][] => [...map].sort(([a], [b]) => a - b);

/** Damage and casts of each core. */
export class HarmStatistics {
  readonly #harm = new Map<number, number>();
  readonly #times = new Map<number, number>();
  readonly #learnt = new Map<number, number>();

  constructor(private readonly engine: SkillEngine) {}

  /** Ignores damage without a skill, and of skills that the hero does not have. */
  recordHarm(skillId: number | undefined, harm: number): void {
    const core = skillId ? this.engine.records.getMySkill(skillId)?.CoreBaseId : undefined;
    if (core && Cfg.get('CoreBase', core, true)) this.#harm.set(core, (this.#harm.get(core) ?? 0) + harm);
  }

  /** Only casts of a core's main skill count. */
  recordSkillTimes(core: number, skillId: number): void {
    if (traitsOf(skillId).countsAsUse || isMainSkill(skillId)) this.#times.set(core, (this.#times.get(core) ?? 0) + 1);
  }

  recoreSkillLearnTime(core: number): void {
    if (!this.#learnt.has(core)) this.#learnt.set(core, this.engine.manager.game.GameTime || 0.1);
  }

  /** Statistics by core. */
  getHarmType(): Map<number, HarmEntry> {
    const entries = new Map<number, HarmEntry>();
    for (const [core, harm] of ascending(this.#harm)) {
      const skill = Cfg.get('CoreBullet', Cfg.get('CoreBase', core, true)?.CoreBulletId[0] ?? 0, true);
      if (!skill) continue;
      const allHarm = cut(harm);
      const times = this.#times.get(core);
      const learnTime = this.#learnt.get(core);
      const seconds = ((times || 1) * (traitsOf(skill.Id).impact ? skill.AS : skill.CD + skill.Duration)) / MILLIS;
      const secHarm = seconds > 0 ? cut(allHarm / seconds) : 0;
      entries.set(core, { allHarm, secHarm, times, learnTime });
    }
    return entries;
  }

  /** The learnt cards by core. */
  getLearnSkillInfo(): LearntCore[] {
    const { MyStrengthen, MyStrengthenBig } = this.engine.cards;
    const cards = ascending(MyStrengthen).flatMap(([id, count]): LearntCard[] => {
      const row = Cfg.get('CoreSkill', id, true);
      if (!row) return [];
      const { Name, Icon, CoreBaseId, SpecialSkillsIcon, Desc } = row;
      return [{ id, name: Name, icon: Icon, count, CId: CoreBaseId, special: SpecialSkillsIcon, desc: Desc }];
    });
    return ascending(MyStrengthenBig).map(([CID]) => ({
      CID,
      icon: Cfg.get('CoreBase', CID, true)?.Icon ?? '',
      coreSkills: cards.filter(({ CId }) => CId === CID),
    }));
  }
}

const isMainSkill = (skillId: number): boolean => GameData.I.coreBaseData.some(({ CoreBulletId }) => CoreBulletId.includes(skillId));
