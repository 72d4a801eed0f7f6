import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { SCMainScene, SCUmbrixInfo, SCUmbrixList } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { setting } from '../shared/settings';
import { E_UmbrixCtrl } from './E_Umbrix';

declare module '../../framework' {
  interface Facade {
    umbrixCtrl: UmbrixCtrl;
  }
}

/** With what a star is paid. */
export enum E_UmbrixPay {
  Replacement = 1,
  CostItem,
}

/** Umbrix weapons, of which one is worn. */
@bindCtrl()
export class UmbrixCtrl extends BaseCtrl<Events<E_UmbrixCtrl>> {
  static override CLS_NAME = 'umbrixCtrl';

  /** By id, owned or not. */
  umbrixMap = new Map<number, SCUmbrixInfo>();
  /** What all owned weapons add to the damage, 1/10000. */
  totalImpactDmg = 0;
  /** 0 when none is worn. */
  wearUmbrixId = 0;

  /** The weapon that the hero carries. */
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

  /** Activates a weapon, or raises the star of one that is owned. */
  CS_UmbrixStarUp(Confid: number, UseReplace = E_UmbrixPay.CostItem): void {
    Server.request(Msg_Protocol.Umbrix_StarUp, { Confid, UseReplace }, (weapon) => this.SC_UmbrixInfo(weapon));
  }

  SC_UmbrixInfo(weapon: SCUmbrixInfo): void {
    this.umbrixMap.set(weapon.ConfId, weapon);
    this.calcTotalImpactDmg();
    this.emit(E_UmbrixCtrl.UmbrixInfo);
  }

  /** Wears a weapon (1) or takes it off (0). */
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
