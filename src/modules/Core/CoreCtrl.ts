import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreInfo, SCCoreBullet, SCCoreList, SCCoreUpgrade, SCMainScene } from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm, show } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { settings } from '../shared/settings';
import { type CoreEvents, E_CoreCtrl } from './E_Core';

declare module '../../framework' {
  interface Facade {
    coreCtrl: CoreCtrl;
  }
}

/** Cores and their line-up. */
@bindCtrl()
export class CoreCtrl extends BaseCtrl<CoreEvents> {
  static override CLS_NAME = 'coreCtrl';

  /** All cores by id, locked ones too. */
  coreMap = new Map<number, CoreInfo>();
  /** Battle values of a core at its level and at the next one. Only for cores whose page was opened. */
  readonly coreDetail = new Map<number, SCCoreBullet>();
  /** Ids of the cores taken into battle, in order. */
  coreTeam = [50001, 40001];
  /** Number of unlocked cores. */
  haveLen = 0;
  /** Critical damage that all cores add together, in 1/10000. */
  totalCritDame = 1500;
  /** Ids of heroes whose own core is switched off. */
  HeroCloseList: number[] = [];
  /** True once the draw screen was opened in this login. */
  intoGachaDlg = false;

  /** Number of unlocked places in the line-up. */
  get places(): number {
    return settings(E_GlobalConfigKey.PetUnlockIndex).filter((stage) => stage <= fm.StageCtrl.maxStage).length;
  }

  getCoreInfo(coreId: number): CoreInfo | undefined {
    return this.coreMap.get(coreId);
  }

  calcTotalCritDame(): void {
    this.totalCritDame = [...this.coreMap.values()].reduce((sum, { CritDmgInc }) => sum + CritDmgInc, 0);
  }

  /** Opens a core's page when its values are loaded. */
  openCorePage(coreId: number): void {
    let asked = true;
    this.CS_CoreDetail(coreId, () => {
      // `done` can run again when a lost answer is requested anew.
      if (asked) show('UI_CoreInfoDlg', { coreId });
      asked = false;
    });
  }

  CS_CorePage(done?: () => void): void {
    Server.request(Msg_Protocol.Core_Page, null, (list) => {
      this.SC_CorePage(list);
      done?.();
    });
  }

  SC_CorePage({ CoreList, UseCoreList, GuideId }: SCCoreList): void {
    this.coreMap = new Map(CoreList.map((core) => [core.CoreId, core]));
    this.haveLen = CoreList.filter(({ Level }) => Level > 0).length;
    this.coreTeam = UseCoreList;
    this.calcTotalCritDame();
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.CoreUpgrade);
    this.emit(E_CoreCtrl.CoreList);
    if (GuideId && !fm.guideCtrl.hasGuide) fm.guideCtrl.startGuide(GuideId);
  }

  CS_CoreDetail(CoreId: number, done?: () => void): void {
    Server.request(Msg_Protocol.Core_Detail, { CoreId }, ({ CoreDetail: [detail] }) => {
      if (!detail) return;
      this.coreDetail.set(CoreId, detail);
      this.emit(E_CoreCtrl.CoreInfo);
      done?.();
    });
  }

  CS_CoreUpgrade(CoreId: number): void {
    Server.request(Msg_Protocol.Core_Upgrade, { CoreId }, (answer) => this.SC_CoreUpgrade(answer));
  }

  /** Screens are refreshed when the player closes the dialog of the new level. */
  SC_CoreUpgrade({ CoreInfo, UpgradeInfo: [detail] }: SCCoreUpgrade): void {
    if (!CoreInfo || !detail) return;
    const coreId = CoreInfo.CoreId;
    const endCb = (): void => this.emit(E_CoreCtrl.CoreUpgrade);
    show('UI_CoreUpgradeDlg', { old: this.coreDetail.get(coreId) ?? detail, new: detail, coreId, endCb });
    this.coreMap.set(coreId, CoreInfo);
    this.coreDetail.set(coreId, detail);
    this.calcTotalCritDame();
  }

  CS_Core_ChangeCore(NewCoreBaseId: number[]): void {
    Server.request(Msg_Protocol.Core_ChangeCore, { NewCoreBaseId }, () => {
      this.coreTeam = NewCoreBaseId;
      fm.uiCtrl.showMsgTxt('阵容保存成功');
      this.emit(E_CoreCtrl.CoreTaemChange);
    });
  }

  /** Switches a hero's own core on or off. */
  updateHeroCloseList(id: number, close: boolean): void {
    if (!close) {
      this.HeroCloseList = this.HeroCloseList.filter((hero) => hero !== id);
      fm.uiCtrl.showMsgTxt('英雄核心已开启');
    } else if (!this.HeroCloseList.includes(id)) {
      this.HeroCloseList.push(id);
      fm.uiCtrl.showMsgTxt('英雄核心已关闭');
    }
    this.CS_MainScene_ChangeSuperHero(this.HeroCloseList);
  }

  CS_MainScene_ChangeSuperHero(list: readonly number[]): void {
    Server.request(Msg_Protocol.MainScene_ChangeSuperHero, { HeroIdList: list.length ? [...list] : [-1] });
  }

  /** Cores or the line-up have changed. If the cores were never loaded, they come when their page opens. */
  @serverPush(Msg_Push_Protocol.CorePush)
  SC_SCCorePush(): void {
    if (this.coreMap.size) this.CS_CorePage();
  }

  takeSnapshot({ HeroCloseList, UseCoreList }: SCMainScene): void {
    this.HeroCloseList = HeroCloseList;
    this.coreTeam = UseCoreList;
  }
}
