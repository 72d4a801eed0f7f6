import { type Player, rows } from '../../server/core';
import { grown } from '../../server/people';
import { type GameNode, seeded } from '../engine';
import { GameConfig } from './data/GameConfig';
import { type HeadlessBattle, headlessBattle } from './headless.fixture';
import { grow, TestPlayer } from './player.fixture';
import { Skill } from './skill/Skill';

const STAGES = 60;
/** Seconds that nobody fights longer than. */
const LONGEST = 600;
/** Seconds until the last shot has ended. */
const REST = 20;

export interface Fight {
  seed: number;
  stage: number;
  isWon: boolean | undefined;
  /** Of battle. */
  seconds: number;
  /** Milliseconds of computing for each of them. */
  cost: number;
  /** What has gone wrong, warnings included. */
  faults: string[];
}

/** A battle of any stage, by anybody who may have come so far. The seed decides about everything. */
export async function randomBattle(seed: number): Promise<Fight> {
  const stage = 1 + (seed % STAGES);
  const fight: Fight = { seed, stage, isWon: undefined, seconds: 0, cost: 0, faults: [] };
  const { error, warn } = console;
  const complain = (...words: unknown[]): void => void fight.faults.push(words.map(String).join(' '));
  Object.assign(console, { error: complain, warn: complain });
  try {
    const battle = await headlessBattle({ stage, seed, grow: (me) => anybody(me, stage, seeded(seed)) });
    const begin = process.cpuUsage();
    fight.isWon = await new TestPlayer(battle).play(LONGEST);
    const { user, system } = process.cpuUsage(begin);
    fight.seconds = battle.game.GameTime;
    fight.cost = (user + system) / 1000 / fight.seconds;
    fight.faults.push(...faultsOf(battle, fight));
  } catch (thrown) {
    fight.faults.push(thrown instanceof Error ? (thrown.stack ?? thrown.message) : String(thrown));
  }
  Object.assign(console, { error, warn });
  return fight;
}

/** He has whatever hero, weapon and cores he likes. */
function anybody(me: Player, stage: number, dice: () => number): void {
  const draw = <T>(list: T[]): T => list.splice(Math.floor(dice() * list.length), 1)[0] as T;
  grown(me, false);
  grow(me, stage);
  me.hero = draw([...rows('HeroBase')]).Id;
  me.weapon = draw([...rows('UmbrixCore')]).Id;
  const cores = rows('CoreBase').filter(({ Hide }) => !Hide);
  me.team = me.team.map(() => draw(cores).Id);
}

function faultsOf(battle: HeadlessBattle, { isWon }: Fight): string[] {
  if (isWon === undefined) return ['it has no end'];
  const { battlefield, outcome } = battle.game;
  const faults = Number.isFinite(outcome.getAllHarm()) ? [] : ['the damage is not a number'];
  // What has flown comes to rest.
  GameConfig.instance.IsPause = false;
  battle.run(REST);
  const look = (node: GameNode): void => {
    if (!Number.isFinite(node.x + node.y)) faults.push(`${node.name} stands nowhere`);
    const skill = node.getComponent(Skill);
    if (skill) faults.push(`${skill.Config.Id} ${skill.Config.Name} still flies`);
    for (const child of node.childNodes) look(child);
  };
  look(battlefield);
  return faults;
}
