import { UI_PetLibraryItem2 } from '../../../auto/Pet/UI_PetLibraryItem2';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import type { LibraryCore } from './UIPetLibraryDlg';

enum State {
  Owned,
  Missing = 2,
}

/** A core in the library. */
@bindUI()
export class UIPetLibraryItem2 extends UI_PetLibraryItem2 {
  declare uiData: LibraryCore;

  override dataChanged(): void {
    const { info, cfg } = this.uiData;
    this.lbl_name.text = cfg.Name;
    this.img_skill.url = RemoteUtil.getCorePetIcon(cfg.Id);
    this.ctrl_qual.selectedIndex = cfg.Quality;
    this.ctrl_attr.selectedIndex = cfg.Type;
    this.ctrl_state.selectedIndex = info.Level > 0 ? State.Owned : State.Missing;
  }
}
