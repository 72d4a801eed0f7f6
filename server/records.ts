import { now, numberOf, setOffset } from './core/clock';
import { fill } from './core/fields';
import type { Guild } from './core/Guild';
import type { Player } from './core/Player';
import { simulatedIds } from './core/simulated';
import { newWorld, type World } from './core/World';
import { blank } from './people';
import { guildDamage } from './rules/guildBoss';
import type { Id, Kind, Records, Store } from './Store';
import { simulatedGuilds } from './simulatedGuilds';
import { simulatedPlayers } from './simulatedPlayers';

/** Creates the records of a new server. */
export function beginWorld(store: Store): void {
  // A server that ran in this process before may have moved the clock.
  setOffset(0);
  const opened = now();
  const everybody = simulatedPlayers(opened);
  store.add('world', 0, { ...newWorld(opened), nextId: simulatedIds.last + 1 });
  for (const guild of simulatedGuilds(everybody, opened)) store.add('guild', guild.id, guild);
  for (const p of everybody) store.add('player', p.userId, p);
  store.save();
}

/** Adds to saved records what a newer version of the game needs: missing fields, the guilds' damage of the day, and simulated guilds. */
export function complete(store: Store): void {
  const { opened } = store.get('world', 0) as World;
  completeRecord(store, 'world', 0, newWorld(opened));
  for (const [id, p] of store.all('player')) completeRecord(store, 'player', id, blank(p));
  for (const [id, { damage, members }] of store.all('guild')) {
    if (damage) continue;
    // Without it, the chests that today's fights have opened would be lost.
    const people = Object.keys(members).flatMap((member) => store.get('player', Number(member)) ?? []);
    const n = people.reduce((sum, p) => sum + (p.sim ? 0 : guildDamage(p)), 0);
    (store.change('guild', id) as Guild).damage = { day: numberOf('day'), n };
  }
  if (!store.all('guild').size) {
    const everybody = [...store.all('player').keys()].map((id) => store.change('player', id) as Player);
    for (const guild of simulatedGuilds(everybody, opened)) store.add('guild', guild.id, guild);
  }
  store.save();
}

function completeRecord<K extends Kind>(store: Store, kind: K, id: Id, start: Records[K]): void {
  const record = store.get(kind, id) as Records[K];
  const missing = Object.entries(start).filter(([name]) => record[name as keyof Records[K]] === undefined);
  // The server keeps a copy of every field that it looks at for change.
  if (missing.length) fill(store.change(kind, id) as Records[K], Object.fromEntries(missing));
}
