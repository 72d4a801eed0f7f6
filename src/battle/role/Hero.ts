import { WHOLE } from '../../../content/units';
import { type BoxCollider, type Collider, Component, type GameNode, type Point, type Sprite } from '../../engine';
import { fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { SkillStats } from '../data/SkillStats';
import type { GameManager } from '../manager/GameManager';
import type { Game } from '../scene/Game';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import type { CSpine } from './CSpine';
import { FlyText } from './hero/FlyText';
import { GhostSlots } from './hero/GhostSlots';
import { HeroActions } from './hero/HeroActions';
import { HeroBlades } from './hero/HeroBlades';
import { HeroContacts } from './hero/HeroContacts';
import { HeroFollowers } from './hero/HeroFollowers';
import { HeroFrenzy } from './hero/HeroFrenzy';
import { HeroLife } from './hero/HeroLife';
import { HeroPickUps } from './hero/HeroPickUps';
import { HeroPlace } from './hero/HeroPlace';
import { HeroSprint } from './hero/HeroSprint';
import { HeroThrows } from './hero/HeroThrows';
import { HeroTrial } from './hero/HeroTrial';
import { HeroWalk } from './hero/HeroWalk';
import type { NodeDlg } from './NodeDlg';

/** The player's figure in a battle. */
export class Hero extends Component {
  // bound in the prefab
  heroSp!: CSpine;
  spBg!: CSpine;
  box!: BoxCollider;
  EnergyNodeSprite!: Sprite;
  umbrixCorePos!: GameNode;
  nodeOtherHero!: GameNode;
  labSkill!: GameNode;
  laserPos!: GameNode;
  // prefabs
  hpBar = '';
  umbrixCore = '';
  bird = '';
  otherPet = '';

  game!: Game;
  manager!: GameManager;
  /** Fires this hero's skills. */
  owner!: SkillEngine;
  isTeammales = false;
  isMoving = false;
  /** Position at the end of the entrance. */
  readonly entry: Point = { x: 0, y: 0 };
  /** Seconds in which the hero skill charges. */
  HeroSkillCd = 0;
  bubble: NodeDlg | null = null;
  /** Seconds for which the changed cooldown rate still holds. */
  #slowSkills = 0;
  /** By skill id: `uuid` of the monsters that the skill hit last. */
  readonly #targets = new Map<number, readonly string[]>();

  readonly actions = new HeroActions(this);
  readonly walk = new HeroWalk(this);
  readonly life = new HeroLife(this);
  readonly contacts = new HeroContacts(this);
  readonly pickUps = new HeroPickUps(this);
  readonly label = new FlyText(this);
  readonly place = new HeroPlace(this);
  readonly followers = new HeroFollowers(this);
  readonly sprint = new HeroSprint(this);
  readonly frenzy = new HeroFrenzy(this);
  readonly trial = new HeroTrial(this);
  readonly ghosts = new GhostSlots();
  readonly blades = new HeroBlades(this);
  readonly throws = new HeroThrows(this);

  get stats(): SkillStats {
    return this.owner.stats;
  }

  /** Call once the node is in the scene. */
  init(game: Game, manager: GameManager): void {
    this.game = game;
    this.manager = manager;
    this.owner = manager.engineOf(this.isTeammales);
    this.owner.actor = this;
    this.life.init();
    this.actions.changeSkin();
    this.walk.init();
    this.followers.addUmbrixCore();
    this.place.heroIntoGameAni();
  }

  /** `HeroBase` row. The teammate overrides this and `weaponId`. */
  get heroId(): number {
    return fm.heroCtrl.useHeroId;
  }
  get weaponId(): number {
    return fm.umbrixCtrl.getWearUmbrixId();
  }

  /** Anchors in the prefab: `HitPos` is aimed at, shots start at `SkillPos`. */
  get HitPos(): GameNode {
    return this.#part('hit-pos');
  }
  get SkillPos(): GameNode {
    return this.#part('sword-pos');
  }
  get BirdPos(): GameNode {
    return this.#part('bird-pos');
  }

  /** `real` is real time in seconds; `dt` is battle time. */
  override update(real: number): void {
    const dt = real * GameConfig.instance.TimeScale;
    if (this.actions.followPause()) {
      this.life.update(real);
      this.walk.checkWalls(real);
      this.blades.update(dt);
      this.walk.autoMove(dt);
      this.#updateSkillCdRate(dt);
      this.walk.noticeMove();
    }
    this.actions.flash(dt);
  }

  override onCollisionEnter(other: Collider): void {
    this.contacts.enter(other);
  }

  override onCollisionExit(other: Collider): void {
    this.contacts.exit(other);
  }

  /** Nearest column to `x` where the hero may stand. The teammate keeps his distance from the hero. */
  freeColumn(x: number): number {
    return x;
  }

  /** Plays an effect at the hero's feet. */
  playSpineEffect(effectId: number, onStart?: () => void): void {
    this.manager.effects.playMcOrSpine(effectId, { x: 0, y: -this.node.height / 2 }, this.node, null, onStart);
  }

  /** Hides the speech bubble. */
  hideNodeDlg(): void {
    this.bubble?.hideNodeDlg();
  }

  /** Fires the hero skill, and throws food and bottles if a card has added them. */
  castOwnSkill(): void {
    this.owner.triggers.touchendToAddHeroSkill();
    this.followers.PetObj?.playAttack();
    const { TimeToAddHp, MoveYToAddBuff } = this.stats.PlayerAttr;
    if (TimeToAddHp) this.throws.ThrowFoodToAddHp(TimeToAddHp.Count, TimeToAddHp.AddHp);
    if (MoveYToAddBuff) this.throws.ThrowBottleToAddBuff(MoveYToAddBuff.Count, MoveYToAddBuff.Value);
  }

  /** Multiplies all cooldowns by `rate` ten-thousandths for `s` seconds. */
  addSkillCdRate(s: number, rate: number): void {
    GameData.I.skillCdRate = rate / WHOLE;
    this.#slowSkills = s;
  }

  #updateSkillCdRate(dt: number): void {
    if (this.#slowSkills <= 0) return;
    this.#slowSkills -= dt;
    if (this.#slowSkills <= 0) GameData.I.skillCdRate = 1;
  }

  /** True if the skill hit the same monster last time. Records this monster. `atOnce`: most monsters that a cast hits together. */
  IsContinueAtkTarget(uuid: string, skillId: number, atOnce = 1): boolean {
    const last = this.#targets.get(skillId) ?? [];
    this.#targets.set(skillId, [uuid, ...last.filter((other) => other !== uuid)].slice(0, atOnce));
    return last.includes(uuid);
  }

  #part(name: string): GameNode {
    const node = this.node.getChild(name);
    if (!node) throw new Error(`the hero has no "${name}"`);
    return node;
  }
}
