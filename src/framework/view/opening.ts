import type { KitComponent } from '../../uikit';
import { uiMgr } from './GUIMgr';
import type { Opening, ViewName } from './Screens';

// Views are opened by the name of their binder ('UI_ShopView') or by a class. To know whether a view has appeared, use `uiMgr.show`.

export const show = <V extends ViewName>(view: V, ...args: Opening<V>): void => void uiMgr.show(view, ...args);
export const showByParent = <V extends ViewName>(parent: KitComponent, view: V, ...args: Opening<V>): void =>
  uiMgr.showByParent(parent, view, ...args);
export const showInLine = <V extends ViewName>(view: V, ...args: Opening<V>): void => uiMgr.showInLine(view, ...args);
export const showInLine2 = <V extends ViewName>(view: V, ...args: Opening<V>): void => uiMgr.showInLine2(view, ...args);
export const jump = (jumpId: number, ...args: unknown[]): void => uiMgr.jump(jumpId, ...args);
