import { MILLIS } from '../../../../content/units';
import { frame } from '../../../engine';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

/** Succeeds when the time in the property "milliseconds" is over. */
export class Wait<T> extends BehaviorNode<T> {
  protected override open({ blackboard }: Tick<T>): void {
    blackboard.memoryOf(this).since = frame.seconds;
  }

  protected override tick({ blackboard }: Tick<T>): Status {
    const passed = frame.seconds - blackboard.memoryOf(this).since;
    return passed * MILLIS > Number(this.properties.milliseconds) ? Status.SUCCESS : Status.RUNNING;
  }
}
