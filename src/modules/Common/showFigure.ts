import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { Cfg } from '../../framework';

/** Shows the figure of an `Effect` row. */
export function showFigure(place: UI_SpineComp, effectId = 0, anim?: string): void {
  const figure = effectId ? Cfg.get('Effect', effectId) : undefined;
  if (figure) place.setUIData({ key: figure.Path, skin: figure.SkinName, anim });
}
