import type { EffectRow } from '../../auto/tables';
import { MotionTrail, Sprite } from '../../engine';
import { EmptyFunc, mcMgr } from '../../framework';
import { E_AtkMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { Skill } from './Skill';

/** Points of a trail per second. */
const RATE = 60;
/** Distance below a flying sword's centre at which its trail begins. */
const HILT = 30;

/** The clip that each ribbon shows. */
const ribbons = new WeakMap<MotionTrail, string>();

/** A ribbon behind a picture: `MotionStreakLen` is its width, and how long it stays, in tenths of a second. */
export function showRibbon({ motionStreak, node, bigness }: Skill, { MotionStreak, MotionStreakLen }: EffectRow): void {
  if (!motionStreak) return;
  const { OpenTailShow, TimeScale } = GameConfig.instance;
  const [width = 0, stay = 0] = MotionStreakLen;
  const isShown = OpenTailShow && MotionStreak !== '' && width > 0;
  motionStreak.node.active = isShown;
  if (!isShown) return;
  motionStreak.layer = node.parentNode;
  motionStreak.headWidth = width * bigness;
  motionStreak.length = (stay * bigness * RATE) / 10 / TimeScale;
  motionStreak.active = true;
  if (ribbons.get(motionStreak) === MotionStreak) return;
  ribbons.set(motionStreak, MotionStreak);
  const isWanted = (): boolean => motionStreak.isValid && ribbons.get(motionStreak) === MotionStreak;
  const show = (): void => {
    // The clip is never released, because there are few of them, and they are small.
    if (isWanted()) motionStreak.spriteFrame = mcMgr.getRes(MotionStreak)?.atlas.getSpriteFrames()[0] ?? null;
  };
  mcMgr.loadMc(MotionStreak, show, EmptyFunc, isWanted);
}

/** Shows a head with a trail, for shots that fly in curves. Both are pictures of the battle. */
export function showTail({ node, owner, bigness, Config }: Skill, row: EffectRow): void {
  const { effects } = owner.manager;
  const [x = 0, y = 0] = row.Offset;
  const head = node.getChild('img');
  const picture = head?.getComponent(Sprite);
  if (picture) picture.spriteFrame = effects.getSpriteByName(row.Path);
  head?.setPosition(x, y);
  const trail = node.getChild('motion')?.getComponent(MotionTrail);
  if (!trail) return;
  const isSword = Config.AtkMode === E_AtkMode.FlySword;
  const [width = 0, length = 0] = row.MotionStreakLen;
  trail.node.setPosition(x, isSword ? y - HILT : y);
  if (width > 0) trail.headWidth = width * bigness * (isSword ? 0.8 : 1);
  if (isSword && length > 0) trail.length = length * bigness;
  trail.layer = node.parentNode;
  trail.spriteFrame = effects.getSpriteByName(row.MotionStreak);
  trail.active = true;
}
