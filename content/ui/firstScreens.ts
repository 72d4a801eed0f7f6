/** What a newcomer sees on his way into the first battle. Pictures of their packages that none of these shows come later. */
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
