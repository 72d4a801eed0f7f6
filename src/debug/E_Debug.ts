/** Builds of the client, by the name of their channel. */
export enum ChannelName {
  qx_cdn_debug = 'qx_cdn_debug',
  qx_lan = 'qx_lan',
  qx_lan_debug = 'qx_lan_debug',
  qx_wx_release = 'qx_wx_release',
  qx_android_release = 'qx_android_release',
  qx_android_debug = 'qx_android_debug',
}

/** Events of `DebugCtrl`. */
export enum E_DebugCtrl {
  /** Sent through `EventManager`, with true if the testers' view is to open. */
  GameDebug = 'GameDebug',
  /** The server's clock was moved. The client has requested the new time. */
  RepairOffset = 'RepairOffset',
}
