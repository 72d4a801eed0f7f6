import { E_SystemRedType } from '../../../content/enums';
import type { CoreInfo, SCCoreBullet, SCCoreList, SCCoreUpgrade, SCMainScene } from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm, show } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { type CoreEvents, E_CoreCtrl } from './E_Core';

declare module '../../framework' {
  interface Facade {
    coreCtrl: CoreCtrl;
  }
}

/** Cores and their line-up, which players know as pets. */
@bindCtrl()
export class CoreCtrl extends BaseCtrl<CoreEvents> {
  static override CLS_NAME = 'coreCtrl';

  /** By id, unlocked or not. */
  coreMap = new Map<number, CoreInfo>();
  /** What a core does in battle now and at its next level, for cores that were looked at. */
  readonly coreDetail = new Map<number, SCCoreBullet>();
  /** The cores taken into battle, in order. */
  coreTeam = [50001, 40001];
  /** How many cores are unlocked. */
  haveLen = 0;
  /** Critical damage that all cores add, 1/10000. */
  totalCritDame = 1500;
  /** Heroes whose own core is switched off. */
  HeroCloseList: number[] = [];
  /** The draw screen was opened in this login. */
  intoGachaDlg = false;

  getCoreInfo(coreId: number): CoreInfo | undefined {
    return this.coreMap.get(coreId);
  }

  calcTotalCritDame(): void {
    this.totalCritDame = [...this.coreMap.values()].reduce((sum, { CritDmgInc }) => sum + CritDmgInc, 0);
  }

  /** Opens the page of a core once its values are there. */
  openCorePage(coreId: number): void {
    let asked = true;
    this.CS_CoreDetail(coreId, () => {
      // The values may be asked for again later, after a lost answer.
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

  /** Screens follow when the player has seen what the level brought. */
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

  /** There are new cores, or one has taken a new place in the line-up. Who has not seen his cores yet gets them with their page. */
  @serverPush(Msg_Push_Protocol.CorePush)
  SC_SCCorePush(): void {
    if (this.coreMap.size) this.CS_CorePage();
  }

  takeSnapshot({ HeroCloseList, UseCoreList }: SCMainScene): void {
    this.HeroCloseList = HeroCloseList;
    this.coreTeam = UseCoreList;
  }
}
