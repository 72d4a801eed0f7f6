/** Builds of the client, as their channels call themselves. */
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
  /** For everybody, at `EventManager`: with whether the testers' view is to open. */
  GameDebug = 'GameDebug',
  /** The server has moved its clock; its new time is on the way. */
  RepairOffset = 'RepairOffset',
}
