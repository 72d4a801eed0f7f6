import { E_SystemRedType } from '../../../content/enums';
import { PET_DRAW } from '../../../content/vocabulary';
import type {
  HeroConf,
  HeroDetail,
  HeroLv,
  HeroStar,
  ItemBase,
  NormalShop,
  SCAtkTalentPage,
  SCHeroInfo,
  SCHeroLvDetail,
  SCMainScene,
  SCTalentUpgrade,
  SCTavern,
  SCTavernHero,
  TavernInfo,
} from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, fm, show } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { E_TipsEffect } from '../System/E_System';
import { drawOrBuy } from './drawOrBuy';
import { E_HeroCtrl, type HeroEvents } from './E_Hero';

declare module '../../framework' {
  interface Facade {
    heroCtrl: HeroCtrl;
  }
}

const DEFAULT_HERO = 300;
/** Groups of draws, as `Island_Tavern2` takes them. */
const HERO_DRAWS = 2;
const PET_DRAWS = 3;

/** Values of a hero after the next level and after the next star. */
interface HeroPreview {
  LevelNext: HeroLv | undefined;
  StarNext: HeroStar | undefined;
}

/** Heroes, talents, and the draws of heroes and pets. */
@bindCtrl()
export class HeroCtrl extends BaseCtrl<HeroEvents> {
  static override CLS_NAME = 'heroCtrl';

  /** The hero that the player takes into battle. */
  useHeroId = DEFAULT_HERO;
  /** All heroes by id, those not owned too. */
  heroMap = new Map<number, HeroDetail>();
  /** Values after the next upgrade, by hero id. Only for heroes whose details were loaded. */
  readonly heroUpgradeMap = new Map<number, HeroPreview>();
  talentLv = 10;
  /** Cost of the next talent. */
  Consume: ItemBase[] = [];
  /** Level and price of the advanced talents. */
  talentLv2 = 10;
  Consume2: ItemBase[] = [];
  /** True if the talent screen shows a talent that the player can pay. */
  talentCanLevelUp = false;
  atkTalentInfo: SCAtkTalentPage | undefined;
  /** Hero draws. The index is their type − 1. */
  gachaInfo: TavernInfo[] | undefined;
  /** Pet draws. */
  gachaInfo2: TavernInfo[] | undefined;
  /** Shop entries that sell the tickets for draws. */
  readonly drawItemsInfo = new Map<number, NormalShop>();
  /** Gains of the last hero draw, until the draw screen has shown them. */
  heroTarvenAdds: ItemBase[] | undefined;
  /** Heroes in the last draw that the player already owned, with the shards they were turned into. */
  repeatedHeroes: HeroConf[] = [];
  /** Item id of the wished pet, once the player has saved a new wish. */
  wishId: number | undefined;

  getHeroInfo(heroId: number): HeroDetail | undefined {
    return this.heroMap.get(heroId);
  }

  // ---- heroes ----

  CS_Hero_List(): void {
    Server.request(Msg_Protocol.Hero_List, null, (list) => this.SC_Hero_List(list));
  }

  SC_Hero_List({ HeroInfoList }: SCHeroInfo): void {
    this.heroMap = new Map(HeroInfoList.map((hero) => [hero.ConfId, hero]));
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.HeroUpgrade);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.HeroStarUp);
    this.emit(E_HeroCtrl.HeroList);
  }

  CS_Hero_Detail(HeroId: number): void {
    Server.request(Msg_Protocol.Hero_Detail, { HeroId }, (detail) => this.SC_Hero_Detail(detail));
  }

  SC_Hero_Detail(detail: SCHeroLvDetail): void {
    this.#keep(detail);
    this.emit(E_HeroCtrl.HeroInfo);
  }

  CS_Hero_Select(HeroId: number): void {
    Server.request(Msg_Protocol.Hero_Select, { HeroId }, () => this.SC_Hero_Select(HeroId));
  }

  SC_Hero_Select(heroId: number): void {
    this.useHeroId = heroId;
    this.emit(E_HeroCtrl.HeroInfo, true);
  }

  /** Raises a hero's star, or unlocks a hero that is not owned. */
  CS_Hero_StarUp(HeroId: number): void {
    Server.request(Msg_Protocol.Hero_StarUp, { HeroId }, (detail) => this.SC_Hero_StarUp(detail));
  }

  SC_Hero_StarUp(detail: SCHeroLvDetail): void {
    this.#keep(detail);
    const hero = detail.HeroDetail;
    const row = hero?.Star === 0 && Cfg.get('HeroBase', hero.ConfId);
    if (row) show('UI_CoreGetDlg', { type: 1, cfg2: row });
    this.emit(E_HeroCtrl.HeroUp, E_TipsEffect.Star);
  }

  CS_Hero_Upgrade(HeroId: number): void {
    Server.request(Msg_Protocol.Hero_Upgrade, { HeroId }, (detail) => this.SC_Hero_Upgrade(detail));
  }

  SC_Hero_Upgrade(detail: SCHeroLvDetail): void {
    const before = this.heroMap.get(detail.HeroId);
    this.#keep(detail);
    // For the active hero, the change of the player's total power is shown instead.
    if (before && detail.HeroDetail && detail.HeroId !== this.useHeroId) {
      const add = detail.HeroDetail.Hp - before.Hp;
      if (add) show('UI_TipsEffect', { type: E_TipsEffect.HP, power: before.Hp, add });
    }
    this.emit(E_HeroCtrl.HeroUp, E_TipsEffect.Level);
  }

  #keep({ HeroId, HeroDetail, LevelNext, StarNext }: SCHeroLvDetail): void {
    if (HeroDetail) this.heroMap.set(HeroId, HeroDetail);
    this.heroUpgradeMap.set(HeroId, { LevelNext, StarNext });
  }

  @serverPush(Msg_Push_Protocol.HeroPush)
  SC_HeroPush(): void {
    this.emit(E_HeroCtrl.HeroPush);
  }

  // ---- talents ----

  CS_TalentUpgrade(): void {
    Server.request(Msg_Protocol.Talent_Upgrade, null, (answer) => this.SC_TalentUpgrade(answer));
  }

  /** Buys as many normal talents as the player can pay. */
  CS_Talent_UpgradeAll(): void {
    Server.request(Msg_Protocol.Talent_UpgradeAll, null, (answer) => this.SC_Talent_UpgradeAll(answer));
  }

  SC_Talent_UpgradeAll(answer: SCTalentUpgrade): void {
    this.SC_TalentUpgrade(answer);
  }

  SC_TalentUpgrade({ Talent }: SCTalentUpgrade): void {
    if (Talent) {
      this.talentLv = Talent.Level;
      this.Consume = Talent.Consume;
    }
    this.#talentsChanged();
  }

  CS_TalentUpgrade2(): void {
    Server.request(Msg_Protocol.Talent_Upgrade2, null, (answer) => this.SC_TalentUpgrade2(answer));
  }

  SC_TalentUpgrade2({ Talent }: SCTalentUpgrade): void {
    if (Talent) {
      this.talentLv2 = Talent.Level;
      this.Consume2 = Talent.Consume;
    }
    this.#talentsChanged();
  }

  #talentsChanged(): void {
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.Talent);
    this.emit(E_HeroCtrl.TalentUpgrade);
  }

  CS_Talent_AtkPage(): void {
    Server.request(Msg_Protocol.Talent_AtkPage, null, (page) => this.SC_Talent_AtkPage(page));
  }

  SC_Talent_AtkPage(page: SCAtkTalentPage): void {
    this.atkTalentInfo = page;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.TalentAtkUp);
    this.emit(E_HeroCtrl.AtkTalentInfo);
  }

  CS_Talent_AtkUpgrade(AtkTalentId: number): void {
    Server.request(Msg_Protocol.Talent_AtkUpgrade, { AtkTalentId }, (page) => this.SC_Talent_AtkUpgrade(page));
  }

  SC_Talent_AtkUpgrade(page: SCAtkTalentPage): void {
    this.SC_Talent_AtkPage(page);
  }

  // ---- draws ----

  CS_TavernInfo2(Group = HERO_DRAWS): void {
    Server.request(Msg_Protocol.Island_Tavern2, { Group }, (page) => this.SC_TavernInfo(Group, page));
  }

  SC_TavernInfo(group: number, { Tavern, DrawItems }: SCTavern): void {
    if (group === HERO_DRAWS) this.gachaInfo = Tavern;
    else {
      this.gachaInfo2 = Tavern;
      // The page has the saved wish.
      this.wishId = undefined;
    }
    // Each group has its own entries: those of the other one stay.
    for (const entry of DrawItems) this.drawItemsInfo.set(entry.ShopId, entry);
    this.emit(E_HeroCtrl.GachaInfo);
  }

  CS_TavernHero(Type: number, Count: number, UseItem: number): void {
    Server.request(Msg_Protocol.Island_TavernHero, { Type, Count, UseItem }, (drawn) => this.SC_TavernHero(drawn));
  }

  SC_TavernHero({ DropItemList, HeroConfList }: SCTavernHero): void {
    this.heroTarvenAdds = DropItemList;
    this.repeatedHeroes = HeroConfList;
    this.emit(E_HeroCtrl.GachaHeroDraw);
  }

  /** Draws heroes. Without enough tickets, offers to buy them. */
  buyGacha(type: number, num: number): void {
    drawOrBuy(this.gachaInfo?.[type - 1], HERO_DRAWS, num, () => this.CS_TavernHero(type, num, 1));
  }

  /** Draws pets. Without enough tickets, offers to buy them. */
  buyBox2(num: number, done?: () => void): void {
    drawOrBuy(this.gachaInfo2?.[0], PET_DRAWS, num, () => fm.shopCtrl.CS_Shop_TreasureOpen(PET_DRAW, num, 1, done));
  }

  takeSnapshot({ Talent, Talent2, Hero }: SCMainScene): void {
    if (!Talent) return;
    this.talentLv = Talent.Level;
    this.Consume = Talent.Consume;
    this.useHeroId = Hero || DEFAULT_HERO;
    if (!Talent2) return;
    this.talentLv2 = Talent2.Level;
    this.Consume2 = Talent2.Consume;
  }
}
