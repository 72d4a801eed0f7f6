/** The layers in which views are shown. Screens and dialogs share one. */
export enum LayerType {
  bg = 'bg_layer',
  /** Home pages, one at a time. */
  base = 'base_layer',
  menu = 'menu_layer',
  /** Screens: the top one hides what lies below it. */
  full = 'full_layer',
  dlg = 'dlg_layer',
  tips = 'tips',
  fg = 'fg_layer',
  trans = 'trans_layer',
  guide = 'guide_layer',
  msg = 'msg_layer',
  loading = 'loading_layer',
  system = 'system_layer',
}

/** Events on the framework's `event`, with the view's class name and its `trayName`. */
export enum LayerEvent {
  SHOW_LAYER = 'layer_event_show_layer',
  CLOSE_LAYER = 'layer_event_close_layer',
}

/** Look and behaviour of the background behind a view. */
export enum GrayType {
  GRAY_OPACITY = 1,
  /** A tap on the background closes the view. */
  GRAY_TOUCHABLE = 2,
  NONE = 4,
}
