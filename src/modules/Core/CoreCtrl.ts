import type { CoreInfo, SCMainScene } from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import type { CoreEvents } from './E_Core';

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
  /** The cores taken into battle, in order. */
  coreTeam = [50001, 40001];
  /** How many cores are unlocked. */
  haveLen = 0;
  /** Heroes whose own core is switched off. */
  HeroCloseList: number[] = [];
  /** The draw screen was opened in this login. */
  intoGachaDlg = false;

  getCoreInfo(coreId: number): CoreInfo | undefined {
    return this.coreMap.get(coreId);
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

  /** New cores are seen with the next page. */
  @serverPush(Msg_Push_Protocol.CorePush)
  SC_SCCorePush(): void {}

  takeSnapshot({ HeroCloseList, UseCoreList }: SCMainScene): void {
    this.HeroCloseList = HeroCloseList;
    this.coreTeam = UseCoreList;
  }
}
