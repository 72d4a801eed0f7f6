import { HERO_CORE } from '../../../content/vocabulary';
import type { PlayerAttr } from '../../auto/messages';
import { fm, uiMgr } from '../../framework';
import type { Card } from '../contracts';
import { elements } from '../data/elements';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import { CardStock } from './CardStock';

/** Entries that give every hero his first skill. */
const OPENING = 10011;
const OPENING_3 = 10091;
/** Last digits of cores that are never offered, and of those that have to be owned. */
const NEVER = 9;
const OWNED_ONLY = 2;

/** How far a core is on the way to its big skill. */
interface BigSkill {
  core: number;
  card: number;
  /** Cards still to be learnt; one may be there twice. */
  missing: number[];
  all: number;
}

function addOnce(list: number[], value: number): void {
  if (!list.includes(value)) list.push(value);
}

/** Which cards may come. */
export class CardPools {
  /** No slot for a further core is left. */
  SkillFirstFull = false;
  LearnedSkillBaseIds: number[] = [];
  /** How often each card was learnt. */
  readonly MyStrengthen = new Map<number, number>();
  /** How many cards of each core were learnt. */
  readonly MyStrengthenBig = new Map<number, number>();

  /** What offers and doors draw from. */
  readonly stock = new CardStock();
  /** The same whatever the level of the cores. */
  readonly fullStock = new CardStock();
  /** What is learnt before has to wait. */
  isReady = false;
  /** Learnt too early. */
  readonly waitLearnSkill: Card[] = [];
  readonly #bigSkills: BigSkill[] = [];

  constructor(protected readonly engine: SkillEngine) {}

  /** What he brings: his cores and their cards. */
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

  /** Of his own core; 0: he does not have it. */
  getCoreLevel(core: number): number {
    return this.engine.isTeammales ? fm.GameCtrl.getTeammalesCoreLevel(core) : fm.GameCtrl.getCoreLevel(core);
  }

  /** The map comes when the cards are there. `onlyInit`: a core on trial has joined them. */
  initSkillPool(onlyInit = false): void {
    for (const card of this.all) this.#add(card);
    if (onlyInit) return;
    const { entries, triggers, manager, learning, isTeammales } = this.engine;
    this.isReady = true;
    for (const card of this.waitLearnSkill.splice(0)) learning.learnSkill(card);
    entries.addSkillEntry([fm.userCtrl.ServerFlag === 3 ? OPENING_3 : OPENING]);
    if (isTeammales) return;
    this.getCanLearnSkill();
    triggers.intoLevelOpenChoose();
    manager.game.offers.openChoices();
    manager.game.createMap();
  }

  /** All cards that it asks for have been learnt, each as often as it is named. */
  reachPreconditions({ AppearCond }: Pick<Card, 'AppearCond'>): boolean {
    return AppearCond.every((id) => this.timesLearnt(id) >= AppearCond.filter((other) => other === id).length);
  }

  timesLearnt(card: number): number {
    return this.MyStrengthen.get(card) ?? 0;
  }

  getCanLearnTimes({ Id, CountMax }: Card): number {
    return CountMax - this.timesLearnt(Id);
  }

  /** How far the big skill is to which this card belongs; empty: to none. */
  IsSkillSpecial(core: number, card: number): [count: number, max: number] | [] {
    const big = this.#bigSkills.find((entry) => entry.core === core);
    return big?.missing.includes(card) ? [big.all - big.missing.length, big.all] : [];
  }

  /** The card was learnt: its core's big skill may be open now. */
  addSkillSpecial(core: number, card: number): void {
    const big = this.#bigSkills.find((entry) => entry.core === core);
    const index = big?.missing.indexOf(card) ?? -1;
    if (!big || index < 0) return;
    big.missing.splice(index, 1);
    if (big.missing.length || this.engine.isTeammales || GameConfig.instance.OpenAutoChooseSkill) return;
    uiMgr.show('UI_SkillLockDlg', { id: big.card });
  }

  /** With so many cores learnt no other comes. */
  limitSkillCount(): void {
    if (this.MyStrengthenBig.size === GameConfig.instance.SkillLimitCount)
      this.stock.removeCores((core) => !this.MyStrengthenBig.has(core));
  }

  getCoreIdById(card: number): number | undefined {
    return this.all.find(({ Id }) => Id === card)?.CoreBaseId;
  }

  /** The core that fires the skill. */
  getCoreIdByIdQC(skill: number): number | undefined {
    return GameData.I.coreBaseData.findLast(({ UserFlag, CoreBulletId }) => !UserFlag.includes(3) && CoreBulletId.includes(skill))?.Id;
  }

  /** The core with the most cards, the hero's own left out; 0: none yet. */
  getMaxStrengId(): number {
    let best = 0;
    let most = 0;
    for (const [core, count] of [...this.MyStrengthenBig].sort(([a], [b]) => a - b)) {
      if (core === HERO_CORE || count <= most) continue;
      best = core;
      most = count;
    }
    return best;
  }

  /** What doors may offer. */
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

  /** The battle's own copies: entries change them. */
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
    const { Id, CoreBaseId, Umbrix, UnlockLevel, SpecialSkillsIcon, AppearCond } = card;
    const kind = CoreBaseId % 10000;
    if (kind === NEVER || (Umbrix.length && !Umbrix.includes(this.#weapon)) || this.timesLearnt(Id)) return;
    const level = this.getCoreLevel(CoreBaseId) || (kind === OWNED_ONLY ? 0 : 1);
    const isReady = this.reachPreconditions(card);
    if (UnlockLevel <= level) this.stock.add(card, isReady);
    if (SpecialSkillsIcon) this.#bigSkills.push({ core: CoreBaseId, card: Id, missing: [...AppearCond], all: AppearCond.length });
    this.fullStock.add(card, isReady);
  }
}
