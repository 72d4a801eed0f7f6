import { binders } from '../../auto/binders';
import { pkgMgr, uiMgr } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';

/** A battle whose player sees screens and chooses by himself. The test's file loads the views. */
export async function battleWithScreens(...[options]: Parameters<typeof headlessBattle>): Promise<HeadlessBattle> {
  const battle = await headlessBattle(options);
  uiMgr.addBinders(binders);
  uiMgr.init();
  GameConfig.instance.OpenAutoChooseSkill = false;
  pkgMgr.loadPkg('GameDlgs', () => {});
  await settle(battle);
  return battle;
}

/** Lets time go by, and gives promises their turn. */
export async function settle(battle: HeadlessBattle, seconds = 0.5): Promise<void> {
  for (let i = 0; i < 3; i++) {
    battle.run(seconds / 3);
    await Promise.resolve();
  }
}
