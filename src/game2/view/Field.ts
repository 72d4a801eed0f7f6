import { Mist } from '../../battle/scene/Mist';
import { GameNode, screen } from '../../engine';
import { Cfg, CNodePool, DesignResolution } from '../../framework';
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

/** Numbers that begin in one frame; the others follow. */
const NUMBERS = 60;
const WHITE = 0xffffff;
const RED = 0xff6a5a;
/** Of the sky over the forest. */
const SKY = 0x9fd8cf;

interface Figure {
  /** Whom it shows is gone. */
  leave(): void;
}

/** Shows a battle: who takes part, what flies, and the ground below. It only looks, and changes nothing. */
export class Field {
  readonly ground = new Ground();
  readonly roles = new Map<number, RoleFigure>();
  readonly skills = new Map<number, SkillFigure>();
  readonly entityLayer = new GameNode('entityLayer');
  readonly hpLayer = new GameNode('hpLayer');
  readonly skillLayer = new GameNode('skillLayer');
  /** The hero is seen whatever happens around him; what he throws comes out from behind him. */
  readonly heroLayer = new GameNode('heroLayer');
  readonly hpNumberLayer = new GameNode('hpNumberLayer');
  readonly #numbers: CNodePool<UIRoleHpNum>;
  /** The last number of each role. */
  readonly #last = new WeakMap<Game2Entity, UIRoleHpNum>();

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

  /** Figures stand still, or go on. */
  hold(still: boolean): void {
    for (const figure of [...this.roles.values(), ...this.skills.values()]) figure.hold(still);
  }

  #showNumbers(): void {
    for (const { damage, role } of this.battle.showHpNumberTasks.splice(0, NUMBERS)) {
      if (this.#last.get(role)?.add(damage, role)) continue;
      const number = this.#numbers.get();
      this.#last.set(role, number);
      this.hpNumberLayer.addChild(number.node);
      number.node.setPosition(role.x, -role.y + role.r);
      number.act(damage, role, role.isHero ? RED : WHITE, () => this.#numbers.put(number));
    }
  }
}

function figureFor(role: Game2Entity): RoleFigure {
  if (role.isHero) return new HeroFigure(role);
  return Cfg.get('Pokedex', role.cfgId)?.Prefab ? new EliteFigure(role) : new MinorFigure(role);
}

/** Brings the figures in line with who is there. */
function show<T, F extends Figure>(present: ReadonlyMap<number, T>, figures: Map<number, F>, make: (one: T) => F): void {
  for (const [uid, one] of present) if (!figures.has(uid)) figures.set(uid, make(one));
  for (const [uid, figure] of figures) {
    if (present.has(uid)) continue;
    figure.leave();
    figures.delete(uid);
  }
}

/** Hides the upper end of the field, below a node at the top of the view. */
export function addMist(node: GameNode): void {
  const middle = new GameNode();
  middle.setPosition(FIELD_WIDTH / 2, DesignResolution.TOP - screen.height / 2);
  const mist = new GameNode('mist');
  mist.anchorY = 1;
  mist.setSize(FIELD_WIDTH, 430);
  mist.color = SKY;
  mist.addComponent(Mist);
  middle.addChild(mist);
  node.addChild(middle);
}
