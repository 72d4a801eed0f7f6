import { E_RarityType } from '../../../content/enums';
import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import type { Row } from '../../framework';
import { showFigure } from './showFigure';

/** The light below a companion, and its animation by the companion's quality. */
const GROUND = 20013;
const GROUNDS: { readonly [quality: number]: string } = { [E_RarityType.Rare]: 'animation', [E_RarityType.Epic]: 'animation2' };

/** Shows a companion in its place of the line-up. */
export function showCore({ spine, spineBg }: Record<'spine' | 'spineBg', UI_SpineComp>, core?: Row<'CoreBase'>): void {
  showFigure(spine, core?.Spine, 'idle2');
  showFigure(spineBg, GROUND, GROUNDS[core?.Quality ?? 0] ?? 'animation3');
}
