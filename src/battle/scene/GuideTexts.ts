import type { Game } from './Game';

/** What a newcomer is told on the way. */
export class GuideTexts {
  constructor(protected readonly game: Game) {}

  showGameGuideText(_line: number): void {}

  showGameGuideText2(_openings: number): void {}

  continueGuide(): void {}

  /** Lifts the faces of a gate above everything. */
  pauseGuide(): void {}

  hideGuide5(): void {}
}
