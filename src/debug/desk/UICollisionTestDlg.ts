import { UI_CollisionTestDlg } from '../../auto/Test/UI_CollisionTestDlg';
import { RADIANS } from '../../engine';
import { Graphics } from '../../engine/core/pixi';
import { bindUI, Geometry, type I_Shape, LayerType, TouchHandler } from '../../framework';
import { MathUtil } from '../../modules/shared/MathUtil';

declare module '../../framework' {
  interface Screens {
    UI_CollisionTestDlg: UICollisionTestDlg;
  }
}

const RED = 0xff0000;
const WHITE = 0xffffff;
const TURN = 15;

interface Piece {
  kind: 'rect' | 'sector' | 'circle';
  shape: I_Shape;
}

/** All overlap at the beginning, in the upper left corner. */
const pieces = (): Piece[] => [
  { kind: 'rect', shape: { x: 0, y: 0, width: 200, height: 100, rotation: 0 } },
  { kind: 'rect', shape: { x: 0, y: 0, width: 200, height: 100, rotation: 10 } },
  { kind: 'sector', shape: { x: 100, y: 0, radiu: 200, width: 120, rotation: 0 } },
  { kind: 'sector', shape: { x: 100, y: 110, radiu: 100, width: 220, rotation: 0 } },
  { kind: 'circle', shape: { x: 200, y: 0, radiu: 200 } },
];
/** Order in which the finger finds them, by their places in the list. */
const FOUND = [4, 0, 1, 2, 3];

/** Unlike the test of battles, this one is exact for a single point, too. */
const sectorXcircle = (sector: I_Shape, circle: I_Shape): boolean =>
  Geometry.circleCircle(sector.x, sector.y, sector.radiu ?? 0, circle.x, circle.y, circle.radiu ?? 0) &&
  Geometry.sectorCircle(sector, circle);

const meets: Record<string, (a: I_Shape, b: I_Shape) => boolean> = {
  rectrect: (a, b) => Geometry.rectRect(a, b),
  rectsector: (a, b) => Geometry.rectSector(a, b),
  rectcircle: (a, b) => Geometry.rectCircle2(a.x, a.y, a.width ?? 0, a.height ?? 0, b.x, b.y, b.radiu, a.rotation),
  sectorsector: (a, b) => Geometry.sectorSector(a, b),
  sectorcircle: sectorXcircle,
  circlecircle: (a, b) => Geometry.circleCircle(a.x, a.y, a.radiu ?? 0, b.x, b.y, b.radiu ?? 0),
};

/** Shapes that can be dragged, and turned by a tap. Overlapping shapes are red. */
@bindUI()
export class UICollisionTestDlg extends UI_CollisionTestDlg {
  override trayName = LayerType.dlg;
  readonly #pieces = pieces();
  readonly #pen = new Graphics();
  readonly #touch = new TouchHandler(true);
  #held: Piece | undefined;

  override onCreate(): void {
    this.btn_touch.node.addView(this.#pen);
    this.#touch.initToucher(this.btn_touch.node, this, false);
    this.#draw();
  }

  override onDispose(): void {
    this.#touch.dispose();
  }

  onTouchStart(x: number, y: number): void {
    const finger: Piece = { kind: 'circle', shape: { x, y, radiu: 0 } };
    this.#held = FOUND.flatMap((i) => this.#pieces[i] ?? []).find((piece) => overlap(piece, finger));
  }

  onPan(x: number, y: number): void {
    if (this.#held) Object.assign(this.#held.shape, { x, y });
    this.#draw();
  }

  onTap(): void {
    if (this.#held) this.#held.shape.rotation = (this.#held.shape.rotation ?? 0) + TURN;
    this.#draw();
  }

  #draw(): void {
    const pen = this.#pen.clear();
    let color = WHITE;
    for (const piece of this.#pieces) {
      color = this.#pieces.some((other) => other !== piece && overlap(piece, other)) ? RED : WHITE;
      outline(pen, piece);
      pen.fill({ color, alpha: 0.7 });
    }
    // The path of a boomerang, in the colour of the circle.
    for (let i = 0; i < 100; i++) {
      const { x, y } = MathUtil.dartBezierTrace({ x: 375, y: 500 }, { x: 375, y: 800 }, { x: 375, y: 500 }, i / 100);
      pen.circle(x, y, 2);
    }
    pen.fill(color);
  }
}

function overlap(a: Piece, b: Piece): boolean {
  const test = meets[a.kind + b.kind];
  return test ? test(a.shape, b.shape) : (meets[b.kind + a.kind]?.(b.shape, a.shape) ?? false);
}

function outline(pen: Graphics, { kind, shape }: Piece): void {
  const { x, y, width = 0, height = 0, radiu = 0, rotation = 0 } = shape;
  const turn = rotation * RADIANS;
  if (kind === 'circle') pen.circle(x, y, radiu);
  else if (kind === 'sector') {
    const half = (width / 2) * RADIANS;
    pen
      .moveTo(x, y)
      .arc(x, y, radiu, turn - half, turn + half)
      .closePath();
  } else {
    const corners = [
      [1, 1],
      [1, -1],
      [-1, -1],
      [-1, 1],
    ] as const;
    pen.poly(
      corners.map(([right, down]) => {
        const [w, h] = [(right * width) / 2, (down * height) / 2];
        return { x: x + w * Math.cos(turn) - h * Math.sin(turn), y: y + w * Math.sin(turn) + h * Math.cos(turn) };
      }),
    );
  }
}
