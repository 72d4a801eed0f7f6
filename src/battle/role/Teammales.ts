import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { fm, log } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { setting } from '../../modules/shared/settings';
import { E_EffectId, E_EffectKind } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { GameManager } from '../manager/GameManager';
import { autoPick } from '../scene/autoPick';
import type { Game } from '../scene/Game';
import { SkillEngine } from '../skill/engine/SkillEngine';
import { Beside } from './Beside';
import { Hero } from './Hero';

/** The second hero of a team battle. He walks, learns and fights by himself, and nothing can hurt him. */
export class Teammales extends Hero {
  override isTeammales = true;
  skills!: SkillEngine;
  readonly beside = new Beside(this);
  override readonly entry = Beside.ENTRY;
  /** Seconds for which his own skill has been charged. */
  #charged = 0;

  override get heroId(): number {
    return fm.TeamCtrl.TeammaleUseHeroId;
  }
  override get weaponId(): number {
    // Who has taken his off goes with the first one.
    return fm.TeamCtrl.TeammaleUmbrixId || setting(E_GlobalConfigKey.DefaultUmbrixId);
  }

  override freeColumn(x: number): number {
    return this.beside.free(x);
  }

  override update(real: number): void {
    super.update(real);
    if (!GameConfig.instance.IsPause) this.beside.update(real * GameConfig.instance.TimeScale);
  }

  override init(game: Game, manager: GameManager): void {
    this.skills = new SkillEngine(manager, true);
    game.Teammales = this;
    this.initPlayerStat();
    super.init(game, manager);
    this.skills.cards.initSkillPool();
  }

  /** What he brings, as the server has told it at the start. */
  initPlayerStat(): void {
    const { teammalesAttr } = fm.TeamCtrl;
    if (teammalesAttr) this.skills.manager.setUp.equip(this.skills, teammalesAttr);
  }

  /** `dt` seconds of battle: his skills fire and come back as the hero's do. */
  updateTeammalesSkill(dt: number): void {
    const { cooldowns, firing } = this.skills;
    cooldowns.updataSkill();
    firing.updateTask();
    cooldowns.skillUpdate(dt);
    this.#charge(dt);
  }

  /** Takes a card whenever the player may take one. */
  autoLearnSkill(): void {
    const { draws, learning } = this.skills;
    const card = autoPick(this.skills, draws.randSkillByWeight());
    if (!card) {
      log('自动学习技能 失败');
      return;
    }
    learning.take([card]);
    this.label.flyLabSkill(card.Id);
    this.playSpineEffect(E_EffectKind.Skeleton, E_EffectId.GetAward);
    this.manager.effects.playSound(E_AudioKey.EVENT_UP);
  }

  /** His own skill comes as soon as it is charged. */
  #charge(dt: number): void {
    this.#charged += dt * GameConfig.instance.HeroSkillPowerTimeScale;
    const isFull = this.HeroSkillCd > 0 && this.#charged >= this.HeroSkillCd;
    if (isFull) {
      this.#charged = 0;
      this.castOwnSkill();
    }
    this.EnergyNodeSprite.fillRange = this.HeroSkillCd > 0 ? this.#charged / this.HeroSkillCd : 0;
  }
}
