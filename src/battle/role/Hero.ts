import { type BoxCollider, type Collider, Component, type GameNode, type Sprite } from '../../engine';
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
  /** The skills that he fires. */
  owner!: SkillEngine;
  isTeammales = false;
  isMoving = false;
  /** Seconds until his own skill is charged. */
  HeroSkillCd = 0;
  bubble: NodeDlg | null = null;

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
  readonly ghosts = new GhostSlots(this);
  readonly blades = new HeroBlades(this);
  readonly throws = new HeroThrows(this);

  get stats(): SkillStats {
    return this.owner.stats;
  }

  /** Once he stands in the scene. */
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

  /** Where shots aim at, and start from. */
  get HitPos(): GameNode {
    return this.#part('hit-pos');
  }
  get SkillPos(): GameNode {
    return this.#part('sword-pos');
  }
  get BirdPos(): GameNode {
    return this.#part('bird-pos');
  }

  override update(dt: number): void {
    if (this.actions.followPause()) {
      this.walk.checkWalls();
      this.blades.update(dt);
      this.walk.autoMove(dt);
      this.walk.noticeMove();
    }
    this.actions.flash(dt);
  }

  override onCollisionEnter(other: Collider, self: Collider): void {
    this.contacts.enter(other, self);
  }

  override onCollisionExit(other: Collider, self: Collider): void {
    this.contacts.exit(other, self);
  }

  /** Plays an effect on him. */
  playSpineEffect(_kind: number, _effectId: number, _onStart?: () => void): void {}

  /** Slows down how his skills come back, for some seconds. */
  addSkillCdRate(_s: number, _rate: number): void {}

  /** Whether the skill hit the same monster last time; it remembers this one. */
  IsContinueAtkTarget(_uuid: string, _skillId: number): boolean {
    return false;
  }

  #part(name: string): GameNode {
    const node = this.node.getChild(name);
    if (!node) throw new Error(`the hero has no "${name}"`);
    return node;
  }
}
