import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { ItemBase, SCPatrolInfo } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, DATE, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { setting } from '../shared/settings';
import { E_PatrolCtrl, E_PatrolType } from './E_Patrol';

declare module '../../framework' {
  interface Facade {
    patrolCtrl: PatrolCtrl;
  }
}

/** Rewards that gather with time while the player is away. */
@bindCtrl()
export class PatrolCtrl extends BaseCtrl<Events<E_PatrolCtrl>> {
  static override CLS_NAME = 'patrolCtrl';

  /** Id of the `Stage` row whose rewards gather. */
  stageId = 1;
  /** Seconds since the last claim. */
  patrolTime = 0;
  rewards: ItemBase[] = [];
  /** Rewards per hour. */
  rewardSpeed: ItemBase[] = [];
  /** Fast patrols left for stamina; -1: unlimited. */
  remainingTries = 0;
  /** Fast patrols left for a video. */
  videoTime = 0;
  /** Time at which nothing more gathers, in seconds of the server's clock; 0 before the first answer. */
  patrolEndTime = 0;

  /** `wait`: as for any request. */
  CS_PatrolInfo(StageId: number, wait?: boolean): void {
    Server.request(Msg_Protocol.Patrol_Info, { StageId }, (info) => this.SC_PatrolInfo(info), undefined, { wait });
  }

  SC_PatrolInfo(info: SCPatrolInfo): void {
    this.stageId = info.StageId;
    this.patrolTime = info.PatrolTime;
    this.rewards = info.rewards;
    this.rewardSpeed = info.TimePatrolReward;
    this.remainingTries = info.remainingTries;
    this.videoTime = info.VideoTime;
    const hours = setting(E_GlobalConfigKey.MaxPatrolTime);
    this.patrolEndTime = DATE.sec - info.PatrolTime + hours * DATE.TimeConst.S_Hour;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.PatrolReward);
    this.emit(E_PatrolCtrl.PatrolInfo);
  }

  CS_GetPatrolReward(PatrolType: E_PatrolType): void {
    Server.request(Msg_Protocol.Patrol_GetReward, { PatrolType }, () => {
      if (PatrolType === E_PatrolType.Fast && this.remainingTries > 0) this.remainingTries -= 1;
      this.SC_GetPatrolReward();
    });
  }

  SC_GetPatrolReward(): void {
    this.emit(E_PatrolCtrl.PatrolReward);
  }
}
