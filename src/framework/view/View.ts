import { attempt, type EventEmitter, type EventOf, type PayloadOf, scheduler, stopTweens, tween } from '../../engine';
import { KitButton, KitComponent, type KitObject, outdate, type Transition, withLayout } from '../../uikit';
import type { BaseModel } from '../core/BaseModel';
import { type Listener, Subscriptions } from '../core/Subscriptions';
import { EmptyFunc } from '../data/EmptyFunc';
import { BaseRed } from '../red/BaseRed';
import { type RedTarget, redBindings } from '../red/RedBindings';
import { RedEvent } from '../red/RedEvent';
import { uiMgr } from './GUIMgr';
import { bindHandlers } from './handlers';
import { HASTE } from './haste';
import type { LayerType } from './LayerType';

/** A class that a function extends with common features. */
// biome-ignore lint/suspicious/noExplicitAny: the form that the language asks of a class that is extended
export type Extensible<T> = new (...args: any[]) => T;

/** Lists render their cells by index, so for the compiler any value may be undefined. */
type Given<D> = unknown extends D ? unknown : { [K in keyof D]: D[K] | undefined };

/** Extends a class of the kit with the common features of screens, dialogs and list cells. */
function asView<Base extends Extensible<KitComponent>>(Base: Base) {
  return class extends Base {
    /** Layer in which the view is shown. */
    trayName?: LayerType;
    /** Plays before the view is removed. */
    _close_anim?: Transition;
    /** Dark background of a dialog. It stays dark when another dialog follows. */
    backdrop?: KitObject;
    /** True while the view is still appearing. A closing tap is ignored then, since it may be a hasty second tap. */
    arriving = false;
    /** True for a dialog that only shows what a claim or upgrade has brought: it holds up hasty taps less, so that series are fast. */
    isBrief = false;
    /**
     * True for a dialog that comes by itself, for instance in the middle of a fight: at first all of it ignores taps, since the finger
     * was on its way to what was there before.
     */
    isSudden = false;
    /** True for a bubble that points at a place on the screen. It closes when that place has moved with the screen's height. */
    isBubble = false;
    /** If true, the closed view is kept for the next time. */
    uiCache = false;
    /** Data with which the view was opened. A view declares its type: `declare uiData: ShopData`. */
    uiData: unknown = undefined;
    /** Runs when the view has been placed. */
    loaded: () => void = EmptyFunc;
    readonly #subscriptions = new Subscriptions(this);
    #dataDue = false;
    /** Remaining part of the cell's entrance animation, 1 to 0. */
    readonly #way = { left: 0 };

    // ---- hooks ----

    /** Updates the view after a change of `uiData`. Never runs before `onCreate`. */
    dataChanged(): void {}

    /** Adapts to the view's height what its component cannot describe. Runs after `onCreate`, and whenever the height has changed. */
    fit(): void {}

    /** Runs before the view is disposed: children and `uiData` can still be used. */
    onDispose(): void {}

    override onConstruct(): void {
      super.onConstruct();
      bindHandlers(this);
    }

    protected override created(): void {
      super.created();
      this.fit();
      if (this.#dataDue) this.dataChanged();
      this.#dataDue = false;
    }

    protected override resized(): void {
      super.resized();
      if (this.isCreated) outdate(this);
    }

    measure(): void {
      withLayout(() => this.fit());
    }

    override dispose(): void {
      if (this.isDisposed) return;
      attempt(`onDispose of ${this.name}`, () => this.onDispose());
      scheduler.cancel(this);
      this.#subscriptions.clear();
      redBindings.unBind(this);
      super.dispose();
    }

    // ---- opening and closing ----

    getConstructor(): ViewClass {
      return this.constructor as ViewClass;
    }

    setUIData(data: Given<this['uiData']>): void {
      this.uiData = data;
      if (this.isCreated) this.dataChanged();
      else this.#dataDue = true;
    }

    /** Closes the view through the manager. */
    close(): void {
      uiMgr.close(this);
    }

    /** Called by the layer after a change of the screen's size. */
    resizeHeight(height: number): void {
      this.height = height;
    }

    // ---- what ends with the view ----

    /** The timer also runs while the view is hidden. Without `repeat` it has no end. */
    schedule(callback: (dt: number) => void, interval = 0, repeat?: number, delay?: number): void {
      if (!this.isDisposed) scheduler.schedule(this, callback, interval, repeat, delay);
    }

    scheduleOnce(callback: (dt: number) => void, delay = 0): void {
      if (!this.isDisposed) scheduler.scheduleOnce(this, callback, delay);
    }

    unschedule(callback: (dt: number) => void): void {
      scheduler.unschedule(this, callback);
    }

    /** Subscribes to an emitter, for instance a controller, with the view as receiver. */
    onEmitter<T extends EventEmitter, E extends EventOf<T>>(emitter: T, event: E, callback: (...args: PayloadOf<T, E>) => unknown): void {
      if (!this.isDisposed) this.#subscriptions.on(emitter, event, callback);
    }

    onProp(model: BaseModel, prop: string, callback: Listener, immediately = false): void {
      if (!this.isDisposed) this.#subscriptions.onProp(model, prop, callback, immediately);
    }

    /** Called at every change of a red dot, with (key, value). */
    onRed(callback: (redKey: string, value: boolean) => void): void {
      this.onEmitter(BaseRed.root, RedEvent.Red_Change, callback);
    }

    /** Shows the object exactly while the dot is red, from now on. */
    onRedVisible(redKey: string, obj: RedTarget): void {
      this.#followRed(redKey, 'visible', obj);
    }

    /** Greys the object while the dot is not red, from now on. */
    onRedGray(redKey: string, obj: RedTarget): void {
      this.#followRed(redKey, 'grayed', obj);
    }

    // ---- entrances ----

    /** Entrance of a dialog: it grows, while its backdrop only gets darker. */
    PopUp(seconds = 0.22): void {
      const backdrop = this.#findBackdrop();
      this.setPivot(0.5, 0.5);
      backdrop?.setPivot(0.5, 0.5);
      // The backdrop covers the whole screen at every scale.
      const cover = (): void => backdrop?.setScale(1 / this.scaleX, 1 / this.scaleY);
      this.alpha = 0;
      this.setScale(0.8);
      cover();
      this.arriving = true;
      const rise = tween(this as KitComponent)
        .to(seconds, { scaleX: 1, scaleY: 1 }, 'backOut')
        .call(() => {
          this.arriving = false;
        });
      rise.onStep = cover;
      rise.start();
      tween(this as KitComponent)
        .to(seconds / 2, { alpha: 1 })
        .start();
    }

    /** Lets the backdrop of a dialog get darker, while the rest has an entrance transition of its own. */
    darken(): void {
      const backdrop = this.#findBackdrop();
      if (!backdrop) return;
      backdrop.alpha = 0;
      tween(backdrop).to(0.11, { alpha: 1 }).start();
    }

    #findBackdrop(): KitObject | undefined {
      this.backdrop = this.children.find((child) => child.width >= this.width && child.height >= this.height);
      return this.backdrop;
    }

    /** For a dialog with an entrance transition of its own: its backdrop gets darker, and taps do not close it until it is there. */
    arrive(): void {
      this.darken();
      this.arriving = true;
      this.scheduleOnce(() => {
        this.arriving = false;
      }, 0.3);
    }

    /**
     * Lets buttons ignore taps for a moment. If a tap has put another button in the place of its own, a hasty second tap
     * would undo the first one.
     */
    ignoreTaps(buttons: readonly KitObject[]): void {
      const setTouchable = (touchable: boolean): void => {
        for (const button of buttons) button.touchable = touchable;
      };
      setTouchable(false);
      this.scheduleOnce(() => setTouchable(true), HASTE);
    }

    /** Entrance of a list cell from the right, each a little after the one before. */
    slideIn(index: number, delay = 0.05): void {
      this.#enter(index * delay, 240);
    }

    fadeIn(index: number, delay = 0.05): void {
      this.#enter(index * delay, 0);
    }

    #enter(wait: number, distance: number): void {
      const way = this.#way;
      stopTweens(way);
      way.left = 1;
      const show = (): void => {
        if (this.isDisposed) return;
        this.alpha = 1 - way.left;
        this.displace(distance * way.left, 0);
      };
      show();
      const entrance = tween(way).delay(wait).to(0.25, { left: 0 }, 'quadOut');
      entrance.onStep = show;
      entrance.start();
    }

    #followRed(redKey: string, property: keyof RedTarget, obj: RedTarget): void {
      if (this.isDisposed) return;
      redBindings.bind(redKey, property, obj, this);
      const red = BaseRed.getRed(redKey)?._red ?? false;
      obj[property] = property === 'visible' ? red : !red;
    }
  };
}

/** Base of the views whose component is not a button. */
export class View extends asView(KitComponent) {}
/** Base of the views that are buttons. */
export class ButtonView extends asView(KitButton) {}

export type AnyView = View | ButtonView;

/** A view class with the static members of its binder. */
export interface ViewClass<T extends AnyView = AnyView> {
  new (): T;
  /** Name under which the view is opened. */
  getCLS_NAME(): string;
  /** Address of the component. */
  getURL(): string;
  getPKG(): string;
  createInstance(): T;
}
