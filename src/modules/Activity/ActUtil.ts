import { E_ActGroup, E_OpenId } from '../../../content/vocabulary';
import type { ActivityInfo } from '../../auto/messages';
import { fm, type ScreenFor, show } from '../../framework';
import { R_ActFlipRed } from '../ActFlip/actFlipReds';
import { E_ActFlipRedKey } from '../ActFlip/E_ActFlipRedKey';
import { type CampEntrance, campEntrances } from '../Camp/entrances';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { R_ActGoupRed, R_ActLuckyWheelRed, R_ActPassRed, R_ActSevenDayRed, R_ActThousandDrawRed, R_FirstRechargeRed } from '../Main/offers';
import { R_ActLimitRed } from '../Main/R_ActLimitRed';
import { E_ParticleKey } from '../shared/E_Common';
import { RemoteUtil } from '../shared/RemoteUtil';
import { unlocked } from '../shared/redRules';
import { ActSevenDaySignRed } from './actReds';
import { E_ActFreeRewardRedKey, E_ActSevenDaySignRedKey } from './E_ActRedKey';

/** A button of the home page that leads to an offer or an activity. */
export interface Entrance {
  readonly Name: string;
  readonly Group: number;
  /** Address of the button's picture. */
  Icon(): string;
  /** Key of the button's red dot; '' for none. */
  readonly redKey: string;
  readonly particleKey?: E_ParticleKey;
  /** True for buttons that are shown even while payments are closed. */
  readonly stays?: boolean;
  /** Whether the button is shown now. */
  hasEntry(): boolean;
  clickCallback(): void;
}

const icon = (path: string) => (): string => RemoteUtil.getPng(`/img/${path}`);
const hasGroup = (group: E_ActGroup): boolean => fm.actCtrl.hasActGroup(group);
/** Opens a screen for the first activity of a group. */
const openFirst = (view: ScreenFor<[{ actInfo: ActivityInfo }]>, group: E_ActGroup) => (): void => {
  const [actInfo] = fm.actCtrl.getActsByGroup(group);
  if (actInfo) show(view, { actInfo });
};

const left: readonly Entrance[] = [
  {
    Name: '首充',
    Group: E_ActGroup.FirstRecharge,
    Icon: icon('act/ui_main_btn_pay_first'),
    redKey: E_FightRedKey.FirstRecharge,
    particleKey: E_ParticleKey.star,
    hasEntry: R_FirstRechargeRed.condition,
    clickCallback() {
      if (R_FirstRechargeRed.condition()) show('UI_FirstRechargeDlg');
    },
  },
  {
    Name: '七日嘉年华',
    Group: E_ActGroup.SevenDay,
    Icon: icon('act/ui_main_btn_seven'),
    redKey: E_FightRedKey.ActSevenDay,
    hasEntry: R_ActSevenDayRed.condition,
    clickCallback() {
      const [act] = fm.actCtrl.getActsByGroup(E_ActGroup.SevenDay);
      if (act) fm.taskCtrl.openSevenDayMissionDlg(act.ActivityId);
    },
  },
  {
    Name: '组队',
    Group: 13,
    Icon: icon('entrance/ui_main_btn_team'),
    redKey: '',
    stays: true,
    hasEntry: () => unlocked(E_OpenId.Friend),
    clickCallback: () => show('UI_TeamView'),
  },
  {
    Name: '海岛寻宝',
    Group: E_ActGroup.Flip,
    Icon: icon('act/ui_main_btn_pay_treasure'),
    redKey: E_ActFlipRedKey.All,
    hasEntry: R_ActFlipRed.condition,
    clickCallback: openFirst('UI_ActFlipMainView', E_ActGroup.Flip),
  },
  {
    Name: '超值礼包',
    Group: E_ActGroup.FreeReward,
    Icon: icon('act/ui_main_btn_pay_free'),
    redKey: `${E_ActFreeRewardRedKey.Chain}_${E_ActGroup.FreeReward}`,
    hasEntry: () => hasGroup(E_ActGroup.FreeReward) && unlocked(E_OpenId.FreeReward),
    clickCallback: openFirst('UI_FreeRewardDlg', E_ActGroup.FreeReward),
  },
  {
    Name: '连锁礼包',
    Group: E_ActGroup.FreeReward2,
    Icon: icon('act/ui_main_btn_pay_free'),
    redKey: `${E_ActFreeRewardRedKey.Chain}_${E_ActGroup.FreeReward2}`,
    hasEntry: () => hasGroup(E_ActGroup.FreeReward2),
    clickCallback: openFirst('UI_FreeRewardDlg', E_ActGroup.FreeReward2),
  },
  {
    Name: '通行证',
    Group: E_ActGroup.Pass,
    Icon: icon('act/ui_main_btn_pay_pass'),
    redKey: E_FightRedKey.ActTehui,
    hasEntry: R_ActPassRed.condition,
    clickCallback: () => show('UI_ActPassView'),
  },
  {
    Name: '特惠活动',
    Group: E_ActGroup.Container,
    Icon: icon('act/ui_main_btn_pay_activity'),
    redKey: E_FightRedKey.ActGroup,
    hasEntry: R_ActGoupRed.condition,
    clickCallback: () => show('UI_ActContainer4View2'),
  },
  {
    Name: '金猪罐',
    Group: E_ActGroup.PiggyBank,
    Icon: icon('act/ui_main_btn_pay_piggBank'),
    redKey: '',
    hasEntry: () => hasGroup(E_ActGroup.PiggyBank) && unlocked(E_OpenId.PiggyBank),
    clickCallback: openFirst('UI_RichPigDlg', E_ActGroup.PiggyBank),
  },
  {
    Name: '限时礼包',
    Group: E_ActGroup.Limit,
    Icon: icon('act/ui_main_btn_pay_limitGift'),
    redKey: E_FightRedKey.ActLimit,
    hasEntry: R_ActLimitRed.condition,
    clickCallback() {
      if (R_ActLimitRed.condition()) show('UI_LimitBuyDlg', { act: fm.actCtrl.getActsByGroup(E_ActGroup.Limit)[0] });
      else fm.uiCtrl.showMsgTxt('活动已结束');
    },
  },
];

// Guide steps find a button by `Group`. Buttons without an activity have a group number of their own.
const right: readonly Entrance[] = [
  {
    Name: '任务',
    Group: 9,
    Icon: icon('entrance/ui_main_btn_task'),
    redKey: E_FightRedKey.Task,
    hasEntry: () => unlocked(E_OpenId.DailyTask),
    clickCallback: () => fm.taskCtrl.openMissionDlg(),
  },
  {
    Name: '英雄扭蛋',
    Group: 10,
    Icon: icon('entrance/ui_main_btn_gacha'),
    redKey: E_IslandRedKey.Gacha,
    hasEntry: () => unlocked(E_OpenId.Gacha),
    clickCallback: () => show('UI_DrawView'),
  },
  {
    Name: '千抽福利',
    Group: E_ActGroup.ThousandDraw,
    Icon: icon('act/ui_main_btn_card_get'),
    redKey: E_FightRedKey.ActThousandDraw,
    hasEntry: R_ActThousandDrawRed.condition,
    clickCallback: openFirst('UI_FreeDrawView', E_ActGroup.ThousandDraw),
  },
  {
    Name: '幸运转盘',
    Group: E_ActGroup.LuckyWheel,
    Icon: icon('act/ui_main_btn_lucky'),
    redKey: E_FightRedKey.ActLuckyWheel,
    hasEntry: R_ActLuckyWheelRed.condition,
    clickCallback: openFirst('UI_LuckyWheelView', E_ActGroup.LuckyWheel),
  },
  {
    Name: '七日签到',
    Group: 11,
    Icon: icon('entrance/ui_main_btn_sign'),
    redKey: E_ActSevenDaySignRedKey.All,
    hasEntry: ActSevenDaySignRed.condition,
    clickCallback: () => show('UI_SevenDaySignDlg'),
  },
];

/** The entrance buttons at the left and the right of the home page, from top to bottom, and the tiles of the guild. */
export const ActUtil = {
  getLeftEntrance: (): readonly Entrance[] => left,
  getRightEntrance: (): readonly Entrance[] => right,
  getCampEntrance: (): readonly CampEntrance[] => campEntrances,
};
