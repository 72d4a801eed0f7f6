import { int, ref, table, text } from './columns';

/**
 * One row for each guide line of the hero in a stage.
 *
 * - two rows of a stage with the same Area: the higher Id wins
 */
export const GameGuide = table(
  'GameGuide',
  {
    Id: int,
    /** 1 = used in stages. */
    Type: int,
    /** Stage number. */
    Level: int,
    /** Area line at which it is shown; 0 = at the start. */
    Area: int,
    /** Shown when the skill choice opens for the n-th time; 0 = not. */
    OpenChooseTime: int,
    /** Line in the bubble. */
    Text: text,
    /** Seconds on screen. */
    Time: int,
    /** Chat row that opens the story dialog instead; 0 = none. */
    Chat: ref('Chat'),
  },
  [],
);
