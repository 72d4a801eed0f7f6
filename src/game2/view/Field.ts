import { Mist } from '../../battle/scene/Mist';
import { GameNode } from '../../engine';
import { Cfg, CNodePool } from '../../framework';
import { FIELD_WIDTH } from '../control/Game2Const';
import type { Game2ScenarioCtrl } from '../control/Game2ScenarioCtrl';
import type { Game2Entity } from '../role/Game2Entity';
import { EliteFigure } from './EliteFigure';
import { Ground } from './Ground';
import { HeroFigure } from './HeroFigure';
import { MinorFigure } from './MinorFigure';
import type { RoleFigure } from './RoleFigure';
import { SkillFigure } from './SkillFigure';
import { UIRoleHpNum } from './UIRoleHpNum';

/** Most damage numbers that start in one frame. The others follow in the next frames. */
const NUMBERS = 60;
const WHITE = 0xffffff;
const RED = 0xff6a5a;
/** Colour of the sky over the forest. */
const SKY = 0x9fd8cf;

interface Figure {
  /** Called when the role or skill is gone. */
  leave(): void;
}

/** Shows the roles, the skills and the ground of a battle, without influence on it. */
export class Field {
  readonly ground = new Ground();
  readonly roles = new Map<number, RoleFigure>();
  readonly skills = new Map<number, SkillFigure>();
  readonly entityLayer = new GameNode('entityLayer');
  readonly hpLayer = new GameNode('hpLayer');
  readonly skillLayer = new GameNode('skillLayer');
  /** Above all monsters and skills, so that the hero is always visible. */
  readonly heroLayer = new GameNode('heroLayer');
  readonly hpNumberLayer = new GameNode('hpNumberLayer');
  readonly #numbers: CNodePool<UIRoleHpNum>;

  constructor(
    readonly node: GameNode,
    readonly battle: Game2ScenarioCtrl,
  ) {
    const pool = new GameNode('nodePool');
    pool.active = false;
    this.#numbers = new CNodePool(pool, UIRoleHpNum);
    node.addChild(this.ground.node, this.entityLayer, this.hpLayer, this.skillLayer, this.heroLayer, this.hpNumberLayer, pool);
  }

  draw(ratio: number): void {
    const { battle, roles, skills } = this;
    show(battle.roleMap, roles, (role) => {
      const figure = figureFor(role);
      (role.isHero ? this.heroLayer : this.entityLayer).addChild(figure.node);
      (role.isHero ? this.heroLayer : this.hpLayer).addChild(figure.bar.node);
      return figure;
    });
    show(battle.skillMap, skills, (skill) => {
      const figure = new SkillFigure(skill);
      this.skillLayer.addChild(figure.node);
      return figure;
    });
    for (const figure of roles.values()) figure.draw(ratio);
    for (const figure of skills.values()) figure.draw(ratio);
    this.#showNumbers();
  }

  /** Pauses or resumes all animations. */
  hold(still: boolean): void {
    for (const figure of [...this.roles.values(), ...this.skills.values()]) figure.hold(still);
  }

  #showNumbers(): void {
    for (const { damage, role } of this.battle.showHpNumberTasks.splice(0, NUMBERS)) {
      const number = this.#numbers.get();
      this.hpNumberLayer.addChild(number.node);
      number.node.setPosition(role.x, -role.y + role.r);
      number.act(damage, role.isHero ? RED : WHITE, () => this.#numbers.put(number));
    }
  }
}

function figureFor(role: Game2Entity): RoleFigure {
  if (role.isHero) return new HeroFigure(role);
  return Cfg.get('Pokedex', role.cfgId)?.Prefab ? new EliteFigure(role) : new MinorFigure(role);
}

/** Creates figures for new roles or skills, and removes the figures of roles or skills that are gone. */
function show<T, F extends Figure>(present: ReadonlyMap<number, T>, figures: Map<number, F>, make: (one: T) => F): void {
  for (const [uid, one] of present) if (!figures.has(uid)) figures.set(uid, make(one));
  for (const [uid, figure] of figures) {
    if (present.has(uid)) continue;
    figure.leave();
    figures.delete(uid);
  }
}

/** Adds a mist that hides the upper end of the field. `node` is at half the height of the screen. */
export function addMist(node: GameNode): void {
  const middle = new GameNode();
  middle.setPosition(FIELD_WIDTH / 2, 0);
  const mist = new GameNode('mist');
  mist.anchorY = 1;
  mist.setSize(FIELD_WIDTH, 430);
  mist.color = SKY;
  mist.addComponent(Mist);
  middle.addChild(mist);
  node.addChild(middle);
}
