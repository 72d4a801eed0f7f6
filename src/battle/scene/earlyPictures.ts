import { EmptyFunc, textureMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Game } from './Game';

/** Loads the pictures of skill cards and of new monsters before they are shown. */
export function loadPicturesEarly({ codex, gameMgr }: Game): void {
  const { cards } = gameMgr.skills.cards.stock;
  const pictures = [
    ...codex.getLevelAllMonsterIds().map((avatar) => RemoteUtil.getMonsterLibIcon(avatar)),
    ...cards.flatMap(({ Icon, CoreBaseId }) => [RemoteUtil.getSkillIcon(Icon), RemoteUtil.getCoreBaseIcon(CoreBaseId)]),
  ];
  for (const picture of new Set(pictures)) if (picture) textureMgr.loadRes(picture, EmptyFunc);
}
