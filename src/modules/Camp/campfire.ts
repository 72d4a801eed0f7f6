import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { Cfg } from '../../framework';

/** Shows the heroes from the members' portraits in the given places. */
export function gather(places: readonly UI_SpineComp[], portraits: readonly number[]): void {
  for (const [i, place] of places.entries()) {
    const hero = Cfg.get('HeroBase', portraits[i] ?? 0, true);
    place.visible = !!hero;
    if (hero) place.setUIData({ key: hero.Spine });
  }
}
