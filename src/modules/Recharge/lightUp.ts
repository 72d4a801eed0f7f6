import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { Cfg } from '../../framework';

/** The light that turns behind a tier's guest, by its row in the table of effects. */
export function lightUp(place: UI_SpineComp, effect: number): void {
  const key = Cfg.get('Effect', effect)?.Path;
  if (key) place.setUIData({ key, anim: 'animation' });
}
