import { Cfg, fm, mcMgr, textureMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { E_EffectId } from '../data/enums';
import type { Game } from './Game';

/** Clips at the place where a monster dies. */
const DEATHS = [E_EffectId.MonDieSmoke, E_EffectId.BossBlast];

type Cache = typeof textureMgr | typeof mcMgr;

/**
 * Pictures of skill cards and of new monsters, and clips of hits and deaths. They are loaded before they are shown, and kept
 * until the battle ends.
 */
export class EarlyPictures {
  readonly #kept: [cache: Cache, key: string][] = [];
  #isOver = false;

  constructor(private readonly game: Game) {}

  load(): void {
    const { all, stock } = this.game.gameMgr.skills.cards;
    // The opponent in the arena is no monster: his avatar is 0.
    const avatars = this.#avatars.filter((avatar) => avatar > 0);
    const pictures = [
      ...avatars.map((avatar) => RemoteUtil.getMonsterLibIcon(avatar)),
      ...all
        .filter((card) => stock.has(card))
        .flatMap(({ Icon, CoreBaseId }) => [RemoteUtil.getSkillIcon(Icon), RemoteUtil.getCoreBaseIcon(CoreBaseId)]),
    ];
    for (const picture of new Set(pictures)) if (picture) textureMgr.loadRes(picture, () => this.#keep(textureMgr, picture));
    const looks = avatars.flatMap((avatar) => Cfg.get('Pokedex', avatar, true) ?? []);
    const effects = [...looks.flatMap(({ HurtAnim, Hurt2Anim }) => [HurtAnim, Hurt2Anim]), ...DEATHS];
    for (const clip of new Set(effects.map((id) => Cfg.get('Effect', id, true)?.Path)))
      if (clip) mcMgr.loadMc(clip, () => this.#keep(mcMgr, clip));
  }

  release(): void {
    this.#isOver = true;
    for (const [cache, key] of this.#kept.splice(0)) cache.remove(key);
  }

  get #avatars(): number[] {
    const { codex, mode, waves } = this.game;
    const { monsters } = fm.GameCtrl;
    if (mode.isEndless) return monsters.EndlessMonsterArr.map(({ Avatar }) => Avatar);
    return waves.isOn ? monsters.petMonsterAvatarIds : codex.getLevelAllMonsterIds();
  }

  #keep(cache: Cache, key: string): void {
    if (!this.#isOver && cache.getRes(key)) this.#kept.push([cache, key]);
  }
}
