import { fm, show } from '../../framework';
import { E_ShopType } from '../Shop/stalls';
import { RemoteUtil } from '../shared/RemoteUtil';
import { E_CampRedKey } from './E_CampRedKey';

/** A tile on the guild's screen. Its picture carries the name. */
export interface CampEntrance {
  readonly Name: string;
  Icon(): string;
  readonly redKey: string;
  clickCallback(): void;
}

const tile = (picture: number) => (): string => RemoteUtil.getPng(`/img/camp/ui_camp_panel_${picture}`);

export const campEntrances: readonly CampEntrance[] = [
  { Name: '营地捐献', Icon: tile(1), redKey: E_CampRedKey.Donate, clickCallback: () => show('UI_CampDonateView') },
  { Name: '营地首领', Icon: tile(2), redKey: E_CampRedKey.Boss, clickCallback: () => show('UI_CampBossView') },
  { Name: '营地任务', Icon: tile(3), redKey: E_CampRedKey.Task, clickCallback: () => fm.taskCtrl.openCampMissionDlg() },
  { Name: '营地商店', Icon: tile(4), redKey: E_CampRedKey.Shop, clickCallback: () => show('UI_ShopTempDlg', { type: E_ShopType.Camp }) },
  { Name: '营地夺宝', Icon: tile(5), redKey: E_CampRedKey.OneKnife, clickCallback: () => show('UI_CutABladeDlg') },
];
