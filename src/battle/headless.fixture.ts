import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Player } from '../../server/core';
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
  /** Another kind of battle, begun by a player of that stage. */
  mode?: T_GameMode;
  /** The same seed gives the same battle. */
  seed?: number;
  /** Tables of the test's own: `{ Area: [{ Id: 1, Stage: 11, Area: 1, … }] }`. */
  rows?: Rows;
  /** Answers in place of the server's rules, by route. */
  answers?: Answers;
  /** What the player owns more than a newcomer. */
  grow?: (me: Player) => void;
}

const FRAME = 1 / 60;
/** A battle that has not begun by then never will. */
const PATIENCE = 10;

/** A battle without screen, window or server, stepped by hand. */
export class HeadlessBattle {
  constructor(
    readonly game: Game,
    /** Who plays, what was asked of the server, and what it answers. */
    readonly server: Offline,
  ) {}

  get manager(): GameManager {
    return this.game.gameMgr;
  }

  /** One frame. */
  step(dt = FRAME): void {
    pass(dt);
  }

  /** Lets so many seconds go by, frame by frame, or fewer if `until` has come true; tells whether it has. */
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

/** `const battle = await headlessBattle({ stage: 1, seed: 7 }); battle.run(3); battle.game…` Each one takes the place of the one before. */
export async function headlessBattle({ stage = 1, mode, seed = 1, rows, answers, grow }: Options = {}): Promise<HeadlessBattle> {
  await loadGame();
  // The usual tables need not be made anew for each battle.
  if (rows || !hasUsualTables) useTables(JSON.parse(readFileSync('build/tables.json', 'utf8')), rows);
  hasUsualTables = !rows;
  // While this one loads, nobody of the battle before may use up its luck.
  const before = currentScene();
  if (before) before.active = false;
  wall = Date.UTC(2026, 0, 1);
  setSources({ random: seeded(seed), wall: () => wall });
  // Nobody is there to choose cards.
  GameConfig.instance.OpenAutoChooseSkill = true;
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
    // Files are read at once, but promises want their turn.
    await Promise.resolve();
  }
  const game = currentScene()?.getChild('Canvas')?.getComponent(Game);
  if (!game) throw new Error('the scene of the battle has no game');
  const battle = new HeadlessBattle(game, server);
  // Nothing goes on before the hero has walked in.
  if (!battle.run(PATIENCE, () => game.heroIn)) throw new Error('no hero comes');
  return battle;
}

let loading: Promise<unknown> | undefined;

/** Everything that registers itself: controllers, scenes, prefabs. */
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
