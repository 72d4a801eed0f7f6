import { MILLIS } from '../../../content/units';
import { HERO_CORE } from '../../../content/vocabulary';
import { Button, instantiate } from '../../engine';
import { Cfg, fm } from '../../framework';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { SkillRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { isCopy } from '../skill/engine/copyIds';
import { traitsOf } from '../skill/traits';
import { MySkillItem } from '../ui/MySkillItem';
import type { Game } from './Game';

/** The slots below the field: one for each core that the hero has learnt. */
export class SkillBar {
  readonly #slots = new Map<number, MySkillItem>();
  /** Slot of the next new core. */
  #next = 1;

  constructor(private readonly game: Game) {}

  initMySkill(): void {
    for (let i = 0; i < GameConfig.instance.SkillLimitCount; i++) this.extraAddMySkill();
  }

  /** Adds a slot. */
  extraAddMySkill(): void {
    const node = instantiate('prefab/ui/MySkillItem');
    const slot = node.requireComponent(MySkillItem);
    slot.gameMgr = this.game.gameMgr;
    // For players, a finger on a slot moves the hero like one beside it.
    node.requireComponent(Button).enabled = fm.debugCtrl.canCheat;
    const { NodeMySkill, NodeMySkillLv } = this.game.layers;
    NodeMySkill.addChild(node);
    slot.hideIcon();
    // More slots than usual are smaller, so that all stand beside the gauge.
    const scale = Math.min(1, GameConfig.instance.SkillLimitCount / NodeMySkill.childNodes.length);
    NodeMySkill.setScale(scale);
    NodeMySkillLv.setScale(scale);
  }

  /** Called after a card of the core was learnt. */
  updateMySkill(core: number): void {
    const { gameMgr, layers } = this.game;
    const { cards } = gameMgr.skills;
    const level = String(cards.MyStrengthenBig.get(core) ?? 0);
    const known = this.#slots.get(core);
    if (known) {
      known.init(level, null, layers.NodeMySkillLv);
      return;
    }
    // The hero's own core always has the first slot.
    const isHeroCore = core === HERO_CORE;
    const index = isHeroCore ? 0 : this.#next;
    // Trials and some doors give cores beyond the usual number.
    if (!layers.NodeMySkill.childNodes[index]) this.extraAddMySkill();
    const slot = layers.NodeMySkill.childNodes[index]?.getComponent(MySkillItem);
    if (!slot) return;
    const icon = Cfg.allArr('CoreSkill').find(({ CoreBaseId }) => CoreBaseId === core)?.Icon ?? '';
    slot.init(level, gameMgr.effects.getSpriteByName(GameConfig.instance.ImgRoute[icon] ?? icon), layers.NodeMySkillLv);
    // Testers tap a slot to choose among the cards of its core.
    slot.clickFunc = () => this.game.offers.showUIChooseDlg(true, true, core);
    this.#slots.set(core, slot);
    cards.LearnedSkillBaseIds.push(core);
    if (!isHeroCore) this.#next += 1;
    if (this.#next < GameConfig.instance.SkillLimitCount) return;
    // All slots are taken, so doors must not offer new cores any more.
    cards.SkillFirstFull = true;
    EventManager.I.emit(EventName.UPDATE_LEARN_SKILL, []);
  }

  /** `s`: seconds; 0 means the skill's own cooldown. */
  skillStartCd(id: number, s = 0): void {
    const { records, stats } = this.game.gameMgr.skills;
    const record = records.getMySkill(id);
    if (record) this.#slots.get(record.CoreBaseId)?.timeDown(s || stats.getSkillCd(record) / MILLIS);
  }

  skillUpdateCd(core: number, s: number): void {
    this.#slots.get(core)?.reduceCd(s);
  }

  /** Shows how long the skill stays active. `isUpdate`: prolongs the running display. */
  skillStartKeep(record: SkillRecord, isUpdate = false): void {
    const slot = this.#slots.get(record.CoreBaseId);
    if (!slot || record.ExtraSkill || traitsOf(record.Id).hidesDuration || isCopy(record.Id)) return;
    const { stats } = this.game.gameMgr.skills;
    const duration = stats.getSkillDuration(record) / MILLIS;
    const s = duration + stats.getSkillAS(record) * (stats.getAllWaveNum(record) - (duration > 0 ? 1 : 0));
    isUpdate ? slot.updateKeepTime(s) : slot.keepTimeDown(s);
  }
}
