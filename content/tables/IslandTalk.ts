import { int, ref, table, text } from './columns';

const lines: Record<number, string[]> = {
  // Lines of all heroes.
  0: [
    '今天天气真好！',
    '闻到了吗？食堂在做饭！',
    '休息好了，再去冒险吧！',
    '图鉴里又多了新怪物吗？',
    '排行榜上有我们的名字吗？',
    '这座岛真舒服呀～',
  ],
  300: ['橡果帽，出发！', '大橡树是我种的哦！', '等等，帽子歪了……'],
  301: ['叮铃铃～听，是风！', '要听我唱首歌吗？'],
  302: ['来杯热茶吧！', '咕嘟咕嘟……水开了。'],
  500: ['嘿嘿，吓到你了吧？', '天黑以前要回家……'],
  600: ['夜里我来点灯。', '雾散了，路就在前面。'],
};

/**
 * One row for each thing that heroes say when they stroll on the island.
 */
export const IslandTalk = table(
  'IslandTalk',
  {
    Id: int,
    /** Who says it; 0 = everybody. */
    Hero: ref('HeroBase'),
    /** Text, in one line. */
    Text: text,
  },
  Object.entries(lines)
    .flatMap(([hero, texts]) => texts.map((said) => ({ Hero: Number(hero), Text: said })))
    .map((row, index) => ({ Id: index + 1, ...row })),
);
