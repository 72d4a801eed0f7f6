import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import type { EffectRow } from '../../../auto/tables';
import { type GameNode, Label } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import { figureOf } from '../../../modules/shared/figureOf';
import { setting } from '../../../modules/shared/settings';
import type { MonsterConfig } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import type { GameManager } from '../../manager/GameManager';
import { CSpine } from '../CSpine';
import { FlyText } from '../hero/FlyText';
import { Boss } from './Boss';
import { RivalCards } from './RivalCards';
import { RivalPoses } from './RivalPoses';

/** Opponent in the arena: another player's hero. He behaves like a boss, with a hero's figure and cards. */
export class Rival extends Boss {
  override readonly poses = new RivalPoses(this);
  override readonly fallPose = 'dizzy';
  readonly label = new FlyText(this);
  #cards: RivalCards | null = null;

  override init(manager: GameManager, config: MonsterConfig, atkCF = 1, hpCF = 1): boolean {
    if (!super.init(manager, config, atkCF, hpCF)) return false;
    this.MonsStat.DefenseCF = fm.GameCtrl.duel?.EnemyAttr?.DefenseCF ?? 0;
    this.stats.updateRealDefenseCF();
    if (this.IsShow) this.#cards = new RivalCards(this);
    return true;
  }

  get labSkill(): GameNode {
    return this.node.find('hat', 'lab-skill') as GameNode;
  }

  /** Opponents have no entry in the codex. */
  override setEffectCfg(row: EffectRow | undefined): void {
    this.poses.setEffectCfg(row);
    const name = this.node.getChild('lab-name')?.getComponent(Label);
    const { opponent } = fm.GameCtrl;
    if (name) name.text = opponent?.Name ?? '';
    if (!this.IsShow) return;
    const weapon = Cfg.get('UmbrixCore', opponent?.WearUmbrix || setting(E_GlobalConfigKey.DefaultUmbrixId), true);
    const pet = Cfg.get('Pet', opponent?.WearPet ?? 0, true);
    for (const [who, row] of Object.entries({ weapon, pet })) {
      const spine = this.node.getChild(who)?.getComponent(CSpine);
      if (spine) spine.url = row ? figureOf(row.Spine) : '';
    }
  }

  override update(dt: number): void {
    super.update(dt);
    const { IsPause, TimeScale } = GameConfig.instance;
    if (this.timeLineStart && !IsPause && !this.IsDie && !this.buffs.IsVertigo()) this.#cards?.update(dt * TimeScale);
  }
}
