import type { Wanderer } from '../Wanderer';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

/** Keeps running until the figure's skeleton is loaded. */
export class IslandB3isLoaded extends BehaviorNode<Wanderer> {
  protected override tick({ target }: Tick<Wanderer>): Status {
    return target.isLoaded ? Status.SUCCESS : Status.RUNNING;
  }
}
