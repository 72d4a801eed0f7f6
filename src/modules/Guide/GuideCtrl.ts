import type { SCGuidePush, SCMainScene } from '../../auto/messages';
import type { GuideRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { type AnyView, BaseCtrl, bindCtrl, Cfg, fm, log, uiMgr } from '../../framework';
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

/** Guides new players step by step. The server stores the step with which the next login continues. */
@bindCtrl()
export class GuideCtrl extends BaseCtrl {
  static override CLS_NAME = 'guideCtrl';

  /** Id of a guide's first step, by type and number of its trigger. */
  readonly triggerMap = new Map<E_GuideTriggerType, Map<number, number>>();
  /** Id of the active step, -1 for none. */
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

  /** Starts the guide that belongs to this trigger, if there is one. It replaces a running guide. */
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

  /** Continues with the next step. A step without one stays active. */
  next(): void {
    if (!this._cfg) return;
    if (this._cfg.EndOprate === OFFER_FIRST_RECHARGE) fm.uiCtrl.tryOpenFirstRecharge = true;
    this.startGuide(this._nextId);
  }

  /** The target of the active step, searched anew at each call. */
  get comp(): KitObject | null {
    return this.hasGuide ? this.findComp(this._cfg) : null;
  }

  /** The target of a row if it is visible; with `ignoreTop` also if other views cover it. */
  findComp(cfg: GuideRow | undefined, ignoreTop = false): KitObject | null {
    const view = this.#viewOf(cfg, ignoreTop);
    const target = view && walk(view, new ParamCollector(cfg?.Comps ?? []));
    return target?.isShown ? target : null;
  }

  /** Whether the player could go on with another step, because there is nothing to tap for the active one. */
  get canSkip(): boolean {
    const view = this._cfg?.ElseId ? this.#viewOf(this._cfg) : null;
    return Boolean(view?.isShown) && !this.comp;
  }

  skip(): void {
    if (this._cfg) this.startGuide(this._cfg.ElseId);
  }

  #viewOf(cfg: GuideRow | undefined, ignoreTop = false): AnyView | null {
    const view = cfg?.Tray ? uiMgr.getTray(cfg.Tray)?.getLayer(cfg.Layer) : undefined;
    return view && (ignoreTop || uiMgr.isTop(view)) ? view : null;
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

  takeSnapshot({ GuideId }: SCMainScene, isRenewed: boolean): void {
    if (isRenewed) return;
    // The player may have gone on with it on another device.
    this._guideId = NONE;
    this._cfg = undefined;
    if (GuideId !== 0 && GuideId !== NONE) this.startGuide(GuideId);
  }
}
