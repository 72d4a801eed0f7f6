import type { BaseRed } from '../red/BaseRed';
import { RedClassMap } from '../red/RedClassMap';
import { uiMgr } from '../view/GUIMgr';
import type { Listed, Wired } from '../view/Screens';
import type { ViewClass } from '../view/View';
import { facade, type RegisteredClass } from './Facade';

/** Registers a controller under its `CLS_NAME`. */
export const bindCtrl = () => (cls: RegisteredClass) => facade.bindCtrl(cls);

/** Registers a data model under its `CLS_NAME`. */
export const bindModel = () => (cls: RegisteredClass) => facade.bindModel(cls);

/** Makes the class the view of its package component, and the target of a jump. */
export const bindUI =
  (jumpId?: number | string) =>
  <C extends ViewClass>(cls: C & Listed<C> & Wired<C>) =>
    uiMgr.bindUI(cls, Number(jumpId));

/** Makes the class the node of a red dot. */
export const bindRed = (redKey: string) => (cls: new (id: string, param?: string) => BaseRed) => {
  if (RedClassMap.has(redKey)) console.error('已存在相同的红点:', redKey);
  else RedClassMap.set(redKey, cls);
};
