/** Requests that every login makes. */
export enum MsgCode {
  Login = 'login.login',
  MainScene = 'main.scene',
}
