import { Component } from '../../engine';

/** What the hero says. */
export class NodeDlg extends Component {
  initGuideById(_guideId: number): void {}

  hideNodeDlg(): void {}
}
