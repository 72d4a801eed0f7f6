export enum E_BossCtrl {
  BossTrialScene = '1',
  Sweep = '2',
  DragonShop = '3',
  DragonInfo = '4',
}
