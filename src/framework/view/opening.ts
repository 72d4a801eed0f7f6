import type { KitComponent } from '../../uikit';
import { uiMgr } from './GUIMgr';
import type { ViewName } from './ViewStore';

// How views are opened: by the name of their binder ('UI_ShopView') or by a class. Of what follows, a function runs
// when the view has been placed, and anything else is its `uiData`.

export const show = (view: ViewName, ...args: unknown[]): void => uiMgr.show(view, ...args);
export const showByParent = (parent: KitComponent, view: ViewName, ...args: unknown[]): void => uiMgr.showByParent(parent, view, ...args);
export const showInLine = (view: ViewName, ...args: unknown[]): void => uiMgr.showInLine(view, ...args);
export const showInLine2 = (view: ViewName, ...args: unknown[]): void => uiMgr.showInLine2(view, ...args);
export const jump = (jumpId: number, ...args: unknown[]): void => uiMgr.jump(jumpId, ...args);
