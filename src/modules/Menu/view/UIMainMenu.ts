import { E_OpenId } from '../../../../content/vocabulary';
import { UI_MainMenu } from '../../../auto/Menu/UI_MainMenu';
import { bindUI, fm, LayerType, type ScreenFor, soundMgr, textureMgr, uiMgr } from '../../../framework';
import { E_HeroRedKey } from '../../Hero/E_HeroRedKey';
import { E_IslandRedKey } from '../../Island/E_IslandRedKey';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_PetRedKey } from '../../Pet/E_PetRedKey';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_ShopRedKey } from '../../Shop/E_ShopRedKey';
import { E_SystemCtrl } from '../../System/E_System';
import { E_AudioKey, E_TrackType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { E_PageIndex } from '../E_PageIndex';

declare module '../../../framework' {
  interface Screens {
    UI_MainMenu: UIMainMenu;
  }
}

/** Page of each tab and the function that unlocks it. The home page is always unlocked. */
const pages: Readonly<Record<E_PageIndex, { readonly view: ScreenFor; readonly openId?: E_OpenId }>> = {
  [E_PageIndex.BATTLE]: { view: 'UI_MainPage' },
  [E_PageIndex.EQUIP]: { view: 'UI_EquipPage', openId: E_OpenId.Equip },
  [E_PageIndex.PET]: { view: 'UI_PetPage', openId: E_OpenId.Pet },
  [E_PageIndex.SHOP]: { view: 'UI_ShopPage', openId: E_OpenId.Shop },
  [E_PageIndex.ISLAND]: { view: 'UI_IslandPage', openId: E_OpenId.Island },
};

/** The tabs at the lower edge of the main pages. The selected tab follows the open page. */
@bindUI()
export class UIMainMenu extends UI_MainMenu {
  override trayName = LayerType.menu;
  /** The selected tab. Its page may still be loading. */
  lastPage = E_PageIndex.BATTLE;
  #openPage = E_PageIndex.BATTLE;
  /** True if `follow` changes the tab, so that the change does not open the page again. */
  noChangeCall = false;

  override onCreate(): void {
    fm.sdkCtrl.track_active_log(E_TrackType.EnterHome);
    this.onRedVisible(E_FightRedKey.All, this.btn_fight.red);
    this.onRedVisible(E_HeroRedKey.All, this.btn_hero.red);
    this.onRedVisible(E_PetRedKey.All, this.btn_pet.red);
    this.onRedVisible(E_ShopRedKey.All, this.btn_shop.red);
    this.onRedVisible(E_IslandRedKey.All, this.btn_base.red);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.PayOpen, this.refreshPay);
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.FunctionEnabled, this.refreshLocks);
    this.refreshPay();
    this.refreshLocks();
    this.onEmitter(fm.uiCtrl, E_UICtrl.MenuChange, this.follow);
    // The music is a large file. In the next frame the home page has requested its pictures, which come first.
    this.scheduleOnce(() => textureMgr.afterLoads(() => this.isDisposed || soundMgr.playBGM(E_AudioKey.BGM_MAIN)));
  }

  refreshPay(): void {
    this.ctrl_pay.selectedIndex = fm.rechargeCtrl.payOpen ? 0 : 1;
  }

  refreshLocks(): void {
    const { SystemCtrl } = fm;
    this.btn_hero.ctrl_open.selectedIndex = SystemCtrl.isFunctionUnlock(E_OpenId.Equip) ? 1 : 0;
    this.btn_pet.ctrl_open.selectedIndex = SystemCtrl.isFunctionUnlock(E_OpenId.Pet) ? 1 : 0;
    this.btn_shop.ctrl_open.selectedIndex = SystemCtrl.isFunctionUnlock(E_OpenId.Shop) ? 1 : 0;
    this.btn_base.ctrl_open.selectedIndex = SystemCtrl.isFunctionUnlock(E_OpenId.Island) ? 1 : 0;
  }

  /** Selects the tab of a page that was opened elsewhere. */
  follow(page: E_PageIndex): void {
    this.#openPage = page;
    if (this.ctrl_page.selectedIndex === page) return;
    this.noChangeCall = true;
    this.lastPage = page;
    this.ctrl_page.selectedIndex = page;
  }

  change_ctrl_page(): void {
    if (this.noChangeCall) {
      this.noChangeCall = false;
      return;
    }
    const page: E_PageIndex = this.ctrl_page.selectedIndex;
    if (page === this.lastPage) return;
    const { view, openId } = pages[page];
    if (openId && !fm.SystemCtrl.assertOpen(openId)) {
      this.ctrl_page.selectedIndex = this.lastPage;
      return;
    }
    // The player may give up a page that cannot be loaded.
    void uiMgr.show(view).then((hasOpened) => {
      if (!hasOpened && this.lastPage === page) this.follow(this.#openPage);
    });
    fm.uiCtrl.emit(E_UICtrl.SwitchHomePage, page);
    this.lastPage = page;
  }
}
