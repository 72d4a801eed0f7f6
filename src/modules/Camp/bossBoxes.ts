import type { GuildBossBox, SCGuildBossPage } from '../../auto/messages';

/** Boxes that count the same damage: the player's own or that of the guild. */
export interface BoxKind {
  boxes: readonly GuildBossBox[];
  damage: number;
  claimed: readonly number[];
}

const OWN = 1;

/** The player's own boxes, then those of the guild. */
export const boxKinds = (boss: SCGuildBossPage): [own: BoxKind, guild: BoxKind] => [
  { boxes: boss.BossBoxList.filter(({ Type }) => Type === OWN), damage: boss.BossDamage, claimed: boss.BoxGetList },
  { boxes: boss.BossBoxList.filter(({ Type }) => Type !== OWN), damage: boss.GuildDamage, claimed: boss.GuildBoxGetList },
];

/** Whether one of the boxes is reached but not claimed. */
export const hasReached = (kind: BoxKind | undefined): boolean =>
  kind?.boxes.some(({ Id, Damage }) => Damage <= kind.damage && !kind.claimed.includes(Id)) ?? false;
