import { E_RarityType } from '../../content/enums';
import { MERGED_GEMS } from '../../content/limits';
import { E_GlobalConfigKey } from '../../content/vocabulary';
import {
  count,
  find,
  gemEntries,
  gemInfo,
  grant,
  int,
  type Player,
  pick,
  Reason,
  Refusal,
  type Row,
  type Rules,
  random,
  row,
  rows,
  setting,
  settings,
  spend,
  Task,
} from '../core';
import { slotOf } from './equipment';

/** Number of other entries that the client shows before the new entry of a gem. */
const decoys = 2;

export const routes = {
  'rune.take'(p, { EquipType, RuneUlid, OldRuneUlid }) {
    const sockets = slotOf(p, EquipType).gems[p.preset - 1] ?? [];
    const old = OldRuneUlid ? sockets.indexOf(OldRuneUlid) : -1;
    if (OldRuneUlid && old < 0) throw new Refusal('DATA_NOT_FOUND');
    if (!RuneUlid) {
      if (old >= 0) sockets[old] = '';
      return;
    }
    const gem = gemOf(p, RuneUlid);
    if (row('Rune', gem.conf).EquipPart !== EquipType) throw new Refusal('PART_TYPE_ERROR');
    const group = groupOf(p, RuneUlid);
    if (sockets.some((id, socket) => socket !== old && id && (id === RuneUlid || groupOf(p, id) === group)))
      throw new Refusal('同一装备无法镶嵌相同技能的宝石');
    const socket = old >= 0 ? old : settings(E_GlobalConfigKey.InsertNeedStage).findIndex((stage, i) => stage <= p.maxStage && !sockets[i]);
    if (socket < 0) throw new Refusal('IS_UNLOCK');
    sockets[socket] = RuneUlid;
    count(p, Task.InlayRune);
  },

  'rune.lock'(p, { RuneUlid, IsLock }) {
    gemOf(p, RuneUlid).lock = int(IsLock, 0, 1);
  },

  'rune.refine'(p, { RuneUlid }) {
    const gem = gemOf(p, RuneUlid);
    const { Quality, Consume } = row('Rune', gem.conf);
    if (Quality < setting(E_GlobalConfigKey.RuneLeastCanRefineQuality)) throw new Refusal('CAN_NOT_REFINE');
    const entries = gemEntries(gem.conf);
    const taken = neighbours(p, RuneUlid).map((id) => groupOf(p, id));
    const drawn = pick(
      p,
      entries.filter(({ Id, Group }) => Id !== gem.entry && !taken.includes(Group)),
    );
    if (!drawn) throw new Refusal('SAME_ENTRY');
    spend(p, Consume, Reason.RefineRune);
    gem.entry = drawn.Id;
    count(p, Task.RuneWash);
    return { RuneInfo: gemInfo(p, RuneUlid), RuneEntryList: passing(p, entries, drawn.Id) };
  },

  'rune.compose'(p) {
    const used = new Set(p.slots.flatMap((slot) => slot.gems.flat()));
    const kinds = new Map<number, string[]>();
    for (const [id, { conf, lock }] of Object.entries(p.gems)) {
      const kind = find('Rune', conf);
      if (kind && !lock && !used.has(id) && kind.Quality < E_RarityType.Supreme) kinds.set(conf, [...(kinds.get(conf) ?? []), id]);
    }
    const known = new Set(Object.keys(p.gems));
    const removed = [];
    for (const [conf, ids] of kinds) {
      const { EquipPart, Quality } = row('Rune', conf);
      const better = rows('Rune').find((gem) => gem.EquipPart === EquipPart && gem.Quality === Quality + 1);
      const made = Math.floor(ids.length / MERGED_GEMS);
      if (!better || !made) continue;
      for (const id of ids.slice(0, made * MERGED_GEMS)) {
        removed.push(gemInfo(p, id));
        delete p.gems[id];
      }
      grant(p, [[better.Id, made]], Reason.ComposeRune);
      count(p, Task.RuneCompose, made);
    }
    if (!removed.length) throw new Refusal('暂无宝石可用于合成');
    const made = Object.keys(p.gems).filter((id) => !known.has(id));
    return { RuneList: made.map((id) => gemInfo(p, id)), RuneListRemove: removed };
  },
} satisfies Rules;

function gemOf(p: Player, id: string): Player['gems'][string] {
  const gem = Object.hasOwn(p.gems, id) && p.gems[id];
  if (!gem) throw new Refusal('DATA_NOT_FOUND');
  return gem;
}

/** Entries that the client shows before the one drawn: others that this gem could have got, or any if there are too few. */
function passing(p: Player, possible: readonly Row<'RuneEntry'>[], drawn: number): number[] {
  const mixed = possible.map(({ Id }) => ({ Id, place: random(p) })).sort((a, b) => a.place - b.place);
  const others = [...mixed, ...rows('RuneEntry')].map(({ Id }) => Id).filter((id) => id !== drawn);
  return [...new Set(others)].slice(0, decoys);
}

const groupOf = (p: Player, id: string): number => find('RuneEntry', p.gems[id]?.entry ?? 0)?.Group ?? 0;

/** Other gems that are in the same slot as this gem, in any preset. */
const neighbours = (p: Player, gem: string): string[] =>
  p.slots
    .flatMap((slot) => slot.gems)
    .filter((sockets) => sockets.includes(gem))
    .flat()
    .filter((id) => id && id !== gem);
