import { WHOLE } from '../../../../content/units';
import { Cfg } from '../../../framework';
import { E_DemoType } from '../../data/enums';
import { GameData } from '../../data/GameData';
import type { Hero } from '../Hero';

/** Heroes, weapons and cores lent for the rest of a battle. */
export class HeroTrial {
  constructor(protected readonly hero: Hero) {}

  /** `type` is an `E_DemoType`; a pet changes nothing. */
  wearDemo(type: number, id: number): void {
    if (type === E_DemoType.Hero) this.#becomeHero(id);
    else if (type === E_DemoType.Weapon) this.#takeWeapon(id);
    else if (type === E_DemoType.Skill) this.#learnCore(id);
  }

  /** Figure, numbers and skill are those of the other hero; what cards gave to the numbers goes. */
  #becomeHero(id: number): void {
    const { hero } = this;
    const { stats, game, life } = hero;
    const { playerTryInfo, battleConf } = GameData.I;
    const { attr } = playerTryInfo;
    if (!attr) return;
    hero.actions.changeSkin(id);
    GameData.I.playerInfo = playerTryInfo;
    stats.take(attr);
    stats.putPlayerStat('AtkCF', WHOLE * battleConf.heroAtkCF);
    stats.putPlayerStat('HPCF', WHOLE * battleConf.heroHPCF);
    life.renew();
    game.steering.hideLowHpWarning();
    attr.SkillList = attr.SkillList.filter(Boolean);
    hero.owner.entries.addSkillEntry(attr.SkillList);
    game.heroPower.changeHSIcon(id);
    game.heroPower.addHeroSkillPower(1);
  }

  #takeWeapon(id: number): void {
    const { followers, owner } = this.hero;
    const row = Cfg.get('UmbrixCore', id);
    if (!row) return;
    followers.wearUmbrix(id);
    // Its skill is a card of its own core.
    this.#lendCards(row.WeaponTarget);
    owner.entries.isDemo = true;
    owner.entries.addSkillEntry([row.SkillEntry]);
  }

  /** The core's cards can be drawn from now on; its first one is learnt at once. */
  #learnCore(id: number): void {
    const { hero } = this;
    GameData.I.tryCoreId = id;
    if (this.#lendCards(id)) hero.owner.cards.initSkillPool(true);
    const first = Cfg.allArr('CoreSkill').findLast(({ IsCore, CoreBaseId }) => IsCore && CoreBaseId === id);
    if (first && !hero.owner.cards.timesLearnt(first.Id)) hero.game.offers.recordStrengthen([first]);
  }

  /** False: the core's cards are in the battle already. */
  #lendCards(core: number): boolean {
    const data = GameData.I;
    if (data.coreSkillData.some(({ CoreBaseId }) => CoreBaseId === core)) return false;
    data.coreSkillData = [...data.coreSkillData, ...data.initCoreSkillData(Cfg.allArr('CoreSkill'), [core])];
    return true;
  }
}
