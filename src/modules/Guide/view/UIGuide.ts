import { UI_Guide } from '../../../auto/Guide/UI_Guide';
import type { GuideRow } from '../../../auto/tables';
import { bindUI, fm, LayerType, log } from '../../../framework';
import type { KitObject } from '../../../uikit';
import type { UIChat } from './UIChat';
import type { Hole, UIGuideMask } from './UIGuideMask';

/** Seconds after which a target that is shown is looked for anew. */
const CHECK_SECONDS = 0.25;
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
  #waited = 0;
  #target: KitObject | null = null;
  /** The step on screen. */
  #step: GuideRow | undefined;
  readonly #centre = { x: 0, y: 0 };

  override onCreate(): void {
    this.checkGuide();
  }

  override onUpdate(dt: number): void {
    this.#waited += dt;
    if (!this.#target?.isShown || this.#waited >= CHECK_SECONDS) this.checkGuide();
    else this.#follow(this.#target);
  }

  /** Looks for the target and shows the step, or hides it. */
  checkGuide(): void {
    const { comp, _cfg } = fm.guideCtrl;
    const appears = !this.#target || this.#step !== _cfg;
    this.#waited = 0;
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
    if (!this.isDisposed) this.checkGuide();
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
    const { width, height, pivotX, pivotY, node } = target;
    const centre = this.#centre;
    // As its parent sees it: targets that breathe or grow in keep their frame.
    node.parentNode?.toWorld(node.x + (0.5 - pivotX) * width, node.y - (0.5 - pivotY) * height, centre);
    this.node.fromWorld(centre.x, centre.y, centre);
    const x = Math.round(centre.x);
    const y = Math.round(-centre.y);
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
