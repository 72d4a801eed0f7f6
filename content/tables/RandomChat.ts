import { int, table, text } from './columns';

/**
 * One row for each text of a random gift offer.
 */
export const RandomChat = table(
  'RandomChat',
  {
    Id: int,
    Desc: text,
  },
  [
    { Id: 1, Desc: '散步的时候捡到了这些，送给你！' },
    { Id: 2, Desc: '我在集市上看到好东西，要一起买吗？' },
    { Id: 3, Desc: '看完这段表演，他们就把这些送给我们！' },
    { Id: 4, Desc: '旅行商人就要走了，这是最后的价钱！' },
  ],
);
