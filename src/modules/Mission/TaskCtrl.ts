import type { TaskInfo } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';

declare module '../../framework' {
  interface Facade {
    taskCtrl: TaskCtrl;
  }
}

/** Tasks of every kind. */
@bindCtrl()
export class TaskCtrl extends BaseCtrl {
  static override CLS_NAME = 'taskCtrl';

  /** The main task. */
  taskInfo: TaskInfo | undefined;

  /** Asks for the next online gift at that server time in seconds. */
  checkNextOnlineGift(_time: number): void {}
}
