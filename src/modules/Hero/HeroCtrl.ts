import type { HeroDetail, ItemBase, SCAtkTalentPage, SCMainScene } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';
import { Msg_Push_Protocol, serverPush } from '../../network';
import { E_HeroCtrl, type HeroEvents } from './E_Hero';

declare module '../../framework' {
  interface Facade {
    heroCtrl: HeroCtrl;
  }
}

const DEFAULT_HERO = 300;

/** Heroes and talents. */
@bindCtrl()
export class HeroCtrl extends BaseCtrl<HeroEvents> {
  static override CLS_NAME = 'heroCtrl';

  /** The hero that goes into battle. */
  useHeroId = DEFAULT_HERO;
  /** By id, owned or not. */
  heroMap = new Map<number, HeroDetail>();
  talentLv = 10;
  /** Cost of the next talent. */
  Consume: ItemBase[] = [];
  /** The advanced talents. */
  talentLv2 = 10;
  Consume2: ItemBase[] = [];
  atkTalentInfo: SCAtkTalentPage | undefined;

  getHeroInfo(heroId: number): HeroDetail | undefined {
    return this.heroMap.get(heroId);
  }

  @serverPush(Msg_Push_Protocol.HeroPush)
  SC_HeroPush(): void {
    this.emit(E_HeroCtrl.HeroPush);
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
