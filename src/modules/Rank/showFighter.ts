import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import type { RankDatas } from '../../auto/messages';
import { Cfg } from '../../framework';
import { figureOf, heroFigure } from '../shared/figureOf';
import { setting } from '../shared/settings';

/** Shows the hero and the weapon of a ranked player. */
export function showFighter(
  { spine, sp_umbrix }: { spine: UI_SpineComp; sp_umbrix: UI_SpineComp },
  { WearHero, WearUmbrix }: Pick<RankDatas, 'WearHero' | 'WearUmbrix'>,
): void {
  const weapon = Cfg.get('UmbrixCore', WearUmbrix, true) ?? Cfg.get('UmbrixCore', setting(E_GlobalConfigKey.DefaultUmbrixId));
  spine.setUIData({ key: heroFigure(WearHero) });
  sp_umbrix.setUIData({ key: figureOf(weapon?.Spine) });
}
