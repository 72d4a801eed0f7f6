import type { ServerNotice } from '../../src/auto/messages';

/** Who signs in at the gate, with the characters made on the game servers. */
export interface Account {
  openId: string;
  /** Server last entered; 0 = none. */
  server: number;
  /** User ids by server. */
  characters: Record<number, number>;
}

/** What belongs to nobody. */
export interface World {
  /** When the server was started for the first time. */
  opened: number;
  nextId: number;
  nextGuildId: number;
  /** Seconds by which the clock was moved. */
  offset: number;
  /** Switches of the client, 1 on and 2 off; 3 and 4 open the payment. */
  switches: Record<number, number>;
  notices: ServerNotice[];
  /** By stage: who won it first. */
  firstClear: Record<number, number>;
}

/** The world on its first day. */
export const newWorld = (opened: number): World => ({
  opened,
  nextId: 1,
  // Those below belong to simulated guilds.
  nextGuildId: 100_101,
  offset: 0,
  switches: { 3: 1, 4: 1 },
  notices: [
    {
      NoticeId: 1,
      Title: '欢迎来到橡果大陆',
      Info: '勇士，森林里的怪物又躁动起来了。\n祝你旅途愉快！',
      NoticeTime: opened,
      NoClose: 0,
      AotuShow: 2,
    },
  ],
  firstClear: {},
});
