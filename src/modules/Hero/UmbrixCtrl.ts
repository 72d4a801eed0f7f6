import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { SCMainScene, SCUmbrixInfo } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg } from '../../framework';
import type { E_UmbrixCtrl } from './E_Umbrix';

declare module '../../framework' {
  interface Facade {
    umbrixCtrl: UmbrixCtrl;
  }
}

/** Umbrix weapons, of which one is worn. */
@bindCtrl()
export class UmbrixCtrl extends BaseCtrl<Events<E_UmbrixCtrl>> {
  static override CLS_NAME = 'umbrixCtrl';

  /** By id, owned or not. */
  umbrixMap = new Map<number, SCUmbrixInfo>();
  /** 0 when none is worn. */
  wearUmbrixId = 0;

  /** The weapon that the hero carries. */
  getWearUmbrixId(): number {
    return this.wearUmbrixId || (Cfg.get('GlobalConfig', E_GlobalConfigKey.DefaultUmbrixId)?.IntValue ?? 0);
  }

  getUmbrixInfo(confId: number): SCUmbrixInfo | undefined {
    return this.umbrixMap.get(confId);
  }

  takeSnapshot({ Umbrix }: SCMainScene): void {
    this.wearUmbrixId = Umbrix;
  }
}
