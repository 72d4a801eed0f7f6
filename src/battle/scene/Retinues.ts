import { type GameNode, instantiate } from '../../engine';
import { Cfg } from '../../framework';
import { NodeType, PrefabRoute } from '../data/names';
import { Retinue } from '../role/followers/Retinue';
import type { Game } from './Game';

/** Height of a follower, and of a further pet, relative to the one before. */
const heroSpace = -110;
const petSpace = -80;

/** The figures behind the hero: first the followers, then the pets. Only testers add followers and further pets. */
export class Retinues {
  readonly #retinues: GameNode[] = [];
  readonly #pets: GameNode[] = [];

  constructor(private readonly game: Game) {}

  createRetinue(): void {
    this.addRetinue(this.game.gameMgr.pools.outNodePool(NodeType.retinue) ?? instantiate(PrefabRoute.Retinue));
  }

  addRetinue(node: GameNode): void {
    const last = this.#last;
    if (!last) return;
    const retinue = node.requireComponent(Retinue);
    const looks = Cfg.allArr('Pet');
    retinue.InitY = heroSpace;
    retinue.FollowNode = last;
    retinue.wear(looks[this.#retinues.length % looks.length]?.Id ?? 0);
    node.setPosition(last.x, last.y + heroSpace);
    this.game.layers.HeroPos.addChild(node);
    this.#retinues.push(node);
    this.updatePetPosY(node);
  }

  delRetinue(): void {
    const node = this.#retinues.pop();
    if (!node) return;
    this.game.gameMgr.pools.putNodePool(NodeType.retinue, node);
    if (this.#last) this.updatePetPosY(this.#last);
  }

  /** The first pet appears with the first learnt skill, unless `isShow` is set. */
  addPet(isShow = false): void {
    const hero = this.game.HeroObj;
    const before = this.#pets.at(-1) ?? this.#last;
    if (hero && before) this.#pets.push(hero.followers.addPet(this.#pets.length ? petSpace : hero.BirdPos.y, before, isShow));
  }

  /** The first pet stays. */
  delPet(): void {
    if (this.#pets.length > 1) this.#pets.pop()?.destroy();
  }

  /** Lets the first pet follow this node. */
  updatePetPosY(node: GameNode): void {
    const pet = this.game.HeroObj?.followers.PetObj;
    if (pet) pet.FollowNode = node;
  }

  /** The last follower, or the hero. */
  get #last(): GameNode | undefined {
    return this.#retinues.at(-1) ?? this.game.HeroObj?.node;
  }
}
