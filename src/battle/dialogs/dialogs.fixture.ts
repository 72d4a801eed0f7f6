import { binders } from '../../auto/binders';
import { pkgMgr, uiMgr } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';

/** A battle with screens, in which cards are not chosen automatically. The test has to import the views. */
export async function battleWithScreens(...[options]: Parameters<typeof headlessBattle>): Promise<HeadlessBattle> {
  const battle = await headlessBattle(options);
  uiMgr.addBinders(binders);
  uiMgr.init();
  GameConfig.instance.OpenAutoChooseSkill = false;
  pkgMgr.loadPkg('GameDlgs', () => {});
  await settle(battle);
  return battle;
}

/** Runs the battle, and lets promises resolve. */
export async function settle(battle: HeadlessBattle, seconds = 0.5): Promise<void> {
  for (let i = 0; i < 3; i++) {
    battle.run(seconds / 3);
    await Promise.resolve();
  }
}
