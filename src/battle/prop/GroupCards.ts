import { screen } from '../../engine';
import { log } from '../../framework';
import type { Card } from '../contracts';
import { GameData } from '../data/GameData';
import { getRandCountByArr } from '../manager/chance';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import { cardColor, cardTitle } from './cardText';
import type { GateDoor } from './GateDoor';
import type { PropGroup } from './PropGroup';

/** Number of attempts to find another card if both doors have the same one. */
const TRIES = 100;
/** Divisor of card ids: the remainder is 1 for the first card of a core. */
const CORE = 1000;

/** The cards on the doors of a gate. They are updated when the hero learns cards. */
export class GroupCards {
  /** True after a door was taken or the gate was removed. */
  #isClosed = false;

  constructor(private readonly group: PropGroup) {}

  /** Shows a card on the door: the given one if doors may offer it, otherwise a random one. False if there is none. */
  offer(door: GateDoor, id: number, isSameCore: boolean): boolean {
    const { draws } = this.#skills;
    door.isSameCore = isSameCore;
    const given = id ? (draws.getSkillOne2(id) ?? (isSameCore ? this.#ofCoreOf(id) : undefined)) : undefined;
    const card = this.#single(door, given ?? this.#any());
    if (!card) {
      log('事件门没有随到技能！！');
      return false;
    }
    this.show(door, card);
    return true;
  }

  show(door: GateDoor, card: Card): void {
    this.#withdraw(door);
    door.gift.skillType = card.Id;
    door.core = card.CoreBaseId;
    door.setIcon(card.Icon);
    door.setLabel(cardTitle(card, door.isPlain), cardColor(card));
    door.pips.show(card);
  }

  /** Called after cards were learnt. Replaces cards that doors may no longer offer. */
  updateProp(cardIds: readonly number[]): void {
    if (this.#isClosed) return;
    const { cards, draws } = this.#skills;
    for (const id of cardIds) {
      for (const door of this.#doors) {
        const shown = door.gift.skillType ?? 0;
        if (shown !== id && draws.getSkillOne2(shown)) door.pips.refresh();
        else this.#replace(door, (door.isSameCore && this.#ofCoreOf(id)) || this.#any());
      }
      this.#refreshSkillDoor(id);
    }
    if (!cards.SkillFirstFull) return;
    for (const door of this.#doors) if (!cards.LearnedSkillBaseIds.includes(door.core)) this.#replace(door, this.#ofLearntCore());
  }

  /** Ids of the cards on the doors. */
  getShowSkilId(): number[] {
    return this.#isClosed || !this.group.node.active ? [] : this.#doors.map(({ gift }) => gift.skillType ?? 0);
  }

  /** Ends the offer, and allows other doors to draw its cards. */
  close(): void {
    this.#isClosed = true;
    for (const door of this.#doors) this.#withdraw(door);
  }

  updateSkillLayoutBlink(): void {
    for (const { pips } of this.#doors) pips.updateSkillLayoutBlink();
  }

  get #skills(): SkillEngine {
    return this.group.GameMgr.skills;
  }

  get #doors(): GateDoor[] {
    return this.group.doors.filter(({ gift }) => gift.skillType);
  }

  #withdraw({ gift }: GateDoor): void {
    if (gift.skillType) this.#skills.draws.removeShowSkillId(gift.skillType);
  }

  /** Without another card the gate disappears, because the door would give nothing. */
  #replace(door: GateDoor, card: Card | undefined): void {
    const other = this.#single(door, card);
    if (other) this.show(door, other);
    else this.group.node.destroy();
  }

  /** After a new core was learnt, one door of a gate that is still out of sight may get a card of a learnt core. */
  #refreshSkillDoor(id: number): void {
    const { node, GameMgr } = this.group;
    const doors = this.#doors;
    if (id % CORE !== 1 || doors.length < 2 || node.y - GameMgr.HeroNodeMapPos.y <= screen.height) return;
    const [door] = getRandCountByArr(doors);
    const card = this.#ofLearntCore();
    if (door && card && !doors.some(({ gift }) => gift.skillType === card.Id)) this.show(door, card);
  }

  /** The card, or a different one if the other door already has it. */
  #single(door: GateDoor, card: Card | undefined): Card | undefined {
    const taken = this.#doors.filter((other) => other !== door).map(({ gift }) => gift.skillType);
    let single = card;
    for (let i = 0; single && taken.includes(single.Id); i++) {
      if (i === TRIES) {
        log('随不到不一样的技能');
        break;
      }
      single = this.#any() ?? single;
    }
    return single;
  }

  #any(): Card | undefined {
    const { cards, draws } = this.#skills;
    if (cards.SkillFirstFull) return this.#ofLearntCore();
    return this.#ofCore(draws.getSkillIdOne(GameData.I.lockSkillCoreBaseIds));
  }

  #ofLearntCore(): Card | undefined {
    const { cards, draws } = this.#skills;
    return this.#ofCore(draws.getSkillIdOne(cards.LearnedSkillBaseIds));
  }

  #ofCoreOf(card: number): Card | undefined {
    return this.#ofCore(this.#skills.cards.getCoreIdById(card));
  }

  #ofCore(core: number | undefined): Card | undefined {
    return core === undefined ? undefined : this.#skills.draws.getSkillOne(core);
  }
}
