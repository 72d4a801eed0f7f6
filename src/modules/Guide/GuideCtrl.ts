import type { SCGuidePush, SCMainScene } from '../../auto/messages';
import type { GuideRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { BaseCtrl, bindCtrl, Cfg, fm, log, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import type { KitObject } from '../../uikit';
import type { E_GuideTriggerType } from './E_Guide';
import { ParamCollector } from './ParamCollector';
import { walk } from './walk';

declare module '../../framework' {
  interface Facade {
    guideCtrl: GuideCtrl;
  }
}

const NONE = -1;
const OFFER_FIRST_RECHARGE = 1;

/** Leads new players through the game, step by step. The server remembers where to go on after the next login. */
@bindCtrl()
export class GuideCtrl extends BaseCtrl {
  static override CLS_NAME = 'guideCtrl';

  /** First steps by what starts them, and by the number that comes with that. */
  readonly triggerMap = new Map<E_GuideTriggerType, Map<number, number>>();
  /** The active step, -1 when there is none. */
  _guideId = NONE;
  _nextId = NONE;
  _cfg: GuideRow | undefined;

  override init(): void {
    Cfg.each('Guide', (_, { Id, TriggerType: [type, value] }) => {
      if (type === undefined || value === undefined) return;
      const steps = this.triggerMap.get(type) ?? new Map<number, number>();
      this.triggerMap.set(type, steps.set(value, Id));
    });
  }

  override onDispose(): void {
    this.triggerMap.clear();
    this._guideId = NONE;
  }

  get hasGuide(): boolean {
    return this._guideId > 0;
  }

  /** Something has happened that may start a guide. The new guide takes the place of a running one. */
  trigger(triggerType: E_GuideTriggerType, value: number): void {
    const first = this.triggerMap.get(triggerType)?.get(value);
    if (!first) return;
    log('触发引导:', first);
    this.saveGuide(first);
    this.startGuide(first);
  }

  /** Makes a step active; -1 ends the guide. */
  startGuide(guideId: number): void {
    if (Global.config.HIDE_GUIDE) return;
    if (guideId === NONE) {
      this._guideId = NONE;
      this._cfg = undefined;
      this.saveGuide(NONE);
      return;
    }
    const cfg = guideId ? Cfg.get('Guide', guideId) : undefined;
    if (!cfg) return;
    if (cfg.Record) this.saveGuide(cfg.Record);
    log('开始引导:', guideId);
    this._guideId = guideId;
    this._nextId = cfg.NextId;
    this._cfg = cfg;
    if (cfg.Jump) fm.uiCtrl.jumpTo(cfg.Jump);
  }

  /** Leaves the active step for the next one. A step without one stays. */
  next(): void {
    if (!this._cfg) return;
    if (this._cfg.EndOprate === OFFER_FIRST_RECHARGE) fm.uiCtrl.tryOpenFirstRecharge = true;
    this.startGuide(this._nextId);
  }

  /** What the active step points at, looked for anew each time. */
  get comp(): KitObject | null {
    return this.hasGuide ? this.findComp(this._cfg) : null;
  }

  /** The object that a row points at, while it can be seen; with `ignoreTop` also below other views. */
  findComp(cfg: GuideRow | undefined, ignoreTop = false): KitObject | null {
    const view = cfg?.Tray ? uiMgr.getTray(cfg.Tray)?.getLayer(cfg.Layer) : undefined;
    if (!cfg || !view || !(ignoreTop || uiMgr.isTop(view))) return null;
    const target = walk(view, new ParamCollector(cfg.Comps));
    return target?.isShown ? target : null;
  }

  saveGuide(guideId: number): void {
    this.CS_MainScene_ChangeGuid(guideId);
  }

  CS_MainScene_ChangeGuid(NewGuid: number): void {
    Server.request(Msg_Protocol.MainScene_ChangeGuid, { NewGuid }, undefined, undefined, { wait: false });
  }

  @serverPush(Msg_Push_Protocol.GuidePush)
  SCGuidePush({ Guild }: SCGuidePush): void {
    this.startGuide(Guild);
  }

  takeSnapshot({ GuideId }: SCMainScene): void {
    if (GuideId !== 0 && GuideId !== NONE) this.startGuide(GuideId);
  }
}
