import { Cfg, fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import type { PropGroup } from '../prop/PropGroup';
import type { Game } from './Game';

/** `GameGuide` row about gates. */
const TEXT = 2;
/** Distance to the gate at which it is explained, and its height on the screen then. */
const NEAR = 600;
const HEIGHT = 280;

/** Explains a new player's first gate when he is near: the battle pauses and darkens, and the doors stand out. */
export class GateLesson {
  #gate: PropGroup | null = null;
  #isOpen = false;

  constructor(private readonly game: Game) {}

  /** Called for each new gate. */
  expect(gate: PropGroup): void {
    const { game } = this;
    if (this.#gate || fm.StageCtrl.maxStage || !game.mode.isStage) return;
    this.#gate = gate;
    const look = (): void => {
      if (gate.node.y - game.gameMgr.HeroNodeMapPos.y > NEAR) return;
      gate.unschedule(look);
      // With automatic choices the player does not steer to a door.
      if (!GameConfig.instance.OpenAutoChooseSkill) this.#open(gate);
    };
    gate.schedule(look, 0);
  }

  /** Called by a tap, or when the time for the text is over. */
  close(): void {
    if (!this.#isOpen) return;
    this.#isOpen = false;
    this.#gate?.resumePropParent();
    this.game.layers.nodeUIObj.nodeGuide.active = false;
    this.game.pause.gameResume();
  }

  #open(gate: PropGroup): void {
    const { nodeUIObj } = this.game.layers;
    const { nodeGuide, labGuide } = nodeUIObj;
    const { Text = '', Time = 0 } = Cfg.get('GameGuide', TEXT) ?? {};
    this.#isOpen = true;
    this.game.pause.gamePause();
    labGuide.text = Text;
    nodeGuide.active = true;
    nodeGuide.setPosition(0, HEIGHT);
    gate.changePropParent(nodeGuide);
    // Outside of the battlefield the doors need its scale.
    const { BattlefieldScale } = GameConfig.instance;
    nodeGuide.setScale(BattlefieldScale);
    nodeGuide.y = HEIGHT * BattlefieldScale;
    nodeUIObj.scheduleOnce(() => this.close(), Time);
  }
}
