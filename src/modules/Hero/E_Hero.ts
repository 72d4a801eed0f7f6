export enum E_HeroCtrl {
  TalentUpgrade = 'TalentUpgrade',
  HeroList = 'HeroList',
  /** With true when another hero is in use. */
  HeroInfo = 'HeroInfo',
  HeroPush = 'HeroPush',
  /** With the kind of tip that celebrates it. */
  HeroUp = 'HeroUp',
  GachaInfo = 'GachaInfo',
  GachaPetDraw = 'GachaPetDraw',
  GachaHeroDraw = 'GachaHeroDraw',
  AtkTalentInfo = 'AtkTalentInfo',
}
