import type { ElementResistanceRow } from '../../auto/tables';
import { Component, type GameNode, type Label, type Sprite, type SpriteFrame } from '../../engine';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';
import type { Game } from '../scene/Game';
import type { HeroSkillPro } from './HeroSkillPro';

/** The signs around the field. */
export class NodeUI extends Component {
  // bound in the prefab
  nodeSpeed!: GameNode;
  btnSpeed!: Sprite;
  /** For the speeds 1, 1.5 and 2. */
  btnSpeedSp: SpriteFrame[] = [];
  btnPause!: GameNode;
  btnAutoBattleOn!: GameNode;
  btnAutoUpOn!: GameNode;
  lvProgress!: GameNode;
  /** Mark of a boss on the way; copied. */
  nodePoint!: GameNode;
  layoutBuff!: GameNode;
  layoutClose!: GameNode;
  heroSkillPro!: GameNode;
  heroSkillEff!: CSpine;
  heroSkillIcon!: CLoader;
  nodeGuide!: GameNode;
  nodeWheel!: GameNode;
  labVelocity!: Label;
  labEndlessDis!: Label;
  /** Prefab. */
  buffIcon = '';

  Game!: Game;
  /** None while the hero has no skill of his own. */
  heroSkillProObj: HeroSkillPro | null = null;
  _isShowBossWarn = false;

  init(): void {}

  /** The speed that the player chose last. */
  setSpeedUp(): void {}

  /** Its picture only. */
  setSpeedStage(_stage: 1 | 2 | 3): void {}

  showBossWarn(): void {}

  /** Resistances of a boss. */
  addBuffStatus(_list: { data: ElementResistanceRow; value: number }[]): void {}

  addBossBuffStatus(): void {}

  addHeroSkillEff(): void {}

  changeHSIcon(_heroId?: number): void {}

  addWheel(): void {}

  // taps

  btn_speed2(): void {}

  onBtnPause(): void {}

  btn_battle_info(): void {}

  btn_auto_battle(): void {}

  btn_auto_up(): void {}

  btn_openChoose(): void {}

  btn_closeLayout(): void {}
}
