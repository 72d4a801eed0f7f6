import { Global } from '../boot/Global';
import { BaseCtrl, bindCtrl, show } from '../framework';

declare module '../framework' {
  interface Facade {
    debugCtrl: DebugCtrl;
  }
}

/** Builds of the client, as their channels call themselves. */
export enum ChannelName {
  qx_cdn_debug = 'qx_cdn_debug',
  qx_lan = 'qx_lan',
  qx_lan_debug = 'qx_lan_debug',
  qx_wx_release = 'qx_wx_release',
  qx_android_release = 'qx_android_release',
  qx_android_debug = 'qx_android_debug',
}

/** Which build this is, and the tools that testers have in it. */
@bindCtrl()
export class DebugCtrl extends BaseCtrl {
  static override CLS_NAME = 'debugCtrl';

  readonly channelName: string = Global.channel.channel_name;

  get isCdnDebug(): boolean {
    return this.channelName === ChannelName.qx_cdn_debug;
  }

  get isWxRelease(): boolean {
    return this.channelName === ChannelName.qx_wx_release;
  }

  get isAndroidRelease(): boolean {
    return this.channelName === ChannelName.qx_android_release;
  }

  get isAndroidDebug(): boolean {
    return this.channelName === ChannelName.qx_android_debug;
  }

  get isAndroid(): boolean {
    return this.isAndroidDebug || this.isAndroidRelease;
  }

  /** The testers' control desk. */
  showGM(): void {
    show('UI_GMDlg');
  }
}
