import { UI_SettingDlg } from '../../../auto/System/UI_SettingDlg';
import { nativeHost } from '../../../boot/NativeHost';
import { bindUI, fm, LayerType, show, soundMgr } from '../../../framework';
import type { Controller } from '../../../uikit';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_StorageKey } from '../../shared/E_Common';
import { E_Info } from '../E_System';

declare module '../../../framework' {
  interface Screens {
    UI_SettingDlg: UISettingDlg;
  }
}

/** Sound, agreements and customer service. Sound settings are stored on the device. */
@bindUI()
export class UISettingDlg extends UI_SettingDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    const { sdkCtrl } = fm;
    this.PopUp();
    this.ctrl_music.selectedIndex = sdkCtrl.getStorageBoolean(E_StorageKey.Music_Mute, false) ? 0 : 1;
    this.ctrl_sound.selectedIndex = sdkCtrl.getStorageBoolean(E_StorageKey.Effect_Mute, false) ? 0 : 1;
    this.btn_survey.visible = Boolean(fm.SystemCtrl.surveyId);
    this.onRedVisible(E_FightRedKey.Survey, this.red_survey);
    this.btn_userCenter.visible = nativeHost() !== undefined;
  }

  tap_btn_music(): void {
    soundMgr.setMusicMute(this.#flip(this.ctrl_music, E_StorageKey.Music_Mute));
  }

  tap_btn_sound(): void {
    soundMgr.setEffectMute(this.#flip(this.ctrl_sound, E_StorageKey.Effect_Mute));
  }

  tap_btn_user(): void {
    show('UI_InfoDlg', { type: E_Info.User });
  }

  tap_btn_private(): void {
    show('UI_InfoDlg', { type: E_Info.Privacy });
  }

  tap_btn_service(): void {
    fm.sdkCtrl.callGM();
  }

  tap_btn_survey(): void {
    fm.sdkCtrl.survey(fm.SystemCtrl.surveyId);
  }

  tap_btn_userCenter(): void {
    fm.sdkCtrl.userCenter();
  }

  /** Toggles a sound switch and stores it. Returns true if the sound is muted now. */
  #flip(controller: Controller, key: E_StorageKey): boolean {
    const muted = controller.selectedIndex === 1;
    fm.sdkCtrl.setStorage(key, muted ? '1' : '0', false);
    controller.selectedIndex = muted ? 0 : 1;
    return muted;
  }
}
