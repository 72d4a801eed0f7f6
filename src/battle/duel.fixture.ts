import { E_ItemId } from '../../content/vocabulary';
import { T_GameMode } from '../modules/shared/E_Game';
import { type HeadlessBattle, headlessBattle } from './headless.fixture';
import { grow } from './player.fixture';

/** Starts an arena fight and runs it until the hero has reached the opponent. */
export async function meetRival(): Promise<HeadlessBattle> {
  const battle = await headlessBattle({
    stage: 30,
    mode: T_GameMode.Pvp,
    grow(me) {
      grow(me, 30);
      me.items[E_ItemId.PvpTicket] = 1;
    },
  });
  // Skips the choices of cards at the beginning of the fight.
  for (let i = 0; i < 12; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
  if (!battle.run(10, () => battle.game.bosses.BarBossHpActive)) throw new Error('no opponent comes');
  return battle;
}
