import { int, ref, table, text } from './columns';
import { fixed, once } from './rules';

/**
 * One row for each guide line of the hero in a stage.
 */
export const GameGuide = table(
  'GameGuide',
  {
    Id: int,
    /** 1 = used in stages. */
    Type: int,
    /** Stage number. */
    Level: int,
    /** Area line at which it is shown; 0 = at the start. Texts with another occasion have a line that no stage reaches. */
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
  [
    { Id: 1, Type: 1, Level: 1, Text: '按住屏幕左右滑动，\n带我躲开怪物！', Time: 5 },
    { Id: 2, Type: 1, Level: 1, Area: 97, Text: '门里有新技能，从喜欢的那一边穿过去！', Time: 4 },
    { Id: 3, Type: 1, Level: 1, Area: 99, OpenChooseTime: 1, Text: '学会新本领了！\n它会自己出手。', Time: 4 },
    { Id: 4, Type: 1, Level: 1, Area: 22, Text: '那个大家伙就是首领，\n对准它！', Time: 4 },
    { Id: 5, Type: 1, Level: 3, Area: 19, Text: '打倒精英，\n才能继续前进！', Time: 5 },
    { Id: 6, Type: 1, Level: 1, Area: 98, Text: '能量满了！看我的！', Time: 3 },
    { Id: 101, Type: 1, Level: 2, Chat: 11 },
    { Id: 102, Type: 1, Level: 13, Chat: 21 },
    { Id: 103, Type: 1, Level: 25, Chat: 31 },
    { Id: 104, Type: 1, Level: 37, Chat: 41 },
    { Id: 105, Type: 1, Level: 49, Chat: 51 },
  ],
);

once(GameGuide, 'Area', 'one row for each line of a stage', ({ Level, Area }) => `${Level} ${Area}`);
fixed(GameGuide, [2, 6], 'the first gate, and the first full charge of the hero');
