import type { ElementResistanceRow } from '../../auto/tables';
import { Component, type FingerEvent, type GameNode, input, type Label, type Sprite, type SpriteFrame } from '../../engine';
import { fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { GameConfig } from '../data/GameConfig';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';
import type { Game } from '../scene/Game';
import { BossWarning } from './BossWarning';
import { BuffRow } from './BuffRow';
import { CastBanner } from './CastBanner';
import { HeroSkillPro } from './HeroSkillPro';
import { SpeedButton } from './SpeedButton';
import type { Wheel } from './Wheel';

/** Buttons and displays around the battlefield. */
export class NodeUI extends Component {
  // bound in the prefab
  nodeSpeed!: GameNode;
  btnSpeed!: Sprite;
  /** Pictures for the speeds 1, 1.5 and 2. */
  btnSpeedSp: SpriteFrame[] = [];
  btnPause!: GameNode;
  btnAutoBattleOn!: GameNode;
  btnAutoUpOn!: GameNode;
  lvProgress!: GameNode;
  /** Mark of a boss on the progress bar. It is copied for each boss. */
  nodePoint!: GameNode;
  layoutBuff!: GameNode;
  layoutClose!: GameNode;
  heroSkillPro!: GameNode;
  heroSkillEff!: CSpine;
  heroSkillIcon!: CLoader;
  /** Darkens the battle for the lesson about gates. */
  nodeGuide!: GameNode;
  labGuide!: Label;
  Wheel!: Wheel;
  labVelocity!: Label;
  labEndlessDis!: Label;
  /** Prefab of the icons in `layoutBuff`. */
  buffIcon = '';

  Game!: Game;
  /** Null while `OpenHeroSkill` is off. */
  heroSkillProObj: HeroSkillPro | null = null;
  /** Id of the trial hero; 0: none. */
  #changeHeroId = 0;

  readonly #speed = new SpeedButton(this);
  readonly #warning = new BossWarning(this);
  readonly #buffs = new BuffRow(this);
  readonly #banner = new CastBanner(this);

  init(): void {
    this.Wheel.hideWheel();
    this.layoutClose.touches.on('touchstart', this.#closeText, this);
    this.#showHeroSkillPro();
    this.#speed.init();
    this.showSwitches();
  }

  /** Restores the speed that the player chose last. */
  setSpeedUp(): void {
    this.#speed.restore();
  }

  /** Shows a speed on the button; the battle's speed does not change. */
  setSpeedStage(stage: 1 | 2 | 3): void {
    this.#speed.show(stage);
  }

  /** True from a boss's warning until its fall. Meanwhile there is no other warning. */
  get _isShowBossWarn(): boolean {
    return this.#warning.isShown;
  }
  set _isShowBossWarn(isShown: boolean) {
    this.#warning.isShown = isShown;
  }

  showBossWarn(): void {
    this.#warning.show();
  }

  /** Shows which switches are on. */
  showSwitches(): void {
    const { OpenAutoHeroMove, OpenAutoChooseSkill, OpenMoveSpeedShow } = GameConfig.instance;
    this.btnAutoBattleOn.active = OpenAutoHeroMove;
    this.btnAutoUpOn.active = OpenAutoChooseSkill;
    this.labVelocity.node.active = OpenMoveSpeedShow;
  }

  /** Shows the resistances of a boss. */
  addBuffStatus(list: readonly { data: ElementResistanceRow; value: number }[]): void {
    this.#buffs.addBuffStatus(list);
  }

  addBossBuffStatus(): void {
    this.#buffs.addBossBuffStatus();
  }

  addHeroSkillEff(): void {
    this.#banner.show(this.#heroId);
  }

  changeHSIcon(heroId = 0): void {
    if (!this.heroSkillProObj) return;
    this.#changeHeroId = heroId;
    this.heroSkillProObj.changeImgIcon(RemoteUtil.getHeroSKillIcon(this.#heroId));
  }

  // taps

  btn_speed2(): void {
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.#speed.next();
  }

  onBtnPause(): void {
    this.Game.pause.onBtnPause();
  }

  btn_battle_info(): void {
    this.Game.pause.btn_openBattleInfo();
  }

  btn_auto_battle(): void {
    this.#flip('OpenAutoHeroMove');
  }

  btn_auto_up(): void {
    this.#flip('OpenAutoChooseSkill');
  }

  btn_closeGuide(): void {
    this.Game.lesson.close();
  }

  btn_closeLayout(): void {
    this.#buffs.close();
  }

  /** The touch that closes a text goes on to what lies below, so that the hero follows it at once. */
  #closeText({ id, location }: FingerEvent): void {
    this.btn_closeLayout();
    input.start(id, location.x, location.y);
  }

  get #heroId(): number {
    return this.#changeHeroId || fm.heroCtrl.useHeroId;
  }

  #flip(name: 'OpenAutoHeroMove' | 'OpenAutoChooseSkill'): void {
    soundMgr.playEffect(E_AudioKey.CLICK);
    GameConfig.instance[name] = !GameConfig.instance[name];
    this.showSwitches();
  }

  #showHeroSkillPro(): void {
    const { OpenHeroSkill } = GameConfig.instance;
    this.heroSkillPro.active = OpenHeroSkill;
    if (!OpenHeroSkill) return;
    this.heroSkillProObj = this.heroSkillPro.getComponent(HeroSkillPro);
    this.heroSkillProObj?.init(RemoteUtil.getHeroSKillIcon(this.#heroId), () => this.Game.heroPower.cast());
  }
}
