import { HERO_CORE } from '../../../content/vocabulary';
import type { PlayerAttr } from '../../auto/messages';
import { Cfg, fm, uiMgr } from '../../framework';
import type { Card } from '../contracts';
import { elements } from '../data/elements';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import { CardStock } from './CardStock';

/** Skill entries that give each hero the first skill. `OPENING_3` is for server flag 3. */
const OPENING = 10011;
const OPENING_3 = 10091;
/** Last four digits of cores that are never offered, and of cores that must be owned. */
const NEVER = 9;
const OWNED_ONLY = 2;

/** Progress of a core towards its big skill. */
interface BigSkill {
  core: number;
  card: number;
  /** Ids of cards still to be learnt. An id may occur twice. */
  missing: number[];
  all: number;
}

function addOnce(list: number[], value: number): void {
  if (!list.includes(value)) list.push(value);
}

/** The cards of a battle: learnt ones, and stocks to draw from. */
export class CardPools {
  /** True if no slot for a further core is left. */
  SkillFirstFull = false;
  LearnedSkillBaseIds: number[] = [];
  /** How often each card was learnt. */
  readonly MyStrengthen = new Map<number, number>();
  /** How many cards of each core were learnt. */
  readonly MyStrengthenBig = new Map<number, number>();

  /** Cards that offers and doors draw from. */
  readonly stock = new CardStock();
  /** The same, but regardless of core levels. */
  readonly fullStock = new CardStock();
  /** False until `initSkillPool`. Cards learnt before go to `waitLearnSkill`. */
  isReady = false;
  /** Cards learnt before `isReady`, to be applied by `initSkillPool`. */
  readonly waitLearnSkill: Card[] = [];
  readonly #bigSkills: BigSkill[] = [];

  constructor(private readonly engine: SkillEngine) {}

  /** Sets the cores of the hero and their cards. */
  bring({ CoreList, WeaponTarget }: Pick<PlayerAttr, 'CoreList' | 'WeaponTarget'>): void {
    const cores = [...CoreList.map(({ CoreBaseId }) => CoreBaseId), WeaponTarget, HERO_CORE].filter(Boolean);
    if (this.engine.isTeammales) {
      fm.GameCtrl.setTeammalesCoreList(CoreList);
      GameData.I.resetTeammalesCoreSkillData(cores);
    } else {
      fm.GameCtrl.setCoreList(CoreList);
      GameData.I.resetCoreSkillData(cores);
    }
  }

  /** Adds the cards of a core on trial to those of the battle. */
  lend(core: number): void {
    if (!this.all.some(({ CoreBaseId }) => CoreBaseId === core))
      this.all = [...this.all, ...structuredClone(GameData.I.initCoreSkillData(Cfg.allArr('CoreSkill'), [core]))];
  }

  /** Level of the core for the owner of these cards; 0 if he does not have it. */
  getCoreLevel(core: number): number {
    return this.engine.isTeammales ? fm.GameCtrl.getTeammalesCoreLevel(core) : fm.GameCtrl.getCoreLevel(core);
  }

  /** Fills the stocks, then applies what was learnt before. `onlyInit`: only adds the cards of a core on trial. */
  initSkillPool(onlyInit = false): void {
    for (const card of this.all) this.#add(card);
    if (onlyInit) return;
    const { entries, learning } = this.engine;
    this.isReady = true;
    for (const card of this.waitLearnSkill.splice(0)) learning.learnSkill(card);
    entries.addSkillEntry([fm.userCtrl.ServerFlag === 3 ? OPENING_3 : OPENING]);
  }

  /** True if all cards in `AppearCond` are learnt, each as often as it is listed. */
  reachPreconditions({ AppearCond }: Pick<Card, 'AppearCond'>): boolean {
    return AppearCond.every((id) => this.timesLearnt(id) >= AppearCond.filter((other) => other === id).length);
  }

  timesLearnt(card: number): number {
    return this.MyStrengthen.get(card) ?? 0;
  }

  getCanLearnTimes({ Id, CountMax }: Card): number {
    return CountMax - this.timesLearnt(Id);
  }

  /** Progress of the core's big skill, if it still needs this card; otherwise empty. */
  IsSkillSpecial(core: number, card: number): [count: number, max: number] | [] {
    const big = this.#bigSkills.find((entry) => entry.core === core);
    return big?.missing.includes(card) ? [big.all - big.missing.length, big.all] : [];
  }

  /** Counts a learnt card for its core's big skill, and announces the big skill once it is open. */
  addSkillSpecial(core: number, card: number): void {
    const big = this.#bigSkills.find((entry) => entry.core === core);
    const index = big?.missing.indexOf(card) ?? -1;
    if (!big || index < 0) return;
    big.missing.splice(index, 1);
    if (big.missing.length || this.engine.isTeammales || GameConfig.instance.OpenAutoChooseSkill) return;
    uiMgr.show('UI_SkillLockDlg', { id: big.card });
  }

  /** When all core slots are taken, removes the cards of all other cores. A core on trial may exceed the limit. */
  limitSkillCount(): void {
    if (this.MyStrengthenBig.size >= GameConfig.instance.SkillLimitCount) this.stock.removeCores((core) => !this.MyStrengthenBig.has(core));
  }

  /** The battle's copy of the card, with what other cards have changed, or the table row of a card of other cores. */
  cardOf(id: number): Card | undefined {
    return this.all.find(({ Id }) => Id === id) ?? Cfg.get('CoreSkill', id);
  }

  getCoreIdById(card: number): number | undefined {
    return this.all.find(({ Id }) => Id === card)?.CoreBaseId;
  }

  /** The core that fires the skill. */
  getCoreIdByIdQC(skill: number): number | undefined {
    return GameData.I.coreBaseData.findLast(({ UserFlag, CoreBulletId }) => !UserFlag.includes(3) && CoreBulletId.includes(skill))?.Id;
  }

  /** The core with the most learnt cards, except the hero's own; 0 if there is none. */
  getMaxStrengId(): number {
    let best = 0;
    let most = 0;
    const cores = [...this.MyStrengthenBig].sort(([a], [b]) => a - b);
    this.engine.manager.performanceOptimizer.optimizedForEach(cores, ([core, count]) => {
      if (core === HERO_CORE || count <= most) return;
      best = core;
      most = count;
    });
    return best;
  }

  /** Collects the skills, systems and cores that doors may offer. */
  getCanLearnSkill(): void {
    const { coreBaseData, coreBulletData, lockCoreSkillIds, lockSkillSystems, lockSkillCoreBaseIds } = GameData.I;
    for (const core of new Set(this.all.map(({ CoreBaseId }) => CoreBaseId))) {
      const [skill] = coreBaseData.find(({ Id }) => Id === core)?.CoreBulletId ?? [];
      const system = elements[coreBulletData.find(({ Id }) => Id === skill)?.DmgType ?? 0]?.system;
      if (!skill || !system) continue;
      addOnce(lockCoreSkillIds, skill);
      addOnce(lockSkillSystems, system);
      addOnce(lockSkillCoreBaseIds, core);
    }
  }

  /** Copies of the table rows for this battle, because entries change them. */
  get all(): Card[] {
    return GameData.I[this.#table];
  }
  set all(cards: Card[]) {
    GameData.I[this.#table] = cards;
  }

  get #weapon(): number {
    return this.engine.isTeammales ? fm.TeamCtrl.TeammaleUmbrixId : fm.umbrixCtrl.wearUmbrixId;
  }

  get #table(): 'coreSkillData' | 'teammalesCoreSkillData' {
    return this.engine.isTeammales ? 'teammalesCoreSkillData' : 'coreSkillData';
  }

  #add(card: Card): void {
    const { Id, CoreBaseId, Umbrix, Crowd, UnlockLevel, SpecialSkillsIcon, AppearCond, DisappearCond } = card;
    const kind = CoreBaseId % 10000;
    if (kind === NEVER || (Umbrix.length && !Umbrix.includes(this.#weapon))) return;
    if (Crowd > this.engine.manager.game.mode.crowd) return;
    if (this.getCanLearnTimes(card) <= 0 || DisappearCond.some((id) => this.timesLearnt(id))) return;
    const level = this.getCoreLevel(CoreBaseId) || (kind === OWNED_ONLY ? 0 : 1);
    const isReady = this.reachPreconditions(card);
    if (UnlockLevel <= level) this.stock.add(card, isReady);
    if (SpecialSkillsIcon) this.#bigSkills.push({ core: CoreBaseId, card: Id, missing: [...AppearCond], all: AppearCond.length });
    this.fullStock.add(card, isReady);
  }
}
