import { type KitComponent, KitPackage, root } from '../../uikit';
import { pkgMgr } from '../assets/PkgMgr';
import { attempt } from '../core/attempt';
import { event } from '../core/event';
import { log } from '../log';
import { setup } from '../setup';
import { BaseLayer } from './BaseLayer';
import { DesignResolution } from './DesignResolution';
import { LayerEvent, LayerType } from './LayerType';
import { PopupLine } from './PopupLine';
import { QueueLayer } from './QueueLayer';
import { SingleTonLayer } from './SingleTonLayer';
import { Turns } from './Turns';
import type { AnyView, ViewClass } from './View';
import { ViewLayer } from './ViewLayer';

/** A view class, its binder, or the name that both share. */
export type ViewName = string | { getCLS_NAME(): string };

const nameOf = (view: AnyView): string => view.getConstructor().getCLS_NAME();
const report = (what: string, view: AnyView): void => console.warn(`%c>>>${what}:>>> ${nameOf(view)}`, 'color:#B93BE5');

/** Of what comes after the view, a function is the loaded callback and anything else the data. */
function readOpening(args: readonly unknown[]): { data: unknown; loaded: () => void } {
  const loaded = args.findLast((arg) => typeof arg === 'function') as (() => void) | undefined;
  return { data: args.findLast((arg) => typeof arg !== 'function'), loaded: loaded ?? (() => {}) };
}

/** Opens, orders and closes every view of the game. */
class GUIMgr {
  readonly #classes = new Map<string, ViewClass>();
  readonly #jumps = new Map<number, string>();
  /** Closed views that are used again, one of each class. */
  readonly #cache = new Map<string, AnyView>();
  /** Views whose closing transition plays, with what ends it. */
  readonly #closing = new Map<AnyView, () => void>();
  readonly #turns = new Turns();
  readonly #line = new PopupLine((view) => this.#place(view));
  readonly #line2 = new PopupLine((view) => this.#place(view));
  /** Bottom to top. */
  #layers: BaseLayer[] = [];
  #clearing = false;

  /** Closes what is open, transitions aside, and drops what was kept. The first call builds the layers. */
  init(): void {
    if (!this.#layers.length) this.#build();
    this.#clearing = true;
    this.#line.top = null;
    this.#line2.top = null;
    for (const layer of this.#layers) if (layer.layerName !== LayerType.trans) this.#clear(layer);
    for (const view of this.#cache.values()) this.dispose(view);
    this.#cache.clear();
    this.#clearing = false;
  }

  /** Makes the class the view of its component, and the target of a jump. */
  bindUI(cls: ViewClass, jumpId: number): void {
    const name = cls?.getCLS_NAME();
    if (!name) {
      console.error('绑定UI时,不存在CLS_NAME:', cls);
      return;
    }
    if (this.#classes.has(name)) {
      console.error(`name:${name},已经设置过对应的扩展类!请检查!`);
      return;
    }
    this.#classes.set(name, cls);
    KitPackage.registerClass(cls.getURL(), cls);
    if (jumpId) this.#jumps.set(jumpId, name);
  }

  /** Components without a view of their own are of their binder's class. */
  addBinders(binders: readonly ViewClass[]): void {
    for (const binder of binders) if (!this.#classes.has(binder.getCLS_NAME())) KitPackage.registerClass(binder.getURL(), binder);
  }

  /** Views appear in the order in which they were asked for, however long their packages take. */
  show(name: ViewName, ...args: unknown[]): void {
    const turn = this.#turns.take();
    setup.loadInc();
    this.#load(name, args, (view) => {
      this.#turns.fill(turn, () => {
        setup.loadDec();
        if (view) this.#place(view);
      });
    });
  }

  /** Runs when every view that was asked for until now has appeared or been given up. */
  afterShown(action: () => void): void {
    this.#turns.fill(this.#turns.take(), action);
  }

  /** Opens the view inside a component. Whoever asks gives its package back: `pkgMgr.remove`. */
  showByParent(parent: KitComponent, name: ViewName, ...args: unknown[]): void {
    const wanted = (): boolean => !parent.isDisposed;
    const done = (view: AnyView | null): void => {
      if (!view) return;
      view.resizeHeight(parent.height);
      parent.addChild(view);
      report('show UI in content', view);
      this.#greet(view);
    };
    this.#load(name, args, done, wanted);
  }

  /** Queues the view in the first pop-up line, and shows it when that is free. */
  showInLine(name: ViewName, ...args: unknown[]): void {
    this.#queue(this.#line, name, args, true);
  }

  /** Queues the view until somebody checks the line. */
  waitInLine(name: ViewName, ...args: unknown[]): void {
    this.#queue(this.#line, name, args, false);
  }

  showInLine2(name: ViewName, ...args: unknown[]): void {
    this.#queue(this.#line2, name, args, true);
  }

  waitInLine2(name: ViewName, ...args: unknown[]): void {
    this.#queue(this.#line2, name, args, false);
  }

  /** Shows the next view of the line, unless one is open. */
  checkShowInLine(): void {
    if (!this.#clearing) this.#line.check();
  }

  checkShowInLine2(): void {
    if (!this.#clearing) this.#line2.check();
  }

  /** Drops what waits. A view on screen stays, but no longer holds the line. */
  clearShowInLine(): void {
    for (const view of this.#line.clear()) this.dispose(view);
  }

  clearShowInLine2(): void {
    for (const view of this.#line2.clear()) this.dispose(view);
  }

  jump(jumpId: number, ...args: unknown[]): void {
    const name = this.#jumps.get(jumpId);
    if (name) this.show(name, ...args);
    else {
      console.error('找不到jumpId:', jumpId);
      setup.viewMissing(String(jumpId));
    }
  }

  /** Whether there is such a view at all. */
  hasView(name: ViewName): boolean {
    return this.#classes.has(this.#nameOf(name));
  }

  /** Whether a view of that class, or the target of that jump, lies in a layer, hidden or not. */
  hasOpened(target: number | ViewName): boolean {
    const name = typeof target === 'number' ? this.#jumps.get(target) : this.#nameOf(target);
    return this.#layers.some((layer) => layer.views.some((view) => view.parent && nameOf(view) === name));
  }

  getTray(name: LayerType | string): BaseLayer | null {
    // Dialogs lie among the screens.
    const wanted = name === LayerType.dlg ? LayerType.full : name;
    const layer = this.#layers.find((l) => l.layerName === wanted);
    if (!layer) console.error('未知的层级名称|层级未初始化', name);
    return layer ?? null;
  }

  /** Closes a view that lies in a layer; with `force` it is not kept for the next time. */
  close(view: AnyView, force = false): void {
    const layer = view.parent;
    if (!(layer instanceof BaseLayer) || this.#closing.has(view)) return;
    const line = [this.#line, this.#line2].find(({ top }) => top === view);
    if (line) line.top = null;
    const finish = (): void => {
      if (!this.#closing.delete(view)) return;
      view.touchable = true;
      const name = nameOf(view);
      const keep = !force && view.uiCache && !this.#cache.has(name);
      if (keep) this.#cache.set(name, view);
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

  /** Ends a view that lies in no layer. */
  dispose(view: AnyView): void {
    pkgMgr.remove(view.getConstructor().getPKG());
    view.dispose();
  }

  /** Whether nothing covers the view. For dialogs only what lies among the screens counts. */
  isTop(view: AnyView): boolean {
    const layer = view.trayName && this.getTray(view.trayName);
    if (!layer) return false;
    const covers = (other: AnyView): boolean => other.visible && other.parent !== null;
    if (layer.views.slice(layer.views.indexOf(view) + 1).some(covers)) return false;
    if (view.trayName === LayerType.dlg) return true;
    const ignored: string[] = [LayerType.msg, LayerType.menu, LayerType.guide];
    const above = this.#layers.slice(this.#layers.indexOf(layer) + 1);
    return !above.some((other) => other.visible && !ignored.includes(other.layerName) && other.views.some(covers));
  }

  /** Lays root and layers out on the present screen. */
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

  #nameOf(name: ViewName): string {
    return typeof name === 'string' ? name : name.getCLS_NAME();
  }

  /** Hands over a view with its data, or null when there is none to be had. */
  #load(name: ViewName, args: readonly unknown[], done: (view: AnyView | null) => void, wanted = (): boolean => true): void {
    const key = this.#nameOf(name);
    const cls = this.#classes.get(key);
    if (!cls) {
      log('找不到ui拓展类', key);
      setup.viewMissing(key);
      done(null);
      return;
    }
    const { data, loaded } = readOpening(args);
    const give = (view: AnyView): void => {
      view.uiData = data;
      view.loaded = loaded;
      done(view);
    };
    const cached = this.#cache.get(key);
    if (cached) {
      this.#cache.delete(key);
      give(cached);
      return;
    }
    pkgMgr.loadClazz(cls, (error) => {
      const view = error || !wanted() ? null : this.#create(cls);
      if (view) give(view);
      else done(null);
    });
  }

  #queue(line: PopupLine, name: ViewName, args: readonly unknown[], check: boolean): void {
    const turn = line.turns.take();
    this.#load(name, args, (view) => {
      line.turns.fill(turn, () => {
        if (view) line.add(view);
        if (check && !this.#clearing) line.check();
      });
    });
  }

  /** Puts a view into its layer. */
  #place(view: AnyView): void {
    const layer = view.trayName ? this.getTray(view.trayName) : null;
    if (!layer) {
      console.error('===所有直接展示的界面都必须设置trayName:', nameOf(view));
      this.dispose(view);
      return;
    }
    layer.set(view);
    report('show UI', view);
    this.#greet(view);
    event.emit(LayerEvent.SHOW_LAYER, nameOf(view), view.trayName);
  }

  #greet(view: AnyView): void {
    if (!view.isDisposed) view.loaded();
    if (view.uiData && !view.isDisposed) view.setUIData(view.uiData);
  }

  #clear(layer: BaseLayer): void {
    // From the top, so that nothing comes to light only to go.
    for (const view of layer.views.toReversed()) {
      if (view.parent) view.close();
      // A view may have put its closing off, for a transition or for reasons of its own.
      this.close(view);
      this.#closing.get(view)?.();
      if (!layer.views.includes(view)) continue;
      layer.forget(view);
      this.dispose(view);
    }
  }

  #create(cls: ViewClass): AnyView | null {
    const view = attempt(`building ${cls.getCLS_NAME()}`, () => cls.createInstance());
    if (!view) pkgMgr.remove(cls.getPKG());
    return view ?? null;
  }
}

export const uiMgr = new GUIMgr();
