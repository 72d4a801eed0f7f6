import type { Events } from '../../engine';
import type { E_TipsEffect } from '../System/E_System';

export enum E_HeroCtrl {
  TalentUpgrade = 'TalentUpgrade',
  HeroList = 'HeroList',
  HeroInfo = 'HeroInfo',
  HeroPush = 'HeroPush',
  HeroUp = 'HeroUp',
  GachaInfo = 'GachaInfo',
  GachaPetDraw = 'GachaPetDraw',
  GachaHeroDraw = 'GachaHeroDraw',
  AtkTalentInfo = 'AtkTalentInfo',
}

/** Payloads of the events. */
export type HeroEvents = Events<
  E_HeroCtrl,
  {
    [E_HeroCtrl.HeroInfo]: [changed?: boolean];
    [E_HeroCtrl.HeroUp]: [tip: E_TipsEffect];
  }
>;
