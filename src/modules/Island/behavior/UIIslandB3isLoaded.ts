import type { Wanderer } from '../Wanderer';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

/** Nobody walks before he can be seen. */
export class IslandB3isLoaded extends BehaviorNode<Wanderer> {
  protected override tick({ target }: Tick<Wanderer>): Status {
    return target.isLoaded ? Status.SUCCESS : Status.RUNNING;
  }
}
