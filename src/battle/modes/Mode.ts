import type { PlayerAttr } from '../../auto/messages';
import type { Status } from '../../network';
import type { BossSummary } from '../contracts';
import type { Game } from '../scene/Game';

/**
 * A kind of battle. `stage` has all members; the others repeat only what is different with them. What exists in one
 * kind only is a part of the scene that `begin` switches on (`waves`, `snake`, `crusade`), and its `isOn` tells whether
 * it is there.
 */
export interface Mode {
  // ---- before the scene ----

  /** Asks the server for the battle. */
  start(begun: () => void, lost: (status: Status) => void): void;
  /** Title and ground. A battle without lines gets its level here, too. `isFirst`: the first battle of a new player. */
  place(isFirst: boolean): Place;
  /** Id of the place in the platform's statistics. Without it the start of the battle is not reported. */
  mapId?(): number | undefined;
  /** Attributes of the hero, if `start` has brought them. Otherwise they are requested. */
  heroStats?(): PlayerAttr | undefined;
  /** Switches on the parts of the scene that only this kind has. */
  begin?(game: Game): void;

  // ---- the way ----

  /** A stage of the adventure: with guide texts, doors from equipment, normal speed at bosses, double speed once it is won. */
  readonly isStage: boolean;
  /** The way has no end. Its lines and monsters are fetched on the way. */
  readonly isEndless: boolean;
  /** The map does not move. Drops move down to the hero. */
  readonly isStill: boolean;
  /** The level has lines with monsters and props. */
  readonly hasLines: boolean;
  /** A bar shows how far the hero has come. */
  readonly hasProgress: boolean;
  /** The gate stands right behind the last line. Otherwise the last boss opens it. */
  readonly hasOpenGate: boolean;

  // ---- the hero ----

  /** A teammate fights, too, and the map has element resistances. */
  readonly isForTwo: boolean;
  /** The row of the selected stage counts, for story, speed button and statistics. */
  readonly hasStageRow: boolean;
  /** Monsters drop experience. */
  readonly hasExperience: boolean;
  /** The hero has levels, and a bar that shows them. */
  readonly hasLevels: boolean;
  /** Experience for each level. The last entry is valid for all further levels. */
  levelNeeds(game: Game): readonly number[];
  /** Number of choices of two cards at the start. */
  choices(): number;
  /** Equipment can add choices of one card at the start. */
  readonly hasEquipmentChoices: boolean;

  // ---- the enemies ----

  /** Cards that need more enemies are not offered. 0: there is a single one, 1: several, such as the parts of the dragon, 2: crowds of small monsters. */
  readonly crowd: number;
  /** The opponent is another player's hero. */
  readonly isDuel: boolean;
  /** Bosses by line. Without it they are created by the lines or waves themselves. */
  bosses?(): BossSummary;
  /** Bosses cast by the time line of their row, if it has one. */
  readonly hasTimeLines: boolean;
  /** The buffs in a boss's row take effect, and are shown beside its hp. */
  readonly hasBossBuffs: boolean;
  /** Factors of all monsters. Without it each line has its own. */
  strength?(game: Game): Strength | undefined;
  /** Avatars in the battle information. */
  preview(): readonly number[];

  // ---- the end ----

  /** Sends the result and opens its dialog. Without it, or without an answer, the battle closes at once. */
  report?(game: Game, isWin: boolean): Statistics | undefined;
}

export interface Place {
  title?: string;
  /** Pictures of the ground, used in turn. */
  ground: readonly string[];
  /** Colour factor of the ground and colour of the mist. Default: daylight. */
  light?: readonly number[];
}

/** Factors, with 1 as normal. */
export interface Strength {
  atkCF: number;
  hpCF: number;
}

/** Sent to the platform's statistics at the end. */
export interface Statistics {
  mapId: number;
  meters?: number;
}
