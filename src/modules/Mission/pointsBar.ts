import type { E_ItemId } from '../../../content/vocabulary';
import { stopTweens, tween } from '../../engine';
import { type AnyView, fm, show } from '../../framework';
import type { KitImage, KitObject } from '../../uikit';
import { E_UICtrl } from '../shared/UICtrl';

/** Animates a bar to its new share, 0 to 1. */
export function fillBar(bar: KitImage, share: number): void {
  stopTweens(bar);
  tween(bar).to(0.3, { fillAmount: share }, 'quadOut').start();
}

/** Lets newly gained points fly to the marker of their bar. */
export function flyToBar(view: AnyView, marker: KitObject, points: () => E_ItemId | undefined): void {
  view.onEmitter(fm.uiCtrl, E_UICtrl.FlyItemAnim, (itemId: number, count: number) => {
    if (itemId !== points()) return;
    const { x, y } = marker.localToGlobal(0, 0);
    show('UI_FlyItemDlg', { items: [[itemId, count]], endX: x, endY: y });
  });
}

/** Fills the chests of a bar. Chests without a reward are hidden. */
export function fillChests<Info, Data>(
  chests: readonly { visible: boolean; setUIData(data: Data): void }[],
  infos: readonly Info[],
  dataOf: (info: Info) => Data,
): void {
  chests.forEach((chest, i) => {
    const info = infos[i];
    chest.visible = info !== undefined;
    if (info) chest.setUIData(dataOf(info));
  });
}
