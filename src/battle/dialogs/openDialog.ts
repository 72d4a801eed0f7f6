import { type Opening, uiMgr, type ViewName } from '../../framework';

/** Opens a dialog for whose end the battle waits. If the dialog cannot be opened, `closed` runs at once. */
export function openDialog<V extends ViewName>(view: V, data: Opening<V>[0], closed: () => void): void {
  void uiMgr.show(view, ...([data] as unknown as Opening<V>)).then((isShown) => isShown || closed());
}
