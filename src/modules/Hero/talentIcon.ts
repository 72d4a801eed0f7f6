import type { Row } from '../../framework';
import type { Controller, KitImage, KitLoader, Transition } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';

export type Talent = Row<'Talent'> | Row<'Talent2'>;

export interface TalentIconData {
  id: number;
  /** 1 for the pictures of big talents. */
  big?: number;
  unlock?: number;
  next?: boolean;
  /** It is the next one and can be paid. */
  red?: boolean;
  /** Runs at a tap, and tells at which height of the screen the icon is going to stand. */
  cblick?: () => number | undefined;
}

interface Icon {
  readonly uiData: TalentIconData;
  readonly ctrl_unlock: Controller;
  readonly ctrl_big: Controller;
  readonly img_talent: KitLoader;
  readonly red: KitImage;
}

/** What all icons of talents show. */
export function showTalent({ uiData, ctrl_unlock, ctrl_big, img_talent, red }: Icon): void {
  const { id, big = 0, unlock = 0 } = uiData;
  img_talent.url = big ? RemoteUtil.getTalentIcon3(id) : RemoteUtil.getTalentIcon(id);
  ctrl_big.selectedIndex = big;
  ctrl_unlock.selectedIndex = unlock;
  red.visible = uiData.red === true;
}

/** Those of the tree also show which is the next, and shine when it can be paid. */
export function showTreeTalent(icon: Icon & { readonly ctrl_next: Controller; readonly anim_unlock: Transition }): void {
  showTalent(icon);
  const { unlock, next, red } = icon.uiData;
  icon.ctrl_next.selectedIndex = red ? 1 : next ? 2 : 0;
  icon.img_talent.grayed = !unlock && !red && !next;
  if (red) icon.anim_unlock.play(undefined, -1);
  else icon.anim_unlock.stop();
}
