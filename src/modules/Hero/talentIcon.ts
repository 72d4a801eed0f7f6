import type { Row } from '../../framework';
import type { Controller, KitImage, KitLoader, Transition } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';

export type Talent = Row<'Talent'> | Row<'Talent2'>;

export interface TalentIconData {
  id: number;
  /** 1 for a big talent, which has other pictures. */
  big?: number;
  unlock?: number;
  next?: boolean;
  /** True if this talent is the next one and the player can pay it. */
  red?: boolean;
  /** Called at a tap. Returns the height on the screen at which the icon will be after scrolling. */
  cblick?: () => number | undefined;
}

interface Icon {
  readonly uiData: TalentIconData;
  readonly ctrl_unlock: Controller;
  readonly ctrl_big: Controller;
  readonly img_talent: KitLoader;
  readonly red: KitImage;
}

/** Shows the picture and state that all talent icons have. */
export function showTalent({ uiData, ctrl_unlock, ctrl_big, img_talent, red }: Icon): void {
  const { id, big = 0, unlock = 0 } = uiData;
  img_talent.url = big ? RemoteUtil.getTalentIcon3(id) : RemoteUtil.getTalentIcon(id);
  ctrl_big.selectedIndex = big;
  ctrl_unlock.selectedIndex = unlock;
  red.visible = uiData.red === true;
}

/** Also marks the next talent, and animates it if the player can pay it. */
export function showTreeTalent(icon: Icon & { readonly ctrl_next: Controller; readonly anim_unlock: Transition }): void {
  showTalent(icon);
  const { unlock, next, red } = icon.uiData;
  icon.ctrl_next.selectedIndex = red ? 1 : next ? 2 : 0;
  icon.img_talent.grayed = !unlock && !red && !next;
  if (red) icon.anim_unlock.play(undefined, -1);
  else icon.anim_unlock.stop();
}
