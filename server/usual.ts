import { E_GlobalConfigKey } from '../content/vocabulary';
import { elementAttacks } from './core/attributes';
import { newGem, newPiece } from './core/gear';
import type { Player } from './core/Player';
import { find, rows, setting } from './core/tables';
import { fillTeam } from './core/unlocks';

const SLOTS = 6;

/** Gives the player what is usual at this stage: the mean of players simulated for two months with the server's rules. */
export function giveUsual(me: Player, stage: number): void {
  me.heroes[me.hero] = { level: stage, star: Math.min(5, Math.max(0, Math.floor((stage - 4) / 7))) };
  // Once talents are unlocked, players spend all gold on them.
  me.talent = stage > 5 ? Math.round(23 + 1.2 * stage) : 0;
  me.talent2 = Math.max(0, Math.round(0.55 * (stage - 18)));
  for (const { Id } of rows('Pet')) if (Object.keys(me.pets).length < stage / 8 - 0.5) me.pets[Id] = Math.min(5, Math.floor(stage / 16));
  for (const { Id } of rows('CoreBase').filter(({ Hide }) => !Hide)) if (Object.keys(me.cores).length < 2 + stage / 3) me.cores[Id] ??= 1;
  for (const id of Object.keys(me.cores)) me.cores[Number(id)] = Math.floor(1 + 0.62 * stage);
  // From stage 18 on players carry the third weapon, and from 22 on they learn attack talents.
  if (stage >= 18) me.weapon = 3;
  for (const id of [1, 2, 3]) if (id <= me.weapon) me.weapons[id] = Math.min(5, Math.floor(stage / 12));
  if (stage >= 22) for (const type of elementAttacks) me.atkTalents[type] = Math.round(stage / 3);
  if (stage >= 5)
    me.petSkills[me.petPreset - 1] = [...rows('Pet').flatMap(({ Id, PetSkill }) => (Id in me.pets ? [PetSkill] : [])), 0, 0].slice(0, 3);
  for (const [i, slot] of me.slots.entries()) {
    // Each stage gives a piece of equipment for the next slot.
    const found = Math.max(0, stage - 1 - ((stage + 4 - i) % SLOTS));
    const kind = Math.min(setting(E_GlobalConfigKey.EquipMaxStage), 1 + Math.floor(found / 8));
    const quality = 1 + Math.min(4, Math.floor((found + 3) / 5));
    const piece = rows('Equipment').find(({ Type, Stage, Quality }) => Type === i + 1 && Stage === kind && Quality === quality);
    slot.level = Math.round(1 + 1.6 * (stage - 1));
    if (piece) slot.equip = newPiece(me, piece.Id);
    // Players own a gem for each of the thirty sockets by stage 29.
    const gem = find('Rune', 200_000 + 100 * (i + 1) + Math.round(1.9 + stage / 30));
    const gems = slot.gems[me.preset - 1] ?? [];
    for (const socket of gems.keys()) if (gem && socket * SLOTS + i < 1.2 * (stage - 4)) gems[socket] = newGem(me, gem.Id);
  }
  fillTeam(me);
}
