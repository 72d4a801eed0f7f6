import { Cfg } from '../../framework';
import { SLOTS } from '../../modules/Equip/sockets';

const PRESETS = [1, 2, 3];
/** Number of gem sockets in a slot. */
const SOCKETS = 5;

/** Pieces of the first stage, the lowest quality first. The first piece for each slot is worn. */
export function equipment() {
  const pieces = Cfg.allArr('Equipment').filter(({ Stage }) => Stage === 1);
  pieces.sort((a, b) => a.Quality - b.Quality || a.Type - b.Type);
  return pieces.map(({ Id, Quality }, i) => ({ Ulid: String(i + 1), ConfId: Id, Quality }));
}

/** One gem of each row. */
export function gems() {
  const entries = Cfg.allArr('RuneEntry');
  return Cfg.allArr('Rune').map(({ Id }, i) => ({ Ulid: String(101 + i), ConfId: Id, RuneEntryId: entries[i]?.Id ?? 0 }));
}

/** The equipment slots. Only the first preset has gems. */
export function slots() {
  const all = gems();
  return SLOTS.map((slot) => {
    const own = all.filter(({ ConfId }) => Cfg.get('Rune', ConfId)?.EquipPart === slot);
    const worn = Array.from({ length: SOCKETS }, (_, i) => own[i]?.Ulid ?? '');
    const Runes = PRESETS.map((preset) => ({ TakeWear: preset, RuneUlid: preset === 1 ? worn : worn.map(() => '') }));
    return { EquipType: slot, EquipUlid: String(slot), Level: 1, Runes };
  });
}
