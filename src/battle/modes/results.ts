import { WHOLE } from '../../../content/units';
import type { CSLevelResult } from '../../auto/messages';
import { trouble } from '../../boot/trouble';
import { type Status, StatusCode } from '../../network';
import type { Game } from '../scene/Game';

/**
 * Sends a result until it has arrived or the player gives up. The player is asked from the second failure on, since most
 * connections are back at once. The server counts a result once, however often it comes.
 */
export function deliver(send: (lost: (status: Status) => void) => void, givenUp: () => void = () => {}, isFirst = true): void {
  send(async ({ Code }) => {
    if (Code !== StatusCode.Failed && (isFirst || (await trouble.ask()))) deliver(send, givenUp, false);
    else givenUp();
  });
}

/** Result of a battle with a gate to reach. */
export function wayResult({ HeroObj, HeroLine, codex, gameMgr, progress }: Game, isWin: boolean): Partial<CSLevelResult> {
  const MonsterKill = gameMgr.monsters.KillMonsCount;
  if (isWin) {
    const Blood = HeroObj?.life.BloodRate ?? 0;
    return { Result: 1, Progress: 100, MaxProgress: 100, Blood, MonsterKill, Codex: codex.getLevelAllMonsterIds() };
  }
  const Progress = Math.floor(WHOLE * progress.value);
  return { Result: 0, Progress, MaxProgress: WHOLE, Blood: 0, MonsterKill, Codex: codex.getNewMonsterData(HeroLine) };
}
