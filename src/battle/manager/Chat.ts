import type { GameNode } from '../../engine';
import type { GameManager } from './GameManager';

/** Talk in the middle of a battle. */
export class Chat {
  constructor(protected readonly manager: GameManager) {}

  showChatDlg(_id: number): void {}

  /** A button beside the field, to point at. */
  getBtn(_name: string): GameNode | null {
    return null;
  }
}
