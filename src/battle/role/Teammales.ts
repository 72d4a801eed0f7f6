import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { fm, log } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { setting } from '../../modules/shared/settings';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { GameManager } from '../manager/GameManager';
import { autoPick } from '../scene/autoPick';
import type { Game } from '../scene/Game';
import { SkillEngine } from '../skill/engine/SkillEngine';
import { Beside } from './Beside';
import { Hero } from './Hero';

/** The second hero of a team battle. He walks, learns cards and fights automatically, and cannot be hurt. */
export class Teammales extends Hero {
  override isTeammales = true;
  skills!: SkillEngine;
  readonly beside = new Beside(this);
  override readonly entry = Beside.ENTRY;
  /** Seconds for which the hero skill has been charging. */
  #charged = 0;

  override get heroId(): number {
    return fm.TeamCtrl.TeammaleUseHeroId;
  }
  override get weaponId(): number {
    // Without a weapon the default weapon counts.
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

  /** Applies the attributes that the server sent at the start. */
  initPlayerStat(): void {
    const { teammalesAttr } = fm.TeamCtrl;
    if (teammalesAttr) this.skills.manager.setUp.equip(this.skills, teammalesAttr);
  }

  /** Updates cooldowns and shots. `dt` is battle time in seconds. */
  updateTeammalesSkill(dt: number): void {
    const { cooldowns, firing } = this.skills;
    cooldowns.updataSkill();
    firing.updateTask();
    cooldowns.skillUpdate(dt);
    this.#charge(dt);
  }

  /** Learns one card. Called at each level-up. */
  autoLearnSkill(): void {
    const { draws, learning } = this.skills;
    const card = autoPick(this.skills, draws.randSkillByWeight());
    if (!card) {
      log('自动学习技能 失败');
      return;
    }
    learning.take([card]);
    this.label.flyLabSkill(card.Id);
    this.playSpineEffect(E_EffectId.GetAward);
    this.manager.effects.playSound(E_AudioKey.EVENT_UP);
  }

  /** Fires the hero skill as soon as it is charged. */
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
