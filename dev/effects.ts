// Tells what cards do: the hero fights the same monsters without and with a card, and prints beside its text what differs.
// npx tsx dev/effects.ts 5106 1105 (ids of CoreSkill rows; none means all cards)
import '../tools/content';
import { GameConfig } from '../src/battle/data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../src/battle/headless.fixture';
import { MonsterLife } from '../src/battle/role/monster/MonsterLife';
import { Cfg } from '../src/framework';

const SECONDS = 20;
const STAGE = 30;
const MONSTER = 1001;
const HP = 1e12;

type Facts = Map<string, number>;

const print = console.log.bind(console);
for (const channel of ['log', 'warn', 'error'] as const) console[channel] = () => {};

let facts: Facts = new Map();
const add = (what: string, amount: number): void => void facts.set(what, (facts.get(what) ?? 0) + amount);
const { reduceHp } = MonsterLife.prototype;
MonsterLife.prototype.reduceHp = function (record, effectId) {
  add(`${record.harmFrom} hits`, 1);
  add(`${record.harmFrom} damage`, record.harm);
  reduceHp.call(this, record, effectId);
};

/** Places monsters that neither die nor move. Returns a function that holds them in their places for a frame. */
function wall({ game, manager }: HeadlessBattle): () => void {
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  manager.field.check = () => {};
  for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  const { y } = manager.HeroNodeMapPos;
  const places = Array.from({ length: 25 }, (_, i) => ({ x: 120 * (i % 5) - 240, y: y + 170 + 110 * Math.floor(i / 5) }));
  for (const place of places) game.arrivals.createMonster(MONSTER, place);
  const monsters = manager.monsters.SlimesArr.filter(({ IsRemove }) => !IsRemove);
  return () => {
    for (const [i, { node, stats, life }] of monsters.entries()) {
      const place = places[i];
      if (place) node.setPosition(place.x, place.y);
      stats.MaxHp = life.Hp = HP;
    }
  };
}

/** What happens in a battle with these cards: values of the hero and his skills, and damage by skill. */
async function fight(cards: readonly number[]): Promise<Facts> {
  const cores = [...new Set(cards.map((id) => Cfg.get('CoreSkill', id)?.CoreBaseId ?? 0))];
  const battle = await headlessBattle({
    stage: STAGE,
    grow: (me) => Object.assign(me, { team: cores, cores: Object.fromEntries(cores.map((core) => [core, 1])) }),
  });
  const { skills } = battle.manager;
  GameConfig.instance.OpenAutoHeroMove = false;
  battle.game.HeroObj?.life.HeroInvincible(HP);
  const hold = wall(battle);
  skills.learning.learnMoreSkill(cards);
  facts = new Map();
  battle.run(SECONDS, () => {
    hold();
    return false;
  });
  const note = (name: string, values: object): void => {
    for (const [field, value] of Object.entries(values)) if (typeof value === 'number') facts.set(`${name} ${field}`, value);
  };
  note('hero', skills.stats.PlayerAttr);
  for (const record of skills.records.MySkillArr) note(`${record.Id}`, { ...record, cooldown: skills.stats.getSkillCd(record) });
  return facts;
}

/** Cards that have to be learnt before this one. */
function before(id: number): number[] {
  const card = Cfg.get('CoreSkill', id);
  if (!card) throw new Error(`there is no card ${id}`);
  const core = Cfg.allArr('CoreSkill').find(({ IsCore, CoreBaseId }) => IsCore && CoreBaseId === card.CoreBaseId);
  const own = core && core !== card ? [core.Id] : [];
  return [...new Set([...own, ...card.AppearCond.flatMap((other) => [...before(other), other])])];
}

// Loads the tables.
await headlessBattle();
const ids = process.argv.slice(2).map(Number);
for (const id of ids.length ? ids : Cfg.allArr('CoreSkill').map(({ Id }) => Id)) {
  const [without, its] = [await fight(before(id)), await fight([...before(id), id])];
  const changes = [...its].filter(([what, value]) => value !== (without.get(what) ?? 0));
  const told = changes.map(([what, value]) => `${what} ${Math.round(without.get(what) ?? 0)} → ${Math.round(value)}`);
  print(`${id} ${Cfg.get('CoreSkill', id)?.Desc}\n    ${told.join('; ') || 'nothing differs'}`);
}
process.exit();
