import { E_JumpType } from '../../../content/enums';
import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import { Cfg, fm, jump, type ScreenName, show, uiMgr } from '../../framework';
import { E_UICtrl } from './UICtrl';

type Done = () => void;
/** Opens a screen; false when the way is closed. */
type Route = (done: Done) => boolean;

const tell = (text: string): void => fm.uiCtrl.showMsgTxt(text);

const open =
  (view: ScreenName, data?: object): Route =>
  (done) => {
    show(view, data, done);
    return true;
  };

/** Tells the player when the function is still locked. */
const ifUnlocked =
  (openId: E_OpenId, route: Route): Route =>
  (done) => {
    if (fm.SystemCtrl.isFunctionUnlock(openId)) return route(done);
    tell('当前功能未解锁');
    return false;
  };

const openOnce = (view: ScreenName, data: object | undefined, done: Done): void => {
  if (uiMgr.hasOpened(view)) tell('已经处于当前玩法');
  else show(view, data, done);
};

/** Screens that need more than their name. All others are registered for their jump id. */
const routes: { readonly [id: number]: Route } = {
  [E_JumpType.HeroStar]: (done) => jumpTo(E_JumpType.HeroList, done),
  [E_JumpType.ShopStageGift]: open('UI_ShopPage', { pos: 1 }),
  [E_JumpType.ShopBuyMaterial]: ifUnlocked(E_OpenId.Shop, open('UI_ShopPage', { pos: 2 })),
  [E_JumpType.ShopBuyGold]: open('UI_ShopPage', { pos: 3 }),
  [E_JumpType.NormalBox]: open('UI_ShopPage', { pos: 4 }),
  [E_JumpType.AdvancedBox]: open('UI_ShopPage', { pos: 5 }),
  [E_JumpType.Gacha2]: open('UI_DrawView', { tab: 1 }),
  [E_JumpType.AdvancedGacha]: open('UI_DrawView', { tab: 2 }),
  [E_JumpType.Equip]: open('UI_EquipPage', { tab: 1 }),
  [E_JumpType.DailyTask]: () => {
    fm.taskCtrl.openMissionDlg();
    return true;
  },
  [E_JumpType.OnlineWheel]: (done) => {
    const [actInfo] = fm.actCtrl.getActsByGroup(E_ActGroup.LuckyWheel);
    if (actInfo) openOnce('UI_LuckyWheelView', { actInfo }, done);
    else tell('活动未开启');
    return true;
  },
  [E_JumpType.ThousandDraws]: (done) => {
    const [actInfo] = fm.actCtrl.getActsByGroup(E_ActGroup.ThousandDraw);
    if (actInfo) show('UI_FreeDrawView', { actInfo }, done);
    else tell('活动未开启');
    return Boolean(actInfo);
  },
  [E_JumpType.Camp]: (done) => {
    openOnce(fm.campCtrl.guildId > 0 ? 'UI_CampView' : 'UI_CampListView', undefined, done);
    return true;
  },
  // Answers false also when it opens: the dialogs that stand behind the patrol stay.
  [E_JumpType.StaminaPatrol]: ifUnlocked(E_OpenId.Patrol, (done) => {
    jump(E_JumpType.StaminaPatrol, done);
    return false;
  }),
  [E_JumpType.Dungeon1]: ifUnlocked(E_OpenId.TalentChallenge, open('UI_ChallengeView', {})),
  [E_JumpType.Dungeon2]: ifUnlocked(E_OpenId.PetChallenge, open('UI_ChallengeView', {})),
};

/** Where money is spent. */
const PAID: readonly number[] = [
  E_JumpType.MainShop,
  E_JumpType.MonthCard,
  E_JumpType.ShopStageGift,
  E_JumpType.ShopBuyMaterial,
  E_JumpType.ShopBuyGold,
];

/** Opens the screen of an `E_JumpType`, unless it is locked or closed to this player. */
export function jumpTo(jumpId: number, done: Done): boolean {
  const row = Cfg.get('Jump', jumpId, true);
  if (row?.OpenId && !fm.SystemCtrl.isFunctionUnlock(row.OpenId)) {
    tell('功能未开启');
    return false;
  }
  if (!fm.rechargeCtrl.payOpen && PAID.includes(jumpId)) return false;
  if (row?.IsBase) fm.uiCtrl.emit(E_UICtrl.SwitchHomePage);
  const route = routes[jumpId];
  if (route) return route(done);
  jump(jumpId, done);
  return true;
}
