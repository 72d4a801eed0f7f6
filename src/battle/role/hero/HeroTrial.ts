import { Cfg } from '../../../framework';
import { takeCards } from '../../cards/takeCards';
import { E_DemoType } from '../../data/enums';
import { GameData } from '../../data/GameData';
import type { Hero } from '../Hero';

/** Heroes, weapons and cores lent for the rest of a battle. */
export class HeroTrial {
  constructor(private readonly hero: Hero) {}

  /** `type` is an `E_DemoType`; pets have no effect. */
  wearDemo(type: number, id: number): void {
    if (type === E_DemoType.Hero) this.#becomeHero(id);
    else if (type === E_DemoType.Weapon) this.#takeWeapon(id);
    else if (type === E_DemoType.Skill) this.#learnCore(id);
  }

  /** Takes over figure, attributes and hero skill. */
  #becomeHero(id: number): void {
    const { hero } = this;
    const { owner, game, life } = hero;
    const { playerTryInfo } = GameData.I;
    const { attr } = playerTryInfo;
    if (!attr) return;
    hero.actions.changeSkin(id);
    GameData.I.playerInfo = playerTryInfo;
    owner.stats.exchange(attr);
    owner.entries.bring(attr.SkillList);
    life.renew();
    game.heroPower.changeHSIcon(id);
    game.heroPower.addHeroSkillPower(1);
  }

  #takeWeapon(id: number): void {
    const { followers, owner } = this.hero;
    const row = Cfg.get('UmbrixCore', id);
    if (!row) return;
    followers.wearUmbrix(id);
    // The weapon's skill is a card of a core of its own.
    owner.cards.lend(row.WeaponTarget);
    owner.entries.isDemo = true;
    owner.entries.addSkillEntry([row.SkillEntry]);
  }

  /** Adds the core's cards to the pool, and learns the one that brings the core. A hero who has the core gets another card. */
  #learnCore(id: number): void {
    const { cards, draws } = this.hero.owner;
    GameData.I.tryCoreId = id;
    cards.lend(id);
    cards.initSkillPool(true);
    const first = Cfg.allArr('CoreSkill').findLast(({ IsCore, CoreBaseId }) => IsCore && CoreBaseId === id);
    const card = first && cards.timesLearnt(first.Id) ? draws.getSkillOne(id) : first;
    if (card) takeCards([card]);
  }
}
