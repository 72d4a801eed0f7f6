export enum E_UmbrixCtrl {
  UmbrixList = 'UmbrixList',
  UmbrixInfo = 'UmbrixInfo',
  UmbrixWear = 'UmbrixWear',
}
