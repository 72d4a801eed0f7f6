import type { ServerNotice } from '../../src/auto/messages';

/** A login at the gate, with its characters on the game servers. */
export interface Account {
  openId: string;
  /** Server last entered; 0 = none. */
  server: number;
  /** User ids by server. */
  characters: Record<number, number>;
}

/** State that all players share. */
export interface World {
  /** When the server was started for the first time. */
  opened: number;
  nextId: number;
  nextGuildId: number;
  /** Seconds by which the clock was moved. */
  offset: number;
  /** Client switches by id: 1 = on, 2 = off. Switches 3 and 4 enable payment. */
  switches: Record<number, number>;
  notices: ServerNotice[];
  /** User id of the first winner, by stage. */
  firstClear: Record<number, number>;
}

/** The shared state of a new server. */
export const newWorld = (opened: number): World => ({
  opened,
  nextId: 1,
  // Lower ids belong to simulated guilds.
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
