import { UI_Guide } from '../../../auto/Guide/UI_Guide';
import type { GuideRow } from '../../../auto/tables';
import { bindUI, fm, LayerType, log } from '../../../framework';
import type { KitObject } from '../../../uikit';
import type { UIChat } from './UIChat';
import type { Hole, UIGuideMask } from './UIGuideMask';

declare module '../../../framework' {
  interface Screens {
    UI_Guide: UIGuide;
  }
}

/** Room between a target and the tip above it. */
const ROOM_ABOVE = 200;
/** The tip keeps this distance from the edges of the screen. */
const EDGE = 16;
/** How far the hand reaches from the tip of its finger. */
const HAND = 110;
/** What a tap on the target does, by the step's `ClickType`. */
const CLICK_TARGET = 0;
const ONLY_GO_ON = 1;

/**
 * Lies over all screens and shows the player where to tap: everything but the target of the guide's step is dark and
 * dead. Without a target, since there is no step or since its screen is not open, nothing is shown and every tap goes through.
 */
@bindUI()
export class UIGuide extends UI_Guide {
  declare guideMask: UIGuideMask;
  declare chat: UIChat;
  override trayName = LayerType.guide;
  /** Seconds since the last look for the target. */
  time = 0;
  /** Seconds from one look to the next. Without a target there is one in every frame. */
  updateSpace = 0.25;
  #target: KitObject | null = null;
  /** The step on screen. */
  #step: GuideRow | undefined;
  /** A step that goes on by other ways, such as a won battle. Once followed, it leaves the player free to do other things first. */
  #followed: GuideRow | undefined;

  override onCreate(): void {
    this.checkGuide();
  }

  override onUpdate(dt: number): void {
    this.time += dt;
    if (!this.#target?.isShown || this.time > this.updateSpace) this.checkGuide();
    else this.#follow(this.#target);
  }

  /** Looks for the target and shows the step, or hides it. */
  checkGuide(): void {
    const { guideCtrl } = fm;
    const { _cfg } = guideCtrl;
    const comp = _cfg === this.#followed ? null : guideCtrl.comp;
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
    if (_cfg.ClickType === CLICK_TARGET) comp.fireClick();
    // The target may have begun another step of its own, or left for another scene.
    if (guideCtrl._cfg === _cfg) guideCtrl.next();
    if (guideCtrl._cfg === _cfg) this.#followed = _cfg;
    if (!this.isDisposed) this.checkGuide();
  }

  /** The middle of an object on the screen, as its parent sees it: targets that breathe or grow in keep their frame. */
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

  /** Brings everything to where the target is now. */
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
    // At the lower edge the hand comes from above.
    this.froceArrow.scaleY = y + HAND > this.height ? -1 : 1;
    guideMask.setUIData({ size: { width, height }, pos: { x, y } });
    this.#placeChat(y, height);
  }

  /** On the side that has more room, and never beyond the screen. */
  #placeChat(y: number, height: number): void {
    const { chat } = this;
    const above = y > this.height - y;
    const wanted = above ? y - height / 2 - ROOM_ABOVE - chat.height : y + height / 2;
    chat.y = Math.max(EDGE, Math.min(wanted, this.height - chat.height - EDGE));
  }
}
