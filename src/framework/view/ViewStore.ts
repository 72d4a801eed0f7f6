import { attempt } from '../../engine';
import { KitPackage } from '../../uikit';
import { pkgMgr } from '../assets/PkgMgr';
import { EmptyFunc } from '../data/EmptyFunc';
import { log } from '../log';
import { setup } from '../setup';
import type { ViewName } from './Screens';
import type { AnyView, ViewClass } from './View';

export const nameOf = (view: ViewName | string): string => (typeof view === 'string' ? view : view.getCLS_NAME());

/** Of the arguments after the view's name, a function is the loaded callback and anything else the data. */
function readOpening(args: readonly unknown[]): { data: unknown; loaded: () => void } {
  const loaded = args.findLast((arg) => typeof arg === 'function') as (() => void) | undefined;
  return { data: args.findLast((arg) => typeof arg !== 'function'), loaded: loaded ?? EmptyFunc };
}

/** View classes by name. Creates views, or returns closed ones that were kept. */
export class ViewStore {
  readonly uiClassMap = new Map<string, ViewClass>();
  readonly jumpMap = new Map<number, string>();
  /** Closed views, one of each class. */
  readonly uiCache = new Map<string, AnyView>();

  bindUI(cls: ViewClass | undefined, jumpId: number): void {
    if (!cls) {
      console.error('绑定UI时,扩展类为空', cls);
      return;
    }
    const name = cls.getCLS_NAME();
    if (!name) {
      console.error('绑定UI时,不存在CLS_NAME:', cls);
      return;
    }
    if (this.uiClassMap.has(name)) {
      console.error(`name:%s,已经设置过对应的扩展类!请检查!name:${name}`);
      return;
    }
    KitPackage.registerClass(cls.getURL(), cls);
    this.uiClassMap.set(name, cls);
    if (jumpId) this.jumpMap.set(jumpId, name);
  }

  /** Components without a view of their own get the class of their binder. */
  addBinders(binders: readonly ViewClass[]): void {
    for (const binder of binders) if (!this.uiClassMap.has(binder.getCLS_NAME())) KitPackage.registerClass(binder.getURL(), binder);
  }

  /** Passes a view with its data to `done`, or null if the view cannot be created or is no longer `wanted`. */
  loadClass(name: ViewName | string, args: readonly unknown[], done: (view: AnyView | null) => void, wanted = (): boolean => true): void {
    const key = nameOf(name);
    const cls = this.uiClassMap.get(key);
    if (!cls) {
      log('找不到ui拓展类', key);
      done(null);
      return;
    }
    const { data, loaded } = readOpening(args);
    const give = (view: AnyView): void => {
      view.uiData = data;
      view.loaded = loaded;
      done(view);
    };
    const cached = this.uiCache.get(key);
    if (cached) {
      this.uiCache.delete(key);
      give(cached);
      return;
    }
    const load = (): void =>
      pkgMgr.loadClazz(cls, (failed) => {
        if (failed && wanted()) {
          console.error('加载ui包出错,', cls.getPKG());
          void setup.askRetry().then((again) => (again ? load() : done(null)));
          return;
        }
        const view = failed || !wanted() ? null : create(cls);
        if (view) give(view);
        else done(null);
      });
    load();
  }
}

function create(cls: ViewClass): AnyView | null {
  const view = attempt(`building ${cls.getCLS_NAME()}`, () => cls.createInstance());
  if (!view) pkgMgr.remove(cls.getPKG());
  return view ?? null;
}
