import { attempt } from '../../engine';
import { type KitComponent, matchHeight, root } from '../../uikit';
import { pkgMgr } from '../assets/PkgMgr';
import { event } from '../core/event';
import { setup } from '../setup';
import { BaseLayer } from './BaseLayer';
import { DesignResolution } from './DesignResolution';
import { LayerEvent, LayerType } from './LayerType';
import { PopupLine } from './PopupLine';
import { QueueLayer } from './QueueLayer';
import type { Opening, ScreenName, ViewName } from './Screens';
import { SingleTonLayer } from './SingleTonLayer';
import { Turns } from './Turns';
import type { AnyView, ViewClass } from './View';
import { ViewLayer } from './ViewLayer';
import { nameOf, ViewStore } from './ViewStore';

const classOf = (view: AnyView): string => view.getConstructor().getCLS_NAME();
function report(what: string, view: AnyView): void {
  if (setup.showLog) console.warn(`%c>>>${what}:>>> ${classOf(view)}`, 'color:#B93BE5');
}

/** Opens, orders and closes every view of the game. */
class GUIMgr {
  readonly #store = new ViewStore();
  /** Views whose closing transition is playing, with the function that ends the closing. */
  readonly #closing = new Map<AnyView, () => void>();
  readonly #line = new PopupLine((view) => this.#popUp(view));
  readonly #line2 = new PopupLine((view) => this.#popUp(view));
  #turns = new Turns();
  /** From bottom to top. */
  #layers: BaseLayer[] = [];
  #clearing = false;
  #quiet = false;

  /**
   * Closes all open views except transitions, drops closed views that were kept, and cancels views that are still
   * loading. Waiting pop-ups stay in their lines. The first call builds the layers.
   */
  init(): void {
    if (!this.#layers.length) this.#build();
    this.#clearing = true;
    this.#turns = new Turns();
    this.#line.rest();
    this.#line2.rest();
    for (const layer of this.#layers) if (layer.layerName !== LayerType.trans) this.#clear(layer);
    for (const view of this.#store.uiCache.values()) this.dispose(view);
    this.#store.uiCache.clear();
    this.#clearing = false;
  }

  /** Makes the class the view of its component, and the target of a jump. */
  bindUI(cls: ViewClass, jumpId: number): void {
    this.#store.bindUI(cls, jumpId);
  }

  /** Components without a view of their own get the class of their binder. */
  addBinders(binders: readonly ViewClass[]): void {
    this.#store.addBinders(binders);
  }

  /**
   * Opens a view. Views appear in the order of the calls, however long their packages take to load. Resolves to
   * true when the view has appeared, to false if it could not be shown.
   */
  show<V extends ViewName>(name: V, ...args: Opening<V>): Promise<boolean> {
    if (this.#quiet) return Promise.resolve(false);
    const turns = this.#turns;
    const turn = turns.take();
    setup.loadInc();
    return new Promise((end) => {
      this.#store.loadClass(name, args, (view) => {
        turns.fill(turn, () => {
          let shown = false;
          try {
            if (view && turns === this.#turns) shown = this.#place(view);
            else if (view) this.dispose(view);
          } finally {
            setup.loadDec();
            end(shown);
          }
        });
      });
    });
  }

  /** Runs an update of open views. Meanwhile `show` opens nothing, since the player has not asked for it. */
  quietly(update: () => void): void {
    this.#quiet = true;
    try {
      update();
    } finally {
      this.#quiet = false;
    }
  }

  /** Opens the view inside a component. The caller releases the view's package with `pkgMgr.remove`. */
  showByParent<V extends ViewName>(parent: KitComponent, name: V, ...args: Opening<V>): void {
    const wanted = (): boolean => !parent.isDisposed;
    const done = (view: AnyView | null): void => {
      if (!view) return;
      matchHeight(view, parent);
      parent.addChild(view);
      report('show UI in content', view);
      this.#greet(view);
    };
    this.#store.loadClass(name, args, done, wanted);
  }

  /** Adds the view to the first pop-up line, and shows it when the line is free. */
  showInLine<V extends ViewName>(name: V, ...args: Opening<V>): void {
    this.#queue(this.#line, name, args, true);
  }

  /** Adds the view to the first pop-up line. It appears at the next check of the line. */
  waitInLine<V extends ViewName>(name: V, ...args: Opening<V>): void {
    this.#queue(this.#line, name, args, false);
  }

  showInLine2<V extends ViewName>(name: V, ...args: Opening<V>): void {
    this.#queue(this.#line2, name, args, true);
  }

  waitInLine2<V extends ViewName>(name: V, ...args: Opening<V>): void {
    this.#queue(this.#line2, name, args, false);
  }

  /** Shows the next view of the line, unless one is open. */
  checkShowInLine(): void {
    if (!this.#clearing) this.#line.check();
  }

  checkShowInLine2(): void {
    if (!this.#clearing) this.#line2.check();
  }

  /** Drops the waiting views. The visible one stays, but no longer blocks the line. */
  clearShowInLine(): void {
    for (const view of this.#line.clear()) this.dispose(view);
  }

  clearShowInLine2(): void {
    for (const view of this.#line2.clear()) this.dispose(view);
  }

  jump(jumpId: number, ...args: unknown[]): void {
    const name = this.#store.jumpMap.get(jumpId);
    if (name) this.show(name as ScreenName, ...(args as []));
    else console.error('找不到jumpId:', jumpId);
  }

  /** True if a view of that class, or the target of that jump, is in a layer, hidden or not. */
  hasOpened(target: number | ViewName): boolean {
    const name = typeof target === 'number' ? this.#store.jumpMap.get(target) : nameOf(target);
    return this.#layers.some((layer) => layer.views.some((view) => view.parent && classOf(view) === name));
  }

  getTray(name: LayerType | string): BaseLayer | null {
    // Dialogs share the layer of the screens.
    const wanted = name === LayerType.dlg ? LayerType.full : name;
    const layer = this.#layers.find((l) => l.layerName === wanted);
    if (!layer) console.error('未知的层级名称|层级未初始化', name);
    return layer ?? null;
  }

  /** Closes a view that is in a layer. With `force` the view is not kept for the next time. */
  close(view: AnyView, force = false): void {
    const layer = view.parent;
    if (!layer || this.#closing.has(view)) return;
    if (!(layer instanceof BaseLayer)) {
      console.error('no find tray in UIMgr.close function.');
      return;
    }
    const line = [this.#line, this.#line2].find((each) => each.top === view);
    if (line) line.top = null;
    const finish = (): void => {
      if (!this.#closing.delete(view)) return;
      view.touchable = true;
      const name = classOf(view);
      const { uiCache } = this.#store;
      const keep = !force && view.uiCache && !uiCache.has(name);
      if (keep) uiCache.set(name, view);
      layer.remove(view, !keep);
      if (!keep) pkgMgr.remove(view.getConstructor().getPKG());
      report('close UI', view);
      event.emit(LayerEvent.CLOSE_LAYER, name, view.trayName);
    };
    this.#closing.set(view, finish);
    view.touchable = false;
    if (view._close_anim) view._close_anim.play(finish);
    else finish();
    if (line && !this.#clearing) line.check();
  }

  /** Disposes a view that is in no layer. */
  dispose(view: AnyView): void {
    pkgMgr.remove(view.getConstructor().getPKG());
    view.dispose();
  }

  /** True if nothing covers the view. For dialogs only the layer of the screens counts. */
  isTop(view: AnyView): boolean {
    const layer = view.trayName && this.getTray(view.trayName);
    if (!layer) return false;
    const covers = (other: AnyView): boolean => other.visible && other.parent !== null;
    const place = layer.views.indexOf(view);
    if (place >= 0 && layer.views.slice(place + 1).some(covers)) return false;
    if (view.trayName === LayerType.dlg) return true;
    const ignored: string[] = [LayerType.msg, LayerType.menu, LayerType.guide];
    const above = this.#layers.slice(this.#layers.indexOf(layer) + 1);
    return !above.some((other) => other.visible && !ignored.includes(other.layerName) && other.views.some(covers));
  }

  /** Adapts root and layers to the present screen. */
  resize(): void {
    const { LEFT, TOP, WIDTH, HEIGHT } = DesignResolution;
    root.setPosition(LEFT, TOP);
    root.setSize(WIDTH, HEIGHT);
    for (const layer of this.#layers) layer.resize(WIDTH, HEIGHT);
  }

  #build(): void {
    const base = new SingleTonLayer(LayerType.base);
    const menu = new SingleTonLayer(LayerType.menu);
    this.#layers = [
      new SingleTonLayer(LayerType.bg),
      base,
      menu,
      new ViewLayer(LayerType.full, [base, menu]),
      new BaseLayer(LayerType.tips),
      new SingleTonLayer(LayerType.fg),
      new SingleTonLayer(LayerType.trans),
      new SingleTonLayer(LayerType.guide),
      new QueueLayer(LayerType.msg),
      new SingleTonLayer(LayerType.loading),
      new QueueLayer(LayerType.system),
    ];
    for (const layer of this.#layers) root.addChild(layer);
    DesignResolution.resize();
    this.resize();
  }

  #queue(line: PopupLine, name: ViewName, args: readonly unknown[], check: boolean): void {
    const turns = line.turns;
    const turn = turns.take();
    this.#store.loadClass(name, args, (view) => {
      turns.fill(turn, () => {
        if (view && turns === line.turns) line.add(view);
        else if (view) this.dispose(view);
        if ((check || line.isDue) && !this.#clearing) line.check();
      });
    });
  }

  /** Adds a view to its layer. False if it has none. */
  #place(view: AnyView): boolean {
    const layer = view.trayName ? this.getTray(view.trayName) : null;
    if (!layer) {
      console.error('===所有直接展示的界面都必须设置trayName:', classOf(view));
      this.dispose(view);
      return false;
    }
    layer.set(view);
    report('show UI', view);
    this.#greet(view);
    event.emit(LayerEvent.SHOW_LAYER, classOf(view), view.trayName);
    return true;
  }

  /** Adds a view that the player has not asked for. */
  #popUp(view: AnyView): boolean {
    view.isSudden = true;
    return this.#place(view);
  }

  #greet(view: AnyView): void {
    if (!view.isDisposed) view.loaded();
    if (view.uiData && !view.isDisposed) view.setUIData(view.uiData);
  }

  #clear(layer: BaseLayer): void {
    // From top to bottom, so that no hidden view appears just before it is closed.
    for (const view of layer.views.toReversed()) {
      if (view.parent) attempt(`closing ${classOf(view)}`, () => view.close());
      // A view may have delayed its closing, for a transition or for reasons of its own.
      this.close(view);
      this.#closing.get(view)?.();
      if (!layer.views.includes(view)) continue;
      layer.forget(view);
      this.dispose(view);
    }
  }
}

export const uiMgr = new GUIMgr();
