import { WHOLE } from '../../../content/units';
import type { EffectRow } from '../../auto/tables';
import type { GameNode, MotionTrail } from '../../engine';
import { log, mcMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { E_EffectKind } from '../data/enums';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';

/** Last row requested for each picture. A clip that loads after a newer request is ignored. */
const wanted = new WeakMap<CLoader, EffectRow>();

function place(node: GameNode, { Scale, Offset: [x = 0, y = 0] }: EffectRow): void {
  node.setScale((Scale || WHOLE) / WHOLE);
  node.setPosition(x, y);
}

/** Plays the row's clip: once, or for ever. `played` runs at its end. */
export function playClip(img: CLoader, row: EffectRow, played: (() => void) | null = null): void {
  place(img.node, row);
  img.playMc(row.Path, row.Loop < 2 ? -1 : 1, played);
}

/**
 * Shows an `Effect` row on the part for its type. `done` runs when a skeleton or a clip is loaded; both stand at
 * their first frame then. It does not run for remote pictures.
 */
export function changeEffect(
  row: EffectRow | null | undefined,
  skeleton: CSpine | null,
  img: CLoader | null,
  animation: string,
  ribbon?: MotionTrail | null,
  done?: () => void,
  failed?: () => void,
): void {
  if (!row?.Path) {
    failed?.();
    return;
  }
  if (row.Type === E_EffectKind.Skeleton) {
    if (skeleton) showSkeleton(row, skeleton, animation, done, failed);
    return;
  }
  if (img) {
    wanted.set(img, row);
    if (row.Type === E_EffectKind.Animation) showClip(row, img, done, failed);
    else {
      img.url = RemoteUtil.getEffectImg(row.Path);
      place(img.node, row);
    }
  }
  if (row.MotionStreak && ribbon) {
    mcMgr.loadMc(row.MotionStreak, (key) => {
      // This reference is never released: such pictures are few and small.
      if (ribbon.isValid) ribbon.spriteFrame = mcMgr.getRes(key)?.atlas.getSpriteFrames()[0] ?? null;
    });
  }
}

function showSkeleton(row: EffectRow, skeleton: CSpine, animation: string, done?: () => void, failed?: () => void): void {
  log('加载spine===', row.Path);
  skeleton.loadSpine(row.Path, () => {
    if (!skeleton.loaded) {
      failed?.();
      return;
    }
    skeleton.setSkin(row.SkinName || 'default');
    skeleton.setAnimation(0, animation, row.Loop === 1);
    place(skeleton.node, row);
    done?.();
  });
}

function showClip(row: EffectRow, img: CLoader, done?: () => void, failed?: () => void): void {
  const isWanted = (): boolean => img.isValid && wanted.get(img) === row;
  const show = (): void => {
    if (!isWanted()) return;
    img.playMc(row.Path);
    img.mcStop = true;
    place(img.node, row);
    done?.();
  };
  mcMgr.loadMc(row.Path, show, () => {
    if (isWanted()) failed?.();
  });
}
