import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { SCMainScene, SCUmbrixInfo, SCUmbrixList } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { StarPay } from '../Item/payStar';
import { setting } from '../shared/settings';
import { E_UmbrixCtrl } from './E_Umbrix';

declare module '../../framework' {
  interface Facade {
    umbrixCtrl: UmbrixCtrl;
  }
}

/** Umbrix weapons. The hero carries one of them. */
@bindCtrl()
export class UmbrixCtrl extends BaseCtrl<Events<E_UmbrixCtrl>> {
  static override CLS_NAME = 'umbrixCtrl';

  /** All weapons by id, those not owned too. */
  umbrixMap = new Map<number, SCUmbrixInfo>();
  /** Impact damage that all owned weapons add together, in 1/10000. */
  totalImpactDmg = 0;
  /** Id of the chosen weapon, 0 for none. */
  wearUmbrixId = 0;

  /** Id of the weapon that the hero carries. Default: `DefaultUmbrixId`. */
  getWearUmbrixId(): number {
    return this.wearUmbrixId || setting(E_GlobalConfigKey.DefaultUmbrixId);
  }

  getUmbrixInfo(confId: number): SCUmbrixInfo | undefined {
    return this.umbrixMap.get(confId);
  }

  calcTotalImpactDmg(): void {
    const owned = [...this.umbrixMap.values()].filter(({ Star }) => Star > -1);
    this.totalImpactDmg = owned.flatMap(({ ExtraAttr }) => ExtraAttr).reduce((sum, { Value }) => sum + Value, 0);
  }

  CS_UmbrixPage(): void {
    Server.request(Msg_Protocol.Umbrix_Page, null, (page) => this.SC_UmbrixPage(page));
  }

  SC_UmbrixPage({ UmbrixList }: SCUmbrixList): void {
    this.umbrixMap = new Map(UmbrixList.map((weapon) => [weapon.ConfId, weapon]));
    this.calcTotalImpactDmg();
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.Umbrix);
    this.emit(E_UmbrixCtrl.UmbrixList);
  }

  /** Unlocks a weapon, or raises the star of an owned one. */
  CS_UmbrixStarUp(Confid: number, UseReplace = StarPay.Own): void {
    Server.request(Msg_Protocol.Umbrix_StarUp, { Confid, UseReplace }, (weapon) => this.SC_UmbrixInfo(weapon));
  }

  SC_UmbrixInfo(weapon: SCUmbrixInfo): void {
    this.umbrixMap.set(weapon.ConfId, weapon);
    this.calcTotalImpactDmg();
    this.emit(E_UmbrixCtrl.UmbrixInfo);
  }

  /** `IsWear`: 1 puts the weapon on, 0 takes it off. */
  CS_UmbrixWear(Confid: number, IsWear: number): void {
    Server.request(Msg_Protocol.Umbrix_Wear, { Confid, IsWear }, () => {
      const before = this.umbrixMap.get(this.wearUmbrixId);
      if (before) before.IsWear = 0;
      this.wearUmbrixId = IsWear ? Confid : 0;
      const weapon = this.umbrixMap.get(Confid);
      if (weapon) weapon.IsWear = IsWear;
      this.emit(E_UmbrixCtrl.UmbrixWear);
    });
  }

  takeSnapshot({ Umbrix }: SCMainScene): void {
    this.wearUmbrixId = Umbrix;
  }
}
