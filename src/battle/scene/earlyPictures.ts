import { EmptyFunc, fm, textureMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Game } from './Game';

/** Loads the pictures of skill cards and of new monsters before they are shown. */
export function loadPicturesEarly({ codex, gameMgr, mode }: Game): void {
  const { cards } = gameMgr.skills.cards.stock;
  const avatars = mode.isEndless ? fm.GameCtrl.monsters.EndlessMonsterArr.map(({ Avatar }) => Avatar) : codex.getLevelAllMonsterIds();
  const pictures = [
    // The opponent in the arena is no monster: his avatar is 0.
    ...avatars.filter((avatar) => avatar > 0).map((avatar) => RemoteUtil.getMonsterLibIcon(avatar)),
    ...cards.flatMap(({ Icon, CoreBaseId }) => [RemoteUtil.getSkillIcon(Icon), RemoteUtil.getCoreBaseIcon(CoreBaseId)]),
  ];
  for (const picture of new Set(pictures)) if (picture) textureMgr.loadRes(picture, EmptyFunc);
}
