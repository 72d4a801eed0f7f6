import { wallTime } from '../../../engine';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

/** Succeeds when the time in the property "milliseconds" is over. */
export class Wait<T> extends BehaviorNode<T> {
  protected override open({ blackboard }: Tick<T>): void {
    blackboard.memoryOf(this).since = wallTime();
  }

  protected override tick({ blackboard }: Tick<T>): Status {
    const passed = wallTime() - blackboard.memoryOf(this).since;
    return passed > Number(this.properties.milliseconds) ? Status.SUCCESS : Status.RUNNING;
  }
}
