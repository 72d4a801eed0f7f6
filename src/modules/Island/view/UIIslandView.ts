import { E_ItemId, E_OpenId } from '../../../../content/vocabulary';
import { UI_IslandView } from '../../../auto/Island/UI_IslandView';
import { UI_WanderHero } from '../../../auto/Island/UI_WanderHero';
import { UI_WanderPet } from '../../../auto/Island/UI_WanderPet';
import { random } from '../../../engine';
import { bindUI, fm, type ScreenFor, show } from '../../../framework';
import type { KitComponent, KitObject } from '../../../uikit';
import { E_CampRedKey } from '../../Camp/E_CampRedKey';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { Crowd } from '../Crowd';
import { E_IslandRedKey } from '../E_IslandRedKey';
import type { UIWanderHero } from './UIWanderHero';

/** The island: six buildings, and between them the player's heroes and companions. */
@bindUI()
export class UIIslandView extends UI_IslandView {
  /** The heroes on the island, by hero id. */
  readonly #heroes = new Map<number, UIWanderHero>();
  readonly #crowd = new Crowd();

  override onCreate(): void {
    this.anim_show.play();
    this.onRedVisible(E_IslandRedKey.Canteen, this.red_food);
    this.onRedVisible(E_IslandRedKey.Library, this.red_book);
    this.onRedVisible(E_CampRedKey.All, this.red_camp);
    this.onRedVisible(E_IslandRedKey.Challenge, this.red_challenge);
    this.onRedVisible(E_IslandRedKey.Rank, this.red_gacha);
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    this.initHeros();
    this.initPets();
    // Locked buildings show no flags, no fire and no steam.
    for (const [button, openId, ...signs] of [
      [this.btn_rank, E_OpenId.Rank],
      [this.btn_book, E_OpenId.Book],
      [this.btn_challenge, openChallenge(), this.pennant],
      [this.btn_hero, E_OpenId.Gacha],
      [this.btn_food, E_OpenId.Canteen, this.steam_1, this.steam_2],
      [this.btn_camp, E_OpenId.Camp, this.banner, this.fire],
    ] as const) {
      const open = fm.SystemCtrl.isFunctionUnlock(openId);
      button.ctrl_lock.selectedIndex = open ? 0 : 1;
      for (const sign of signs) sign.visible = open;
    }
  }

  /** The list of heroes may not be loaded yet. Then the missing heroes are added when it arrives. */
  initHeros(): void {
    const { heroCtrl } = fm;
    if (!heroCtrl.heroMap.size) {
      this.onEmitter(heroCtrl, E_HeroCtrl.HeroList, this.#invite);
      heroCtrl.CS_Hero_List();
    }
    this.#invite();
  }

  #invite(): void {
    const { heroMap, useHeroId } = fm.heroCtrl;
    const owned = [...heroMap.values()].filter(({ Star }) => Star >= 0).map(({ ConfId }) => ConfId);
    const missing = [...new Set([useHeroId, ...owned])].filter((id) => !this.#heroes.has(id));
    for (const heroId of shuffled(missing)) {
      const index = this.#heroes.size;
      const hero = UI_WanderHero.createInstance() as UIWanderHero;
      hero.name = `hero_${index}`;
      this.#heroes.set(heroId, hero);
      hero.setUIData({ index, heroId, ...this.#settle(hero, index), isGift: index === 0 });
    }
  }

  initPets(): void {
    for (const [index, id] of fm.coreCtrl.coreTeam.entries()) {
      const pet = UI_WanderPet.createInstance();
      pet.setUIData({ index, id, ...this.#settle(pet, index) });
    }
  }

  /** Adds a figure to one of the grounds, in turn. */
  #settle(figure: KitObject, index: number) {
    const grounds = [this.ground, this.groundL, this.groundR, this.groundB, this.groundM] as const;
    const ground = grounds[index % grounds.length] as KitComponent;
    ground.addChild(figure);
    return { limitX: ground.width, limitY: ground.height, crowd: this.#crowd };
  }

  tap_btn_rank(): void {
    this.#enter(E_OpenId.Rank, 'UI_RankView');
  }

  tap_btn_book(): void {
    this.#enter(E_OpenId.Book, 'UI_LibraryView');
  }

  tap_btn_challenge(): void {
    this.#enter(openChallenge(), 'UI_ChallengeView');
  }

  tap_btn_food(): void {
    this.#enter(E_OpenId.Canteen, 'UI_FoodView');
  }

  tap_btn_camp(): void {
    this.#enter(E_OpenId.Camp, fm.campCtrl.guildId > 0 ? 'UI_CampView' : 'UI_CampListView');
  }

  #enter(openId: E_OpenId, view: ScreenFor): void {
    fm.SystemCtrl.assertOpen(openId, () => show(view));
  }
}

/** An unlocked challenge mode, or the first one that will be: the tower opens as soon as one of its modes does. */
function openChallenge(): E_OpenId {
  const modes = [E_OpenId.BossTrial, E_OpenId.TalentChallenge, E_OpenId.PetChallenge, E_OpenId.DragonTrial];
  return modes.find((id) => fm.SystemCtrl.isFunctionUnlock(id)) ?? E_OpenId.BossTrial;
}

function shuffled<T>(list: readonly T[]): T[] {
  return list
    .map((value) => ({ value, place: random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ value }) => value);
}
