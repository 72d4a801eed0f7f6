import { clamp, QuadTreeCircle } from '../../engine';
import { Cfg } from '../../framework';
import type { FrameCmd } from '../control/FrameCmd';
import { E_Game2EntityType, FIELD_WIDTH, LOGIC_FRAME } from '../control/Game2Const';
import type { Game2Ctrl } from '../control/Game2Ctrl';
import { RenderProperty } from '../control/RenderProperty';
import type { Game2SkillAddAttribute } from '../skill/Game2SkillAddAttribute';
import { heroAbilities } from '../skill/heroAbilities';
import type { SkillAbility } from '../skill/SkillAbility';
import type { SkillEntity } from '../skill/SkillEntity';
import { Game2FightUnitStateMachine } from './Game2FightUnitStateMachine';

const RADIUS = 30;
const HERO_HP = 100;

/** The hero or a monster. */
export class Game2Entity extends QuadTreeCircle {
  readonly logicX = new RenderProperty();
  readonly logicY = new RenderProperty();
  readonly abilyties: SkillAbility[] = [];
  /** Bonuses to the role's skills, by id or family of the skill. */
  readonly skillAttrAdds = new Map<number, Game2SkillAddAttribute>();
  readonly machine = new Game2FightUnitStateMachine(this);
  entityType = E_Game2EntityType.Monster1;
  isHero = false;
  /** Row of HeroBase, or of Monster. */
  cfgId = 0;
  team = 0;
  /** True once a monster has noticed the hero or was hit. */
  awake = false;
  /** Units per second. */
  speed = 300;
  hp = 0;
  hpMax = 0;
  /** Damage of each attack. */
  attack = 0;
  /** Direction in which the role looks: 1 = right, −1 = left. */
  unitFoward = 1;
  /** Time of the last damage, in seconds of the battle. */
  showHpTime = Number.NEGATIVE_INFINITY;
  /** True when the role is dead. The next step removes it. */
  disposed = false;

  constructor(
    readonly _uid: number,
    readonly battle: Game2Ctrl,
    x: number,
    y: number,
  ) {
    super(x, y, RADIUS);
    this.#rest();
  }

  init(isHero: boolean, cfgId: number, team: number): void {
    Object.assign(this, { isHero, cfgId, team });
    if (isHero) {
      this.entityType = E_Game2EntityType.Hero;
      this.hp = HERO_HP;
      this.abilyties.push(...heroAbilities(this));
    } else {
      const { Hp = 1, Atk = 0 } = Cfg.get('Monster', cfgId) ?? {};
      // Big monsters have a larger collider.
      this.r = RADIUS * (Cfg.get('Pokedex', cfgId)?.BodyType || 1);
      this.hp = Hp;
      this.attack = Atk;
    }
    this.hpMax = this.hp;
  }

  decide(): FrameCmd {
    return this.machine.decide();
  }

  applyCmd(cmd?: FrameCmd): void {
    for (const ability of this.abilyties) ability.update();
    // Without a move command the role stands: no interpolation.
    this.#rest();
    this.machine.applyCmd(cmd);
  }

  /** Moves the role for one step. Of the vector only the direction counts. */
  move(x: number, y: number): void {
    const length = Math.hypot(x, y);
    if (!length) return;
    // Nearly vertical moves do not turn the role, because the finger trembles and other monsters push.
    if (Math.abs(x) > length / 5) this.unitFoward = Math.sign(x);
    const way = (this.speed * LOGIC_FRAME) / length;
    this.x = clamp(this.x + x * way, 0, FIELD_WIDTH);
    this.y += y * way;
    this.logicX.set(this.x);
    this.logicY.set(this.y);
  }

  tryToReleaseSkills(): SkillEntity[] {
    return this.abilyties.flatMap((ability) => ability.canReleaseSkill());
  }

  /** Applies a hit. */
  getDamage(damage: number): void {
    const harm = Math.floor(damage);
    this.hp = Math.max(0, this.hp - harm);
    this.disposed = this.hp === 0;
    this.awake = true;
    this.showHpTime = this.battle.time;
    this.battle.showHpNumberAt(harm, this);
  }

  #rest(): void {
    this.logicX.hardSet(this.x);
    this.logicY.hardSet(this.y);
  }
}
