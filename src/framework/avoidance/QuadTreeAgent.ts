import { type Box, QuadTreeCircle, type QuadTreeShape } from '../../engine';
import { Agent } from './Agent';

const circle = new QuadTreeCircle();

/** An agent that can be stored in a quadtree. */
export class QuadTreeAgent extends Agent implements QuadTreeShape {
  qtIndex(area: Readonly<Box>): number[] {
    circle.x = this.position_.x;
    circle.y = this.position_.y;
    circle.r = this.radius_;
    return circle.qtIndex(area);
  }
}
