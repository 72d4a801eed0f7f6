import { E_JumpType } from '../../../content/enums';
import { E_ActGroup } from '../../../content/vocabulary';
import { fm, show } from '../../framework';
import { jumps, showOnce } from '../shared/jumps';

const tellClosed = (): void => fm.uiCtrl.showMsgTxt('活动未开启');

jumps({
  [E_JumpType.OnlineWheel]: {
    open: (done) => {
      const [actInfo] = fm.actCtrl.getActsByGroup(E_ActGroup.LuckyWheel);
      if (actInfo) showOnce('UI_LuckyWheelView', { actInfo }, done);
      else tellClosed();
    },
  },
  [E_JumpType.ThousandDraws]: {
    open: (done) => {
      const [actInfo] = fm.actCtrl.getActsByGroup(E_ActGroup.ThousandDraw);
      if (actInfo) show('UI_FreeDrawView', { actInfo }, done);
      else tellClosed();
      return Boolean(actInfo);
    },
  },
});
