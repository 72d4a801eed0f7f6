import { type Player, rows } from '../../server/core';
import { grown } from '../../server/people';
import { type GameNode, seeded } from '../engine';
import { E_AtkMode } from './data/enums';
import { type HeadlessBattle, headlessBattle } from './headless.fixture';
import { grow, TestPlayer } from './player.fixture';
import { Skill } from './skill/Skill';

const STAGES = 60;
/** Seconds that nobody fights longer than. */
const LONGEST = 600;
/** Seconds after which every shot has ended. */
const REST = 30;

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
    const player = new TestPlayer(battle);
    const begin = process.cpuUsage();
    const lives = new Map<Skill, number>();
    for (let time = 0; time < LONGEST && fight.isWon === undefined; time += REST) {
      fight.isWon = await player.play(REST);
      if (fight.isWon === undefined) fight.faults.push(...leftovers(battle, lives));
    }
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

/** Shots that were there already at the last look never come back to their pool. Blades stay with the hero. */
function leftovers({ game }: HeadlessBattle, lives: Map<Skill, number>): string[] {
  const flying = game.battlefield
    .getComponentsInChildren(Skill)
    .filter(({ isLive, Config }) => isLive && Config.AtkMode !== E_AtkMode.SurBlade);
  const old = flying.filter((skill) => lives.get(skill) === skill.life);
  lives.clear();
  for (const skill of flying) lives.set(skill, skill.life);
  return old.map(({ Config }) => `${Config.Id} ${Config.Name} does not end`);
}
