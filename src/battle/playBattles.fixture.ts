import { type HeadlessBattle, headlessBattle } from './headless.fixture';
import { TestPlayer } from './player.fixture';

/** Plays a battle with each seed from 1 to `count`, and calls `ended` after each. Returns the wins in percent. */
export async function playBattles(
  count: number,
  options: Parameters<typeof headlessBattle>[0],
  longest: number,
  ended: (battle: HeadlessBattle, player: TestPlayer) => void,
): Promise<number> {
  let wins = 0;
  for (let seed = 1; seed <= count; seed++) {
    const battle = await headlessBattle({ ...options, seed });
    const player = new TestPlayer(battle);
    if (await player.play(longest)) wins += 1;
    ended(battle, player);
  }
  return (100 * wins) / count;
}
