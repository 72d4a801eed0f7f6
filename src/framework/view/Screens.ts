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
