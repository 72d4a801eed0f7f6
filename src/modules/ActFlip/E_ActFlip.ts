/** Events of the flip cards. Each comes with the activity's id. */
export enum E_ActFlipCtrl {
  /** And with 0 for a new page, 1 for a flip. */
  FlipPage = 'FlipPage',
  FlipShopPage = 'FlipShopPage',
  FlipTaskPage = 'FlipTaskPage',
  PassPage = 'PassPage',
  /** And with the server's answer. */
  FlipBigReward = 'FlipBigReward',
}
