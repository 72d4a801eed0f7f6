import type { GuildBossBox, SCGuildBossPage } from '../../auto/messages';

/** Boxes that ask for the same damage. */
export interface BoxKind {
  boxes: readonly GuildBossBox[];
  damage: number;
  claimed: readonly number[];
}

const OWN = 1;

/** The player's own boxes, and those of his guild. */
export const boxKinds = (boss: SCGuildBossPage): [own: BoxKind, guild: BoxKind] => [
  { boxes: boss.BossBoxList.filter(({ Type }) => Type === OWN), damage: boss.BossDamage, claimed: boss.BoxGetList },
  { boxes: boss.BossBoxList.filter(({ Type }) => Type !== OWN), damage: boss.GuildDamage, claimed: boss.GuildBoxGetList },
];

/** Whether a box waits to be claimed. */
export const hasReached = (kind: BoxKind | undefined): boolean =>
  kind?.boxes.some(({ Id, Damage }) => Damage <= kind.damage && !kind.claimed.includes(Id)) ?? false;
