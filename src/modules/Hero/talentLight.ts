import { clamp, tween } from '../../engine';
import { fm } from '../../framework';
import type { KitList, KitObject } from '../../uikit';

/** Height of the light. */
const LIGHT = 67;

/** A talent tree that begins at the bottom. */
interface Tree {
  list_skill: KitList;
  up_line: KitObject;
  show_height?: KitObject;
}

/** Moves the light to the row with the player's level, or to the edge of the list nearest to it, and fills the trunk below. */
export function moveLight({ list_skill, up_line, show_height }: Tree, row: number, rowHeight: number, isAnim: boolean): void {
  const bottom = list_skill.y + list_skill.height;
  const middle = list_skill.y + rowHeight * row - (list_skill.scroller?.y ?? 0) + rowHeight / 2;
  const y = fm.heroCtrl.talentLv ? clamp(middle, list_skill.y, bottom) : bottom;
  const move = (object: KitObject, place: { y: number; height?: number }): void => {
    if (isAnim) tween(object).to(0.25, place, 'backOut').start();
    else Object.assign(object, place);
  };
  up_line.height = Math.min(LIGHT, bottom - y);
  move(up_line, { y });
  if (show_height) move(show_height, { y, height: bottom - y });
}
