import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { type GameNode, instantiate } from '../../../engine';
import { Cfg } from '../../../framework';
import { setting } from '../../../modules/shared/settings';
import type { SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import { traitsOf } from '../../skill/traits';
import { Bird } from '../followers/Bird';
import { OtherPet } from '../followers/OtherPet';
import { UmbrixCore } from '../followers/UmbrixCore';
import type { Hero } from '../Hero';

const MOST_COMPANIONS = 4;
/** Horizontal offset of each companion from the one before: they surround the hero without covering him or each other. */
const sides = [-125, 250, -190, 130];

/** The hero's weapon, the companions of his cores, and his pet. */
export class HeroFollowers {
  PetObj: Bird | null = null;
  /** True if the worn weapon is the default one. */
  IsDefaultUmbrix = false;
  #weapon: UmbrixCore | null = null;
  /** `CoreBase` row of the weapon's cards. */
  #weaponCore = 0;
  readonly #companions: OtherPet[] = [];

  constructor(private readonly hero: Hero) {}

  /** Adds the companion of a core, which follows the last one added. Undefined when there are four already. */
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
    pet.FollowId = before?.CorebaseId ?? 0;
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
    this.#weaponCore = Cfg.get('UmbrixCore', id)?.WeaponTarget ?? 0;
    this.IsDefaultUmbrix = id === setting(E_GlobalConfigKey.DefaultUmbrixId);
  }

  showPet(): void {
    this.PetObj?.showPet();
  }

  hastenWeapon(rate: number): void {
    this.#weapon?.setAniTimeScale(rate);
  }

  /** Lets the weapon strike for its own skills and for impacts, and the companion of the core jump for other skills. */
  playAttack({ Id, CoreBaseId }: SkillRecord): void {
    if (CoreBaseId === this.#weaponCore || traitsOf(Id).impact) this.#weapon?.playAttack();
    else this.#companions.find(({ CorebaseId }) => CorebaseId === CoreBaseId)?.heroSp.playOnce('attack');
  }

  /** `initY`: height above the followed node. The first pet added is the player's equipped one. */
  addPet(initY: number, follow: GameNode, isShow = false): GameNode {
    const node = this.#place(this.hero.bird, follow);
    const pet = node.requireComponent(Bird);
    this.PetObj ??= pet;
    // Beside the hero, since his figure would hide the pet.
    pet.init(follow === this.hero.node ? this.hero.BirdPos.x : 0, initY, follow, isShow);
    return node;
  }

  /** Adds a follower to the layer behind the hero, at the place of `where`. */
  #place(prefab: string, where: GameNode): GameNode {
    const { PetPos } = this.hero.game.layers;
    const node = instantiate(prefab);
    const { x, y } = convertPos(PetPos, where);
    PetPos.addChild(node);
    node.setPosition(x, y);
    return node;
  }
}
