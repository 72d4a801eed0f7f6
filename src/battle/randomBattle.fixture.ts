import { type Player, rows } from '../../server/core';
import { grown } from '../../server/people';
import { type GameNode, seeded } from '../engine';
import { E_AtkMode } from './data/enums';
import { Effect } from './effect/Effect';
import { type HeadlessBattle, headlessBattle } from './headless.fixture';
import { Pools } from './manager/Pools';
import { grow, TestPlayer } from './player.fixture';
import { Skill } from './skill/Skill';

const STAGES = 60;
/** Maximum length of a battle in seconds. */
const LONGEST = 600;
/** Seconds after which every shot and every effect has ended. */
const REST = 30;
/** Seconds that a node may be out of its pool without being on the field. */
const ON_THE_WAY = 2;

export interface Fight {
  seed: number;
  stage: number;
  isWon: boolean | undefined;
  /** Length of the battle in battle time. */
  seconds: number;
  /** Computing time for each second of battle, in milliseconds. */
  cost: number;
  /** Errors and warnings. */
  faults: string[];
}

/** Plays a random stage with a random player of that progress. The seed determines everything. */
export async function randomBattle(seed: number): Promise<Fight> {
  const stage = 1 + (seed % STAGES);
  const fight: Fight = { seed, stage, isWon: undefined, seconds: 0, cost: 0, faults: [] };
  const { error, warn } = console;
  const complain = (...words: unknown[]): void => void fight.faults.push(words.map(String).join(' '));
  Object.assign(console, { error: complain, warn: complain });
  try {
    const battle = await headlessBattle({ stage, seed, grow: (me) => randomPlayer(me, stage, seeded(seed)) });
    const player = new TestPlayer(battle);
    const taken = watchPools(battle);
    const begin = process.cpuUsage();
    const lives = new Map<GameNode, number>();
    for (let time = 0; time < LONGEST && fight.isWon === undefined; time += REST) {
      fight.isWon = await player.play(REST);
      if (fight.isWon === undefined) fight.faults.push(...leftovers(battle, lives));
    }
    const { user, system } = process.cpuUsage(begin);
    fight.seconds = battle.game.GameTime;
    fight.cost = (user + system) / 1000 / fight.seconds;
    fight.faults.push(...faultsOf(battle, fight), ...lost(battle, taken));
  } catch (thrown) {
    fight.faults.push(thrown instanceof Error ? (thrown.stack ?? thrown.message) : String(thrown));
  }
  Object.assign(console, { error, warn });
  return fight;
}

/** Gives the player a random hero, weapon and cores. */
function randomPlayer(me: Player, stage: number, dice: () => number): void {
  const draw = <T>(list: T[]): T => list.splice(Math.floor(dice() * list.length), 1)[0] as T;
  grown(me, false);
  grow(me, stage);
  me.hero = draw([...rows('HeroBase')]).Id;
  me.weapon = draw([...rows('UmbrixCore')]).Id;
  const cores = rows('CoreBase').filter(({ Hide }) => !Hide);
  me.team = me.team.map(() => draw(cores).Id);
}

function faultsOf({ game }: HeadlessBattle, { isWon }: Fight): string[] {
  if (isWon === undefined) return ['it has no end'];
  const faults = Number.isFinite(game.outcome.getAllHarm()) ? [] : ['the damage is not a number'];
  const look = (node: GameNode): void => {
    if (!Number.isFinite(node.x + node.y)) faults.push(`${node.name} stands nowhere`);
    node.childNodes.forEach(look);
  };
  look(game.battlefield);
  return faults;
}

/** Reports shots and effects that were there at the last check already: they do not end. Blades stay with the hero and are left out. */
function leftovers({ game }: HeadlessBattle, lives: Map<GameNode, number>): string[] {
  const shots = game.battlefield
    .getComponentsInChildren(Skill)
    .filter(({ isLive, Config }) => isLive && Config.AtkMode !== E_AtkMode.SurBlade);
  const effects = game.battlefield.getComponentsInChildren(Effect);
  const there = [
    ...shots.map(({ node, Config }) => ({ node, name: `${Config.Id} ${Config.Name}` })),
    ...effects.map(({ node, effCfg }) => ({ node, name: `effect ${effCfg?.Id}` })),
  ];
  const old = there.filter(({ node }) => lives.get(node) === node.life);
  lives.clear();
  for (const { node } of there) lives.set(node, node.life);
  return old.map(({ name }) => `${name} does not end`);
}

/** A node that was taken out of its pool. */
interface Taken {
  pool: string;
  /** Battle time in seconds. */
  at: number;
}

/** Records every node that is taken from a pool, until it is returned. */
function watchPools({ game, manager: { pools } }: HeadlessBattle): ReadonlyMap<GameNode, Taken> {
  const taken = new Map<GameNode, Taken>();
  pools.outNodePool = (pool) => {
    const node = Pools.prototype.outNodePool.call(pools, pool);
    if (node) taken.set(node, { pool, at: game.GameTime });
    return node;
  };
  pools.putNodePool = (pool, node) => {
    if (node) taken.delete(node);
    Pools.prototype.putNodePool.call(pools, pool, node);
  };
  return taken;
}

/** Nodes that are neither on the field nor in their pool: they are never used again. */
const lost = ({ game }: HeadlessBattle, taken: ReadonlyMap<GameNode, Taken>): string[] =>
  [...taken]
    .filter(([node, { at }]) => !node.isValid || (!node.parentNode && game.GameTime - at > ON_THE_WAY))
    .map(([, { pool }]) => `"${pool}" does not get back what it gave`);
