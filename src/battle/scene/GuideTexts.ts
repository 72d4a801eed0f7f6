import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { instantiate } from '../../engine';
import { fm } from '../../framework';
import { settings } from '../../modules/shared/settings';
import { PrefabRoute } from '../data/names';
import { NodeDlg } from '../role/NodeDlg';
import type { Game } from './Game';

/** `GameGuide` row for the first full charge of the hero's own skill. */
const FIRST_CHARGE = 6;

/** Guide texts in the hero's speech bubble. */
export class GuideTexts {
  constructor(private readonly game: Game) {}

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
