import type { CoreInfo } from '../../../auto/messages';
import { UI_PetLibraryDlg } from '../../../auto/Pet/UI_PetLibraryDlg';
import { bindUI, Cfg, LayerType, type Row } from '../../../framework';
import type { UIPetLibraryItem } from './UIPetLibraryItem';

declare module '../../../framework' {
  interface Screens {
    UI_PetLibraryDlg: UIPetLibraryDlg;
  }
}

export interface LibraryCore {
  info: CoreInfo;
  cfg: Row<'CoreBase'>;
}

/** All cores of the game, by quality. */
@bindUI()
export class UIPetLibraryDlg extends UI_PetLibraryDlg {
  declare uiData: { list: readonly CoreInfo[] };
  override trayName = LayerType.dlg;
  #groups: LibraryCore[][] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const groups = new Map<number, LibraryCore[]>();
    for (const info of this.uiData.list) {
      const cfg = Cfg.get('CoreBase', info.CoreId);
      if (cfg) groups.set(cfg.Quality, [...(groups.get(cfg.Quality) ?? []), { info, cfg }]);
    }
    this.#groups = [...groups].sort(([a], [b]) => b - a).map(([, cores]) => cores);
    this.list_library.numItems = this.#groups.length;
  }

  render_list_library(index: number, row: UIPetLibraryItem): void {
    row.setUIData({ list: this.#groups[index] ?? [] });
  }
}
