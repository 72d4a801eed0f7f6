import type { SCTime } from '../../auto/messages';
import type { Events } from '../../engine';

/** Events of `SystemCtrl`. */
export enum E_SystemCtrl {
  NoticePage = 'NoticePage',
  /** The mails have changed. With the mail's id when one was read. */
  MailPage = 'MailPage',
  /** Attachments were taken. */
  MailGetReward = 'MailGetReward',
  InfoShow = 'InfoShow',
  /** The channel's settings are there. */
  SetGlobalConfig = 'SetGlobalConfig',
  /** The server's red flags have changed. */
  SystemRed = 'SystemRed',
  FunctionEnabled = 'FunctionEnabled',
  FunctionEnabledReward = 'FunctionEnabledReward',
  GetTime = 'GetTime',
  CrossDay = 'CrossDay',
  /** A gift code was accepted. */
  GiftCodeExchange = 'GiftCodeExchange',
  RewardRed = 'RewardRed',
}

/** What they carry. */
export type SystemEvents = Events<
  E_SystemCtrl,
  {
    [E_SystemCtrl.MailPage]: [mailId?: string];
    [E_SystemCtrl.InfoShow]: [text: string];
    [E_SystemCtrl.GetTime]: [time: SCTime];
  }
>;

/** Texts of the text dialog. For agreements the value is the title, too. */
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

/** Banners for what has grown. Those of `Power`, `ATK` and `HP` count a number up or down. */
export enum E_TipsEffect {
  Star,
  Power,
  Level,
  Active,
  Wear,
  ATK,
  HP,
}
