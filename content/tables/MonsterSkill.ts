import { decimal, int, ints, ref, table, text } from './columns';

/**
 * One row for each monster skill, defence, movement kind or death drop.
 *
 * - 9070 and 9071 are kicks with a body lunge; 9990 and 11100 are added to bosses in test mode 102
 * - types 7, 34 and 35 do nothing
 */
export const MonsterSkill = table(
  'MonsterSkill',
  {
    Id: int,
    /** Kind, 1 to 35. */
    Type: int,
    /** Ms between casts; -1 = once. */
    CD: int,
    /** [step in ms, largest multiplier] of the first wait; empty = none. */
    RandomCD: ints,
    /** Sound key when a shot hits the hero. */
    HitSound: text,
    /** 1/10000, size of the shot. */
    Size: int,
    /** Effect row: hit effect, and look of a Fire shot of elites and bosses; 0 = none. */
    Spine: ref('Effect'),
    /** Ms of warning before a shot lands. */
    WarningTime: int,
    /** Width of the warning, 1/10000 of a monster cell. */
    Width: int,
    /** 1 = the first shot of a wave stands at the hero's x. */
    IsTrack: int,
    /** Meaning by Type; a Prop row for 13 and 14, a Formation row for 11. */
    CF1: int,
    /** Meaning by Type; a fraction of 1 for type 22 with CF1 2, else whole; a Danmaku row for 17. */
    CF2: decimal,
    /** Meaning by Type. */
    CF3: int,
    /** Meaning by Type; seconds for type 33, else whole. */
    CF4: decimal,
    /** Meaning by Type. */
    CF5: ints,
  },
  [],
);
