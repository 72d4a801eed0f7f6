import type { BinderName } from '../../auto/binders';

/**
 * Every screen with its view. A view adds itself beside its class, so that `show` knows the data that it takes:
 * `declare module '<path to>/framework' { interface Screens { UI_ShopView: UIShopView } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the views
export interface Screens {}

/** Name of a screen. One that is not built yet has only its component, and takes any data. */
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

/** What follows the name of a view that is opened: its `uiData`, and what runs when it has been placed. */
export type Opening<V extends ViewName> = V extends ViewName ? Args<DataOf<NameOf<V>>> : never;

/** Names of the screens that open with these arguments; without any when none are given. */
export type ScreenFor<Given extends unknown[] = []> = { [N in ScreenName]: Given extends Opening<N> ? N : never }[ScreenName];

/** What `bindUI` asks of a class: a view that is shown in a layer stands in `Screens`. */
export type Listed<C> = C extends { new (): { trayName: string }; getCLS_NAME(): infer N }
  ? N extends keyof Screens
    ? unknown
    : { 'add this view to the interface Screens': N }
  : unknown;
