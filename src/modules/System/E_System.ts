import type { E_SystemRedType } from '../../../content/enums';
import type { SCTime } from '../../auto/messages';
import type { Events } from '../../engine';

/** Events of `SystemCtrl`. */
export enum E_SystemCtrl {
  NoticePage = 'NoticePage',
  /** Mails have changed. Comes with the mail's id if one was read. */
  MailPage = 'MailPage',
  /** Attachments of mails were claimed. */
  MailGetReward = 'MailGetReward',
  InfoShow = 'InfoShow',
  /** The channel's settings were loaded. */
  SetGlobalConfig = 'SetGlobalConfig',
  /** The server's red-dot flags have changed. */
  SystemRed = 'SystemRed',
  /** The server has lit or put out red dots. Open lists of what lights them request it again. */
  RedPush = 'RedPush',
  FunctionEnabled = 'FunctionEnabled',
  FunctionEnabledReward = 'FunctionEnabledReward',
  GetTime = 'GetTime',
  CrossDay = 'CrossDay',
  /** A gift code was accepted. */
  GiftCodeExchange = 'GiftCodeExchange',
  RewardRed = 'RewardRed',
}

/** Payloads of the events. */
export type SystemEvents = Events<
  E_SystemCtrl,
  {
    [E_SystemCtrl.MailPage]: [mailId?: string];
    [E_SystemCtrl.RedPush]: [types: readonly E_SystemRedType[]];
    [E_SystemCtrl.InfoShow]: [text: string];
    [E_SystemCtrl.GetTime]: [time: SCTime];
  }
>;

/** Texts for `UIInfoDlg`. The value of an agreement is also its title. */
export enum E_Info {
  Privacy = '隐私条款',
  User = '用户协议',
  ChildProtect = '适龄提示',
  BossRule = '首领挑战玩法说明',
  EndlessRule = '无尽模式玩法说明',
  SevenDayRule = '七天活动玩法说明',
  LuckyWheelRule = '幸运转盘玩法说明',
  LoongRule = '打龙玩法说明',
}

/** Banners for gains. `Power`, `ATK` and `HP` show a number that counts up or down. */
export enum E_TipsEffect {
  Star,
  Power,
  Level,
  Active,
  Wear,
  ATK,
  HP,
}
