import type { UserRune } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { isOpen, SOCKETS } from './sockets';

type Gem = Pick<UserRune, 'ConfId' | 'RuneEntryId'>;

/** What a gem meets in the sockets of its slot. */
interface Fit {
  /** The socket with a gem of the same group. Two of them do not fit into a slot. */
  rival: number | undefined;
  /** True if the gem is of a higher quality than its rival. */
  isBetter: boolean;
  /** The first empty socket that is unlocked. */
  free: number | undefined;
}

const groupOf = ({ RuneEntryId }: Gem): number | undefined => Cfg.get('RuneEntry', RuneEntryId, true)?.Group;
const qualityOf = ({ ConfId }: Gem): number => Cfg.get('Rune', ConfId, true)?.Quality ?? 0;

/** Compares a gem with those in its slot, in the active preset. */
export function fitOf(gem: Gem): Fit {
  const ulids = fm.equipCtrl.getEquipGems(Cfg.get('Rune', gem.ConfId, true)?.EquipPart ?? 0);
  const worn = SOCKETS.map((socket) => fm.equipCtrl.getGemInfo(ulids[socket] ?? ''));
  const group = groupOf(gem);
  const rival = SOCKETS.find((socket) => worn[socket] && groupOf(worn[socket]) === group);
  const other = rival === undefined ? undefined : worn[rival];
  return {
    rival,
    isBetter: other !== undefined && qualityOf(gem) > qualityOf(other),
    free: SOCKETS.find((socket) => !worn[socket] && isOpen(socket)),
  };
}
