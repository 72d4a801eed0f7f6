import type { BinderName } from '../../auto/binders';

/**
 * Every screen with its view. A view adds itself beside its class, so that `show` knows the data that it takes:
 * `declare module '<path to>/framework' { interface Screens { UI_ShopView: UIShopView } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the views
export interface Screens {}

/** Name of a screen. A screen without a view class has only its component, and takes any data. */
export type ScreenName = keyof Screens | BinderName;

/** A view class, its binder, or the name that both share. */
export type ViewName = ScreenName | { getCLS_NAME(): ScreenName };

type NameOf<V> = V extends { getCLS_NAME(): infer N } ? N : V;
type DataOf<N> = N extends keyof Screens ? (Screens[N] extends { uiData: infer D } ? D : undefined) : object | undefined;
type Loaded = () => void;
type Args<D> = unknown extends D
  ? [loaded?: Loaded]
  : undefined extends D
    ? [loaded?: Loaded] | [data: D, loaded?: Loaded]
    : [data: D, loaded?: Loaded];

/** Arguments after the name of a view: its `uiData`, and a callback for the moment when it has been placed. */
export type Opening<V extends ViewName> = V extends ViewName ? Args<DataOf<NameOf<V>>> : never;

/** Names of the screens that can be opened with these arguments; by default without any. */
export type ScreenFor<Given extends unknown[] = []> = { [N in ScreenName]: Given extends Opening<N> ? N : never }[ScreenName];

/** Condition of `bindUI` for a class: a view that is shown in a layer must be listed in `Screens`. */
export type Listed<C> = C extends { new (): { trayName: string }; getCLS_NAME(): infer N }
  ? N extends keyof Screens
    ? unknown
    : { 'add this view to the interface Screens': N }
  : unknown;

type Prefix = 'tap' | 'change' | 'render' | 'provider' | 'click' | 'pull_down' | 'pull_up';
/** What handlers may name without a field for it: the common bottom bar, and the controller of buttons. */
type Common = 'default_bottom_close' | 'button';
/** Handlers that some views have without such a child, and call themselves. */
type Called = 'btn_close' | 'btn_cancel' | 'btn_mask' | 'btn_stop' | 'equip' | 'skill_hole';
/** Methods named like a handler of a child or controller that the view lacks. */
type Loose<V> = {
  [K in keyof V]-?: K extends `${Prefix}_${infer Name}` ? (Name extends keyof V | Common | Called ? never : K) : never;
}[keyof V];

/** Condition of `bindUI` for a class: methods such as `tap_btn_buy` need a child of that name (`handlers.ts`). */
export type Wired<C> = C extends new () => infer V ? ([Loose<V>] extends [never] ? unknown : { 'has no child for': Loose<V> }) : unknown;
