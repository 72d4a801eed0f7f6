import { UI_Guide } from '../../../auto/Guide/UI_Guide';
import type { GuideRow } from '../../../auto/tables';
import { frame } from '../../../engine';
import { bindUI, fm, LayerType, log } from '../../../framework';
import { KitButton, type KitObject } from '../../../uikit';
import type { UIChat } from './UIChat';
import type { Hole, UIGuideMask } from './UIGuideMask';

declare module '../../../framework' {
  interface Screens {
    UI_Guide: UIGuide;
  }
}

/** Space between a target and the tip above it. */
const ROOM_ABOVE = 200;
/** Least distance of the tip from the edges of the screen. */
const EDGE = 16;
/** Length of the pointing hand from its fingertip. */
const HAND = 110;
/** Seconds for which an open view may lack the target until the guide goes on without it. */
const PATIENCE = 0.6;
/** Seconds for which a target must stay visible before its step appears: a dialog or banner may be about to cover it. */
const SETTLING = 0.5;
/** What a tap on the target does (`ClickType`): clicks it and continues, or only continues. */
const CLICK_TARGET = 0;
const ONLY_GO_ON = 1;

/**
 * Covers all screens and shows the player where to tap: everything but the target of the active step is dark and
 * blocked. Without a visible target nothing is shown, and all taps go through.
 */
@bindUI()
export class UIGuide extends UI_Guide {
  declare guideMask: UIGuideMask;
  declare chat: UIChat;
  override trayName = LayerType.guide;
  /** Seconds since the last search for the target. */
  time = 0;
  /** Seconds between two searches. Without a target there is one in every frame. */
  updateSpace = 0.25;
  #target: KitObject | null = null;
  /** `frame.seconds` when the guide opened, or when the active step had no visible target the last time. */
  #missingAt = frame.seconds;
  /** Seconds for which the guide could have gone on without a target. */
  #idle = 0;
  /** The step that is shown. */
  #step: GuideRow | undefined;
  /** A step that ends otherwise, for instance with a won battle. After a tap on its target the player can do other things first. */
  #followed: GuideRow | undefined;

  override onCreate(): void {
    this.checkGuide();
  }

  override onUpdate(dt: number): void {
    this.time += dt;
    this.#idle = fm.guideCtrl.canSkip ? this.#idle + dt : 0;
    if (this.#idle > PATIENCE) fm.guideCtrl.skip();
    if (!this.#target?.isShown || this.time > this.updateSpace) this.checkGuide();
    else this.#follow(this.#target);
  }

  /** Searches for the target and shows or hides the step. */
  checkGuide(): void {
    const { guideCtrl } = fm;
    const { _cfg } = guideCtrl;
    const found = _cfg === this.#followed ? null : guideCtrl.comp;
    // The page of this tab is already open.
    if (_cfg && found instanceof KitButton && found.selected) {
      this.#end(_cfg);
      return;
    }
    // An answer that is awaited may bring rewards that cover the target.
    if (!found || fm.uiCtrl.loadingLevel > 0) this.#missingAt = frame.seconds;
    const comp = this.#target || frame.seconds - this.#missingAt > SETTLING ? found : null;
    const appears = !this.#target || this.#step !== _cfg;
    this.time = 0;
    this.#target = comp;
    this.#step = _cfg;
    this.ctrl_guide.selectedIndex = comp ? 1 : 0;
    if (!comp || !_cfg) return;
    if (appears) this.#begin(_cfg);
    this.#follow(comp);
  }

  tap_btn_guide(): void {
    const { guideCtrl } = fm;
    const { comp, _cfg } = guideCtrl;
    if (!comp || !_cfg) return;
    log('引导点击:', _cfg.Id);
    if (_cfg.ClickType !== CLICK_TARGET && _cfg.ClickType !== ONLY_GO_ON) return;
    if (_cfg.ClickType === CLICK_TARGET) {
      comp.fireClick();
      // What the click opens, or the rewards that it brings, may be about to cover the next target.
      this.#target = null;
      this.#missingAt = frame.seconds;
    }
    // The click may have started another guide or changed the scene.
    if (guideCtrl._cfg === _cfg) this.#end(_cfg);
    if (!this.isDisposed) this.checkGuide();
  }

  #end(step: GuideRow): void {
    const { guideCtrl } = fm;
    guideCtrl.next();
    if (guideCtrl._cfg === step) this.#followed = step;
  }

  /** Middle of an object on the screen, from its box in the parent, so that animated scaling does not move the frame. */
  getCenterPos(com: KitObject): { centerX: number; centerY: number } {
    const { width, height } = com;
    const { left, top } = com.box;
    const { x, y } = (com.parent ?? com).localToGlobal(left + width / 2, top + height / 2);
    return { centerX: x, centerY: y };
  }

  #begin({ IsForce, Chat }: GuideRow): void {
    this.ctrl_force.selectedIndex = IsForce;
    this.ctrl_chat.selectedIndex = Chat ? 1 : 0;
    if (Chat) {
      this.chat.setUIData({ Info: Chat });
      this.chat.ani_show.play();
    }
    this.guideMask.focus();
  }

  /** Moves frame, hand, mask and tip to the target. */
  #follow(target: KitObject): void {
    const { btn_guide, guideMask } = this;
    const { width, height } = target;
    const { centerX, centerY } = this.getCenterPos(target);
    const centre = this.globalToLocal(centerX, centerY);
    const x = Math.round(centre.x);
    const y = Math.round(centre.y);
    const hole: Hole | undefined = guideMask.uiData;
    if (hole && hole.pos.x === x && hole.pos.y === y && hole.size.width === width && hole.size.height === height) return;
    for (const part of [btn_guide, this.selected]) {
      part.setSize(width, height);
      part.setPosition(x, y);
    }
    this.froceArrow.setPosition(x, y);
    // Near the lower edge the hand points down from above.
    this.froceArrow.scaleY = y + HAND > this.height ? -1 : 1;
    guideMask.setUIData({ size: { width, height }, pos: { x, y } });
    this.#placeChat(y, height);
  }

  /** Places the tip above or below the target, where there is more room, and within the screen. */
  #placeChat(y: number, height: number): void {
    const { chat } = this;
    const above = y > this.height - y;
    const wanted = above ? y - height / 2 - ROOM_ABOVE - chat.height : y + height / 2;
    chat.y = Math.max(EDGE, Math.min(wanted, this.height - chat.height - EDGE));
  }
}
