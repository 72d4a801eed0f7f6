import type { HeroDetail, ItemBase, SCAtkTalentPage } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';
import { Msg_Push_Protocol, serverPush } from '../../network';
import { E_HeroCtrl, type HeroEvents } from './E_Hero';

declare module '../../framework' {
  interface Facade {
    heroCtrl: HeroCtrl;
  }
}

/** Heroes and talents. */
@bindCtrl()
export class HeroCtrl extends BaseCtrl<HeroEvents> {
  static override CLS_NAME = 'heroCtrl';

  /** The hero that goes into battle. */
  useHeroId = 300;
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
}
