import { E_GlobalConfigKey } from '../../content/vocabulary';
import { now } from './clock';
import { Privilege } from './codes';
import { growthOf } from './Growth';
import type { Player } from './Player';
import { rows, settings } from './tables';

/** The amount of a privilege that a running month card grants, or 0. */
export function privilege(p: Player, kind: number, time = now()): number {
  const held = rows('PrivilegeCard').filter((card) => (p.cards[card.Id] ?? 0) > time);
  return Math.max(0, ...held.flatMap((card) => card.PrivilegeContent.map(([type, value = 0]) => (type === kind ? value : 0))));
}

export const staminaCap = (p: Player, time?: number): number =>
  (settings(E_GlobalConfigKey.PowerRestoreDuration)[0] ?? 0) + privilege(p, Privilege.MaxStaminaAdd, time);

/** Stamina at a time, and when the last point regenerated. One point comes per period up to the cap; gifts may exceed the cap. */
export function stamina(p: Player, time = now()): Player['vit'] {
  const period =
    privilege(p, Privilege.PhysicalRecoveryChange, time) || Math.max(1, settings(E_GlobalConfigKey.PowerRestoreDuration)[1] ?? 1);
  const cap = staminaCap(p, time);
  const grown = Math.floor((time - p.vit.at) / period);
  if (p.vit.n >= cap || grown <= 0) return p.vit;
  return { n: Math.min(cap, p.vit.n + grown), at: p.vit.at + grown * period };
}

export function changeStamina(p: Player, by: number, reason: number): void {
  const { n, at } = stamina(p);
  p.vit = { n: n + by, at: n >= staminaCap(p) ? now() : at };
  growthOf(p).stamina = reason;
}
