import { BoxCollider, type GameNode, instantiate, tween } from '../../../engine';
import { E_EffectId } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { PrefabRoute } from '../../data/names';
import { convertPos } from '../../manager/positions';
import { CLoader } from '../CLoader';
import type { Hero } from '../Hero';

const TURNS = 40;
const FLIGHT = 1400;
const USUAL_TIME = 2;

/** A sprint inside a shield of wind. At the end the shield flies ahead and kills the monsters it meets. */
export class HeroSprint {
  /** True from the start of the sprint until the shield has flown off. */
  isSprintFlying = false;
  isInvincible = false;
  #wind: GameNode | null = null;

  constructor(private readonly hero: Hero) {}

  heroSprint(): void {
    this.hero.game.sprint.sprintStart();
  }

  stopHeroSkillSprint(): void {
    this.hero.game.sprint.sprintEnd();
  }

  /** Sprint from a pick-up or a door. `seconds` 0: the default time. */
  propSprint(seconds: number): void {
    GameConfig.instance.GameSpeedConfing.SprintTime = seconds || USUAL_TIME;
    this.heroSprint();
    this.hero.playSpineEffect(E_EffectId.GetAward);
  }

  addSprint(invincible = true): void {
    if (this.isSprintFlying) return;
    const { node, actions } = this.hero;
    actions.playCheerAc();
    this.isSprintFlying = true;
    this.isInvincible = invincible;
    const wind = instantiate(PrefabRoute.efx_sprint);
    wind.getChild('img_sprint')?.getComponent(CLoader)?.playMc('sprint', TURNS);
    wind.getChild('img_sprint_light')?.getComponent(CLoader)?.playMc('sprintLight', TURNS);
    node.getChild('sprint-pos')?.addChild(wind);
    this.#wind = wind;
  }

  removeSprint(shoot = true): void {
    const wind = this.#wind;
    this.#wind = null;
    if (!wind) return;
    this.hero.actions.stopCheerAc();
    const end = (): void => {
      wind.destroy();
      this.isSprintFlying = this.isInvincible = false;
    };
    if (shoot) this.#shoot(wind, end);
    else end();
  }

  #shoot(wind: GameNode, end: () => void): void {
    const layer = this.hero.node.parentNode;
    const { x, y } = convertPos(layer, wind);
    layer?.addChild(wind);
    wind.setPosition(x, y);
    const box = wind.getComponent(BoxCollider);
    if (box) box.enabled = true;
    tween(wind)
      .by(FLIGHT / GameConfig.instance.FinishDis, { y: FLIGHT })
      .call(end)
      .start();
  }
}
