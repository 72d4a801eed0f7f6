import { E_UnlockType } from '../../../content/vocabulary';

/** Text of an unlock condition, by its type. */
const CONDITIONS: { readonly [kind: number]: (value: number) => string } = {
  [E_UnlockType.Stage]: (stage) => `通过${stage}关`,
  [E_UnlockType.Level]: (level) => `达到${level}级`,
  [E_UnlockType.ServerDay]: (days) => `开服${days}天`,
  [E_UnlockType.PlayerDay]: (days) => `创角${days}天`,
};

/** How a function is unlocked, from the pairs [type, value] of its row. Empty without conditions. */
export function getUnlockMsg(conditions: readonly (readonly number[])[]): string {
  const parts = conditions.flatMap(([kind = 0, value = 0]) => CONDITIONS[kind]?.(value) ?? []);
  return parts.length ? `${parts.join('且')}解锁` : '';
}
