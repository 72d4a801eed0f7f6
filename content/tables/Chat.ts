import { int, ints, table, text } from './columns';

/**
 * One row for each line of the story dialog in battle.
 *
 * - shown only on stages not cleared before; the battle waits meanwhile
 * - GameGuide names the first line of a group; the others follow by Id
 */
export const Chat = table(
  'Chat',
  {
    Id: int,
    /** Sequence. */
    Group: int,
    Content: text,
    /** [x, y] of the bubble; empty = unchanged. */
    Pos: ints,
    /** Node of the battle HUD to point at; empty = none. */
    Btn: text,
    /** 1 = only a tap on the pointed button goes on; only with a Btn that exists. */
    IsClick: int,
  },
  [
    // At the entrance of each region.
    { Id: 11, Group: 1, Content: '怪物变多了，跟紧我，一起加油！' },
    { Id: 12, Group: 1, Content: '想快一点？点这里，整个世界都会跑起来！', Btn: 'btn-speed', IsClick: 1 },
    { Id: 21, Group: 2, Content: '好大的水塘……脚下软软的，要小心！' },
    { Id: 22, Group: 2, Content: '沼泽里的怪物会互相治疗，先打倒会治疗的那一只。' },
    { Id: 31, Group: 3, Content: '终于走出沼泽啦！这里好热呀。' },
    { Id: 32, Group: 3, Content: '沙漠里的怪物跑得飞快，还会突然出现在身边。' },
    { Id: 41, Group: 4, Content: '哇，下雪了！' },
    { Id: 42, Group: 4, Content: '冰雪里的怪物不怕冰，可是很怕火。' },
    { Id: 51, Group: 5, Content: '前面就是火山，最后一段路了！' },
    { Id: 52, Group: 5, Content: '这里的怪物不怕火，把冰系核心带上吧！' },
  ],
);
