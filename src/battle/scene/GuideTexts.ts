import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { instantiate } from '../../engine';
import { Cfg, fm } from '../../framework';
import { settings } from '../../modules/shared/settings';
import { GameConfig } from '../data/GameConfig';
import { PrefabRoute } from '../data/names';
import type { PropGroup } from '../prop/PropGroup';
import { NodeDlg } from '../role/NodeDlg';
import type { Game } from './Game';

/** `GameGuide` row for the first full charge of the hero's own skill. */
const FIRST_CHARGE = 6;
/** `GameGuide` row about gates. */
const GATE = 2;
/** Distance to a new player's first gate at which it is explained, and its height on the screen then. */
const NEAR = 600;
const HEIGHT = 280;

/** Guide texts in the hero's speech bubble, and the lesson about gates. */
export class GuideTexts {
  #gate: PropGroup | null = null;
  #isExplaining = false;

  constructor(protected readonly game: Game) {}

  /** Explains a new player's first gate when he is near: the battle pauses and darkens, and the doors stand out. */
  explainGate(gate: PropGroup): void {
    const { game } = this;
    if (this.#gate || fm.StageCtrl.maxStage || !game.mode.isStage) return;
    this.#gate = gate;
    const look = (): void => {
      if (gate.node.y - game.gameMgr.HeroNodeMapPos.y > NEAR) return;
      gate.unschedule(look);
      // With automatic choices the player does not steer to a door.
      if (!GameConfig.instance.OpenAutoChooseSkill) this.#showGate(gate);
    };
    gate.schedule(look, 0);
  }

  /** Called by a tap, or when the time for the text is over. */
  hideGate(): void {
    if (!this.#isExplaining) return;
    this.#isExplaining = false;
    this.#gate?.resumePropParent();
    this.game.layers.nodeUIObj.nodeGuide.active = false;
    this.game.pause.gameResume();
  }

  #showGate(gate: PropGroup): void {
    const { nodeUIObj } = this.game.layers;
    const { nodeGuide, labGuide } = nodeUIObj;
    const { Text = '', Time = 0 } = Cfg.get('GameGuide', GATE) ?? {};
    this.#isExplaining = true;
    this.game.pause.gamePause();
    labGuide.text = Text;
    nodeGuide.active = true;
    nodeGuide.setPosition(0, HEIGHT);
    gate.changePropParent(nodeGuide);
    // Outside of the battlefield the doors need its scale.
    const { BattlefieldScale } = GameConfig.instance;
    nodeGuide.setScale(BattlefieldScale);
    nodeGuide.y = HEIGHT * BattlefieldScale;
    nodeUIObj.scheduleOnce(() => this.hideGate(), Time);
  }

  /** Called when the hero reaches a line. */
  showGameGuideText(line: number): void {
    if (this.game.mode.isStage) this.#say(this.game.records.getAreaGuideId(line));
  }

  /** Called when the n-th choice of cards opens. */
  showGameGuideText2(openings: number): void {
    this.#say(fm.GameCtrl.level.getGuideIdByChooseTime(openings));
  }

  showFirstCharge(): void {
    this.#say(FIRST_CHARGE);
  }

  /** Continues the tutorial of the home page after the first stage was won. */
  continueGuide(): void {
    const [before, next] = settings(E_GlobalConfigKey.FirstLevelGuideIds);
    if (next && fm.guideCtrl._guideId === before) fm.guideCtrl.startGuide(next);
  }

  #say(guideId: number): void {
    const hero = this.game.HeroObj;
    if (!hero || guideId <= 0) return;
    if (!hero.bubble) {
      const node = instantiate(PrefabRoute.NodeDlg);
      node.active = false;
      hero.node.addChild(node);
      hero.bubble = node.requireComponent(NodeDlg);
      hero.bubble.hero = hero;
    }
    hero.bubble.initNodeDlg(guideId);
  }
}
