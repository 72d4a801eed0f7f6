import { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';
import * as content from '../../content/tables';
import type { Columns } from '../../content/tables/columns';
import type { Player } from '../../server/core';
import { fillTables } from '../../server/core/tables';
import { Solo } from '../../server/tests/Solo';
import { giveUsual } from '../../server/usual';
import { Global } from '../boot/Global';
import { loadScene } from '../engine';
import { Cfg, EmptyFunc, facade, fm, mcMgr } from '../framework';
import { E_GameCtrl, T_GameMode } from '../modules/shared/E_Game';
import { Server } from '../network';
import { asSent, findType } from '../network/records';
import { pushListen } from '../network/serverPush';
import { GameData } from './data/GameData';

/** Table rows written for a test. Missing columns read as 0, '' or an empty list. */
export type Rows = { [T in keyof typeof content]?: (typeof content)[T]['rows'] };

/** Gives client and server the tables of the content build. `rows` replaces some of them. */
export function useTables(built: Record<string, { Id: number }[]>, rows: Rows = {}): void {
  const tables = { ...built };
  for (const [name, written] of Object.entries(rows)) tables[name] = written.map((row) => ({ ...emptyRow(name), ...row }));
  // The client gets a copy: the server freezes its rows, the client changes some.
  fillTables(structuredClone(tables));
  Cfg.loadJson(tables);
}

function emptyRow(table: string): object {
  const columns = Object.values<{ name: string; columns: Columns }>(content).find(({ name }) => name === table)?.columns ?? {};
  return Object.fromEntries(Object.entries(columns).map(([name, { kind, depth }]) => [name, depth ? [] : kind === 'text' ? '' : 0]));
}

/** Responses that replace the server's rules, by route. Undefined: the request gets no response. */
export type Answers = Record<string, (body: object) => object | undefined>;

export interface Offline {
  /** The player's record. Changes count from the next request on. */
  readonly solo: Solo;
  /** Replaced responses by route; may be changed at any time. */
  readonly answers: Answers;
  /** All requests of the client, in order. */
  readonly asked: { route: string; body: object }[];
}

const types: Record<string, { CS: string; SC: string }> = {
  ...Object.fromEntries(Object.values(Msg_Protocol).map(({ Req, CS, SC }) => [Req, { CS, SC }])),
  ...Object.fromEntries(Object.values(Msg_Push_Protocol).map(({ Res, sc }) => [Res, { CS: '', SC: sc }])),
};

const FRIEND = 2;

/** A friend with the player's progress, as partner or opponent in a battle for two. His equipment is always the same. */
function friendAt(stage: number): Player {
  const friend = Object.assign(new Solo(stage).me, { userId: FRIEND, name: '小风铃', isNew: false, hero: 301, weapon: 2, rnd: 1 });
  giveUsual(friend, stage);
  return friend;
}

/** The record as it arrives over the network, with every field. */
function sent(name: string | undefined, record: object): object {
  const type = findType(Global.protoRoot, name ?? '');
  return type ? asSent(type, record) : {};
}

/** Logs in a player who is about to play the stage. The server's rules respond within the call. Tables and messages must be loaded. */
export function playOffline(stage: number, answers: Answers = {}): Offline {
  const offline: Offline = { solo: new Solo(stage), answers, asked: [] };
  offline.solo.people.set(FRIEND, friendAt(stage));
  Server.isDev = true;
  Server.mock = (route, body, done) => {
    const asked = sent(types[route]?.CS, body ?? {});
    offline.asked.push({ route, body: asked });
    const own = answers[route];
    const letters = own ? [{ route, body: own(asked) }] : offline.solo.ask(route, asked);
    for (const letter of letters) {
      if (!letter.body) continue;
      const message = sent(types[letter.route]?.SC, letter.body);
      if (letter.route === route) done?.(message as never);
      else receive(letter.route, message);
    }
  };
  facade.reset();
  fm.userCtrl.CS_MainScene(() => {});
  fm.StageCtrl.curStage = stage;
  fm.userCtrl.isNew = stage > 1 ? 0 : 1;
  return offline;
}

function receive(route: string, message: object): void {
  const push = pushListen.get(route);
  const controller = push && (facade.getInst(push.ctrl.CLS_NAME) as unknown as Record<string, (message: object) => void>);
  if (push) controller?.[push.func]?.(message);
}

/** Requests of the page from which a battle of this kind is started. */
const pages: Partial<Record<T_GameMode, () => void>> = {
  [T_GameMode.Snake]: () => fm.bossCtrl.CS_DragonFight_DragonFightInfo(),
  [T_GameMode.Team]: () => fm.TeamCtrl.CS_TeamBattle_RandomTeam(),
  [T_GameMode.Crusade]: () => fm.campCtrl.CS_Guild_BossPage(),
  [T_GameMode.Pvp]() {
    fm.RankCtrl.CS_Pvp_GetOpponents();
    fm.GameCtrl.opponent = fm.RankCtrl.pvpMatchList?.[0];
  },
};

/** Opens a battle without the loading screen, by default the stage that the player has reached. `done` runs when the scene is there. */
export function openStage(done: () => void, mode = T_GameMode.Normal): void {
  const { GameCtrl, StageCtrl } = fm;
  const row = StageCtrl.getStageCfgWithDifficult();
  if (!row) throw new Error(`there is no stage ${StageCtrl.curStage}`);
  GameCtrl.prepare(mode);
  pages[mode]?.();
  GameCtrl.mode.start(EmptyFunc, EmptyFunc);
  if (GameCtrl.mode.isEndless) GameCtrl.endless.prepare(EmptyFunc, EmptyFunc);
  GameCtrl.scenery.checkBgNameArr();
  const lands = [...new Set(GameData.I.bgImgArr.map((picture) => `bgImg/${picture.split('_')[2]}`))];
  const open = (): void =>
    loadScene('game', () => {
      GameCtrl.emit(E_GameCtrl.TransitionEnd);
      done();
    });
  let missing = lands.length;
  const arrived = (): void => {
    missing -= 1;
    if (missing <= 0) open();
  };
  if (!missing) open();
  for (const land of lands) mcMgr.loadMc(land, arrived, arrived);
}
