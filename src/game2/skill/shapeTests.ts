import { distanceToSegment } from '../../engine';
import { Geometry, type I_Shape } from '../../framework';
import { E_Game2ShapeType } from '../control/Game2Const';

type Test = (first: I_Shape, second: I_Shape) => boolean;
const never: Test = () => false;

/** Whether a circle overlaps a shape, by the kind of the shape. */
export const CircleIntersectionFactory: Record<E_Game2ShapeType, Test> = {
  [E_Game2ShapeType.Point]: (circle, { x, y }) => Geometry.len(circle.x, circle.y, x, y) < (circle.radiu ?? 0),
  [E_Game2ShapeType.Line]: (circle, line) => distanceToSegment(circle, line, { x: line.x1 ?? 0, y: line.y1 ?? 0 }) < (circle.radiu ?? 0),
  [E_Game2ShapeType.Circle]: (circle, { x, y, radiu = 0 }) => Geometry.circleCircle(circle.x, circle.y, circle.radiu ?? 0, x, y, radiu),
  [E_Game2ShapeType.Rect]: (circle, rect) => Geometry.rectCircle3(rect, circle),
  [E_Game2ShapeType.Sector]: (circle, sector) => Geometry.sectorCircle(sector, circle),
  [E_Game2ShapeType.Polygon]: never,
};

const rectCircle: Test = (rect, circle) => Geometry.rectCircle3(rect, circle);

/** Whether a rectangle overlaps a shape, by the kind of the shape. */
export const RectIntersectionFactory: Record<E_Game2ShapeType, Test> = {
  [E_Game2ShapeType.Point]: rectCircle,
  [E_Game2ShapeType.Line]: (rect, { x, y, x1 = 0, y1 = 0 }) => {
    const rotation = Geometry.verctor2angle(x1 - x, y1 - y);
    return Geometry.rectRect(rect, { x: (x + x1) / 2, y: (y + y1) / 2, width: Geometry.len(x, y, x1, y1), height: 0, rotation });
  },
  [E_Game2ShapeType.Circle]: rectCircle,
  [E_Game2ShapeType.Rect]: (rect, other) => Geometry.rectRect(rect, other),
  [E_Game2ShapeType.Sector]: (rect, sector) => Geometry.rectSector(rect, sector),
  [E_Game2ShapeType.Polygon]: never,
};
