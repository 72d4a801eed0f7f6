import { app, copyText, storage } from '../engine';
import type { Order, PlatformSDK } from './PlatformSDK';
import { trouble } from './trouble';

/** Default operations, without a channel and for each operation that a channel lacks. */
export class DefaultChannelSDK implements PlatformSDK {
  readonly os_name = 'win';
  readonly system: string = 'h5';

  init(done: () => void): void {
    done();
  }

  login(done: (openId: string, wxOpenId: string, token: string, isApple: boolean) => void): void {
    done('test', 'testWxOpenId', 'fakeBadge', false);
  }

  doSwitchAccount(): void {}

  userCenter(): void {}

  roleLogin(): void {}

  pay(_order: Order): void {}

  /** A dialog takes the place of the video. */
  showAd(_type: number, callback: (code: number) => void): void {
    void import('../framework').then(async ({ uiMgr }) => {
      if (!(await uiMgr.show('UI_WatchVideoDlg', { callback }))) callback(3);
    });
  }

  loadReward(_adId?: string): void {}

  isRewardLoad(): void {}

  showReward(): void {}

  share(_type: number, done: (code: number) => void): void {
    done(1);
  }

  track(): void {}

  copy(text: string): boolean {
    void copyText(text);
    return true;
  }

  saveImg(done: (saved: boolean) => void): void {
    done(false);
  }

  vibrate(): boolean {
    return false;
  }

  customService(): void {
    trouble.tell('客服暂未开通，敬请期待');
  }

  survey(): void {}

  getStorage(key: string, missing?: string): string {
    return storage.get(key, missing);
  }

  setStorage(key: string, value: string): void {
    storage.set(key, value);
  }

  exitGame(): void {
    // A page cannot close itself.
    app.stop();
    trouble.stop('已退出游戏', '重新进入');
  }

  checkHotupdate(_version: string, done: () => void): void {
    done();
  }
}
