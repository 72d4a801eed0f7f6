import { GameConfig } from '../data/GameConfig';

/** What a skill does otherwise than others when it touches a monster. */
interface TouchRule {
  /** It leaves the monster alone on which it was born. */
  sparesOrigin?: true;
  /** It only sets off what its hits set off, again and again. */
  isHarmless?: true;
  isCritical?: true;
  /** It pierces, whatever bounces it has. */
  neverBounces?: true;
  /** It stays when it has pierced all that it can. */
  stays?: true;
  /** Every touch begins a new list of those that it has touched. */
  forgets?: true;
  /** Each of its hits pulls the monster; others do so three times. */
  pullsOn?: true;
  /** It pulls monsters down instead of towards itself. */
  pullsDown?: true;
  /** At somebody who is dying already. */
  atDying?: 'end' | 'bounce';
}

const ids = GameConfig.instance;
/** The copy of a skill that has none of its strength. */
const weak = (id: number): number => 10 * id + 1;

/** By skill id. */
export const touchRules: { readonly [skill: number]: TouchRule } = {
  [ids.SmallIceId]: { sparesOrigin: true },
  [ids.UmbrSmallBulletId]: { sparesOrigin: true },
  [ids.SmallWindId]: { sparesOrigin: true },
  [ids.ThunderBallId]: { sparesOrigin: true },
  [ids.ShadowLaserId]: { sparesOrigin: true },
  [ids.FireMeteorId]: { isHarmless: true },
  [ids.FireLoongId]: { pullsOn: true },
  [ids.BaguaDiId]: { neverBounces: true },
  [ids.SurBladeId]: { forgets: true },
  [ids.ChainningId]: { atDying: 'bounce' },
  [weak(ids.ChainningId)]: { atDying: 'bounce' },
  [ids.MagicFlyId]: { atDying: 'end' },
  [weak(ids.MagicFlyId)]: { atDying: 'end' },
  7001013150: { atDying: 'end' },
  6001019150: { atDying: 'end', isCritical: true },
  5001014: { stays: true },
  2003011: { pullsDown: true },
};
