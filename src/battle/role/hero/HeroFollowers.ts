import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { type GameNode, instantiate } from '../../../engine';
import { setting } from '../../../modules/shared/settings';
import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import { Bird } from '../followers/Bird';
import { OtherPet } from '../followers/OtherPet';
import { UmbrixCore } from '../followers/UmbrixCore';
import type { Hero } from '../Hero';

const MOST_COMPANIONS = 4;
/** How far each one keeps to the side of the one before it: they surround him, and hide nobody. */
const sides = [-125, 250, -190, 130];

/** Who comes along: the weapon, the companions of his cores, the pet. */
export class HeroFollowers {
  PetObj: Bird | null = null;
  /** He bears the weapon that everybody begins with. */
  IsDefaultUmbrix = false;
  #weapon: UmbrixCore | null = null;
  readonly #companions: OtherPet[] = [];

  constructor(private readonly hero: Hero) {}

  /** The companion of a core, behind the one before it. There are four at most. */
  addOtherPet(effectId: number, coreBaseId: number): OtherPet | undefined {
    const { hero } = this;
    const { length } = this.#companions;
    if (length >= MOST_COMPANIONS) return undefined;
    const node = this.#place(hero.otherPet, hero.nodeOtherHero);
    const pet = node.requireComponent(OtherPet);
    const before = this.#companions.at(-1);
    pet.changeSkin(effectId);
    pet.CorebaseId = coreBaseId;
    pet.FollowNode = before?.node ?? hero.node;
    pet.FollowId = pet.InitFollowId = before?.CorebaseId ?? 0;
    pet.delX = sides[length] ?? 0;
    pet.delY = before ? -GameConfig.instance.PetFollowNodeY : hero.nodeOtherHero.y;
    pet.InitY = node.y - length * GameConfig.instance.PetFollowNodeY;
    this.#companions.push(pet);
    return pet;
  }

  addUmbrixCore(): void {
    const { hero } = this;
    const weapon = this.#place(hero.umbrixCore, hero.umbrixCorePos).requireComponent(UmbrixCore);
    this.#weapon = weapon;
    weapon.init(hero.umbrixCorePos, hero.node);
    this.wearUmbrix(hero.weaponId);
  }

  wearUmbrix(id: number): void {
    this.#weapon?.ChangeSkinById(id);
    this.IsDefaultUmbrix = id === setting(E_GlobalConfigKey.DefaultUmbrixId);
  }

  showPet(): void {
    this.PetObj?.showPet();
  }

  /** `initY` above whom it follows. The first one is the pet that the player wears. */
  addPet(initY: number, follow: GameNode, isShow = false): GameNode {
    const node = this.#place(this.hero.bird, follow);
    const pet = node.requireComponent(Bird);
    this.PetObj ??= pet;
    // Behind the hero himself it would not be seen.
    pet.init(follow === this.hero.node ? this.hero.BirdPos.x : 0, initY, follow, isShow);
    return node;
  }

  /** They stand behind him, on a layer of their own. */
  #place(prefab: string, where: GameNode): GameNode {
    const { PetPos } = this.hero.game.layers;
    const node = instantiate(prefab);
    const { x, y } = convertPos(PetPos, where);
    PetPos.addChild(node);
    node.setPosition(x, y);
    return node;
  }
}
