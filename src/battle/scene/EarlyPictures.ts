import { fm, textureMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Game } from './Game';

/** Pictures of skill cards and of new monsters. They are loaded before they are shown, and kept until the battle ends. */
export class EarlyPictures {
  readonly #kept: string[] = [];
  #isOver = false;

  constructor(private readonly game: Game) {}

  load(): void {
    const { codex, gameMgr, mode } = this.game;
    const { all, stock } = gameMgr.skills.cards;
    const avatars = mode.isEndless ? fm.GameCtrl.monsters.EndlessMonsterArr.map(({ Avatar }) => Avatar) : codex.getLevelAllMonsterIds();
    const pictures = [
      // The opponent in the arena is no monster: his avatar is 0.
      ...avatars.filter((avatar) => avatar > 0).map((avatar) => RemoteUtil.getMonsterLibIcon(avatar)),
      ...all
        .filter((card) => stock.has(card))
        .flatMap(({ Icon, CoreBaseId }) => [RemoteUtil.getSkillIcon(Icon), RemoteUtil.getCoreBaseIcon(CoreBaseId)]),
    ];
    for (const picture of new Set(pictures)) if (picture) textureMgr.loadRes(picture, () => this.#keep(picture));
  }

  release(): void {
    this.#isOver = true;
    for (const picture of this.#kept.splice(0)) textureMgr.remove(picture);
  }

  #keep(picture: string): void {
    if (!this.#isOver && textureMgr.getRes(picture)) this.#kept.push(picture);
  }
}
