import { type ClickEvent, KitList, type KitObject } from '../../uikit';
import { BaseLayer } from './BaseLayer';
import type { AnyView } from './View';

type Handler = (...args: never[]) => unknown;

/** Children that close the view when it has no handler for them. */
const CLOSING = ['btn_close', 'btnClose', 'btn_mask', '$btn_close', 'btn_close1'];

/** Method of a view by its name. Some views create these methods in a loop. */
function handler(view: object, name: string): Handler | undefined {
  const method: unknown = Reflect.get(view, name);
  return typeof method === 'function' ? (method as Handler) : undefined;
}

/**
 * Connects the methods of a view with its children and controllers by name: `tap_` with clicks, `change_` with
 * pages, and on lists `render_`, `provider_`, `click_`, `pull_down_` and `pull_up_`.
 */
export function bindHandlers(view: AnyView): void {
  for (const child of view.children) {
    const { name } = child;
    if (!name) continue;
    const tap = handler(view, `tap_${name}`) as ((event: ClickEvent) => void) | undefined;
    if (tap) child.onClick(tap, view);
    else if (CLOSING.includes(name)) child.onClick(closeAround, view);
    if (child instanceof KitList) bindList(view, child);
  }
  for (const controller of view.controllers) {
    const change = handler(view, `change_${controller.name}`);
    if (change) controller.onChanged(() => change.call(view));
  }
}

function bindList(view: AnyView, list: KitList): void {
  const find = (prefix: string): Handler | undefined => handler(view, `${prefix}_${list.name}`);
  const render = find('render') as ((index: number, cell: KitObject) => void) | undefined;
  const provider = find('provider') as ((index: number) => string) | undefined;
  const click = find('click') as ((cell: KitObject) => void) | undefined;
  const pullDown = find('pull_down') as (() => void) | undefined;
  const pullUp = find('pull_up') as (() => void) | undefined;
  if (render) list.itemRenderer = render.bind(view);
  if (provider) list.itemProvider = provider.bind(view);
  if (click) list.onClickItem(click, view);
  if (pullDown) list.scroller?.onPulledDown(pullDown, view);
  if (pullUp) list.scroller?.onPulledUp(pullUp, view);
}

/** A closing button closes the view that is in the layer, however deep in it the button is. */
function closeAround(this: AnyView, _event: ClickEvent): void {
  for (let view: KitObject | null = this; view; view = view.parent) {
    // Views with the common bottom bar may have a handler of their own.
    const own = handler(view, 'tap_default_bottom_close');
    if (own) {
      own.call(view);
      return;
    }
    if (view.parent instanceof BaseLayer) {
      // A hasty second tap may hit the backdrop of the view that the first tap has opened.
      if (!(view as AnyView).arriving) (view as AnyView).close();
      return;
    }
  }
}
