import type { GameCtrl } from './GameCtrl';

/** Who stands in a formation. Its texts name avatars ("101"), kinds ("G-2", "J-1") and props ("P-3"). */
export class FormationDraw {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** Monster ids; texts of props stay as they are. */
  getMonsterByAvatarId(_line: number, _texts: readonly string[]): (number | string | undefined)[] {
    return [];
  }

  getAvatarData(_text: string): { type?: string; id: number } | undefined {
    return undefined;
  }
}
