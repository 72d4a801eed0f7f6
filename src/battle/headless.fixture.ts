import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Player } from '../../server/core';
import { setOffset } from '../../server/core/clock';
import { Global } from '../boot/Global';
import { readBuilt, serveBuilt } from '../content.fixture';
import { currentScene, seeded, setSources, step } from '../engine';
import { setup, soundMgr } from '../framework';
import type { T_GameMode } from '../modules/shared/E_Game';
import { RemoteUtil } from '../modules/shared/RemoteUtil';
import { parseSchema } from '../network';
import { GameConfig } from './data/GameConfig';
import type { GameManager } from './manager/GameManager';
import { type Answers, type Offline, openStage, playOffline, type Rows, useTables } from './offline.fixture';
import { Game } from './scene/Game';

interface Options {
  stage?: number;
  /** Kind of battle, by default a stage. `stage` is the player's progress. */
  mode?: T_GameMode;
  /** The same seed gives the same battle. */
  seed?: number;
  /** Tables that the test replaces: `{ Area: [{ Id: 1, Stage: 11, Area: 1, … }] }`. */
  rows?: Rows;
  /** Responses that replace the server's rules, by route. */
  answers?: Answers;
  /** Changes the player's record before the battle. */
  grow?: (me: Player) => void;
}

const FRAME = 1 / 60;
/** Seconds after which a battle that has not begun counts as failed. */
const PATIENCE = 10;

/** A battle without screen, window or server. Tests run it frame by frame. */
export class HeadlessBattle {
  constructor(
    readonly game: Game,
    /** The player's record, the requests, and their responses. */
    readonly server: Offline,
  ) {}

  get manager(): GameManager {
    return this.game.gameMgr;
  }

  /** Runs one frame. */
  step(dt = FRAME): void {
    pass(dt);
  }

  /** Runs frame by frame for `seconds`, or until `until` is true. Returns whether it came true. */
  run(seconds: number, until: () => boolean = () => false): boolean {
    for (let left = seconds; left > FRAME / 2; left -= FRAME) {
      if (until()) return true;
      pass(FRAME);
    }
    return until();
  }
}

let hasUsualTables = false;
let wall = 0;

function pass(dt: number): void {
  wall += dt * 1000;
  step(dt);
}

/** `const battle = await headlessBattle({ stage: 1, seed: 7 }); battle.run(3); battle.game…` Each battle replaces the one before. */
export async function headlessBattle({ stage = 1, mode, seed = 1, rows, answers, grow }: Options = {}): Promise<HeadlessBattle> {
  await loadGame();
  // The usual tables are loaded again only after a test has replaced some.
  if (rows || !hasUsualTables) useTables(JSON.parse(readFileSync('build/tables.json', 'utf8')), rows);
  hasUsualTables = !rows;
  // The last battle stops, so that it draws none of the new random numbers.
  const before = currentScene();
  if (before) before.active = false;
  wall = Date.UTC(2026, 0, 1);
  // The server always has the same day, because the guild's boss changes daily. It is far from the client's day, so that no
  // timer for the next gift keeps the process running.
  setOffset(Math.round((new Date(2026, 11, 31, 9).getTime() - Date.now()) / 1000));
  setSources({ random: seeded(seed), wall: () => wall });
  // No player is there to choose cards.
  Object.assign(GameConfig.instance, { OpenAutoChooseSkill: true, OpenAutoHeroMove: false });
  const server = playOffline(stage, answers);
  server.solo.me.rnd = seed;
  grow?.(server.solo.me);
  let open = false;
  openStage(() => {
    open = true;
  }, mode);
  for (let time = 0; !open; time += FRAME) {
    if (time > PATIENCE) throw new Error('the battle does not open');
    pass(FRAME);
    // Files are read at once, but promises need a turn to resolve.
    await Promise.resolve();
  }
  const game = currentScene()?.getChild('Canvas')?.getComponent(Game);
  if (!game) throw new Error('the scene of the battle has no game');
  const battle = new HeadlessBattle(game, server);
  // The hero's own skill waits for a tap. Otherwise it would hit the monsters of a test.
  GameConfig.instance.OpenAutoHeroSkill = false;
  // Tests begin after the hero's entrance.
  if (!battle.run(PATIENCE, () => game.heroIn)) throw new Error('no hero comes');
  return battle;
}

let loading: Promise<unknown> | undefined;

/** Imports everything that registers itself: controllers, scenes, prefabs. */
function loadGame(): Promise<unknown> {
  loading ??= (async () => {
    setup.showLog = false;
    setup.remoteUtil = RemoteUtil;
    serveBuilt();
    soundMgr.setEffectMute(true);
    soundMgr.setMusicMute(true);
    Global.protoRoot = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
    const parts = ['src/modules', 'src/debug', 'src/battle'].flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(process.cwd(), folder, file)),
    );
    const wanted = parts.filter((file) => /(Ctrl|battle\/(scene|prefabs)\/\w+)\.ts$/.test(file));
    for (const file of wanted) await import(pathToFileURL(file).href);
  })();
  return loading;
}
