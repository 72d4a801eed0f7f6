/** Screens that a new player sees on the way into the first battle. The other pictures of their packages are loaded later. */
export const firstScreens = [
  'Msg/MsgView',
  'Msg/MsgItem',
  'Msg/Waiting',
  'Login/LoginPage',
  'Login/DebugOpenIdDlg',
  'System/PrivateDlg',
  'System/ConfirmDlg',
  'Tran/TransitionView',
  'Tran/RunnerTip',
  'Guide/Guide',
  'GameDlgs/MonsterShow',
];
