import { bearing, type Point, random } from '../../../engine';
import type { Target } from '../../contracts';
import { between } from '../../manager/chance';
import { convertPos } from '../../manager/positions';
import { remember } from '../homing';
import type { Skill } from '../Skill';

/** Seconds. In a longer jump to a monster the map would scroll the skill off the screen. */
const LONGEST_JUMP = 0.7;

/** Flies along the Bézier curve with the four points of its flight. */
export function cubic(skill: Skill, dt: number): void {
  const { flight, node } = skill;
  const [a, b, c, d] = flight.points;
  flight.moveTime += dt;
  const t = flight.moveMaxTime > 0 ? Math.min(1, flight.moveTime / flight.moveMaxTime) : 1;
  const u = 1 - t;
  const [wa, wb, wc, wd] = [u * u * u, 3 * u * u * t, 3 * u * t * t, t * t * t];
  const x = wa * a.x + wb * b.x + wc * c.x + wd * d.x;
  const y = wa * a.y + wb * b.y + wc * c.y + wd * d.y;
  if (x !== node.x || y !== node.y) flight.face(bearing(x - node.x, y - node.y) - 90);
  node.setPosition(x, y);
  if (t < 1) return;
  flight.moveBy(null);
  flight.arrive();
}

/** Flies in a wide arc to the monster's present position. */
export function arcTo(skill: Skill, target: Target): void {
  const { node, flight } = skill;
  skill.isRound = false;
  const end = convertPos(node.parentNode, target.hitPos);
  const [dx, dy] = [end.x - node.x, end.y - node.y];
  const distance = Math.hypot(dx, dy);
  const across = Math.atan2(dy, dx) - Math.PI / 2;
  const side = random() > 0.5 ? 1 : -1;
  const width = (100 + 200 * random()) * side;
  const [x, y] = [width * Math.cos(across), width * Math.sin(across)];
  const [a, b, c, d] = flight.points;
  a.set(node.x, node.y);
  b.set(a.x + x, a.y + y - distance / 3);
  c.set(end.x + x, end.y + y + distance / 6);
  d.copy(end);
  begin(skill, distance / flight.Speed + 0.2 * random(), flight.reached(target));
}

/** Jumps onto the monster's present position. `reached` then gets the monster, or null if it is gone. */
export function jumpOnto(skill: Skill, target: Target, reached: (target: Target | null) => void): void {
  const arrived = remember(target);
  jumpTo(skill, convertPos(skill.node.parentNode, target.hitPos), () => reached(arrived()), LONGEST_JUMP);
}

function jumpTo(skill: Skill, end: Point, onEnd: () => void, longest = Infinity): void {
  const { node, flight } = skill;
  const speed = flight.Speed;
  const height = Math.floor(random() * Math.max(0, end.y - node.y)) + 200;
  const [a, b, c, d] = flight.points;
  a.set(node.x, node.y);
  b.set(a.x, a.y + height / 2);
  c.set((a.x + end.x) / 2, a.y + height);
  d.copy(end);
  begin(skill, Math.min(longest, (a.distance(end) + height) / speed + 0.2 * random()), onEnd);
}

/** Jumps to a random point nearby, and ends there. At first it hits nothing. */
export function hop(skill: Skill): void {
  const { node } = skill;
  skill.isSolid = false;
  skill.scheduleOnce(() => {
    skill.isSolid = true;
  }, 0.3);
  jumpTo(skill, { x: node.x + between(-200, 200), y: node.y + between(-60, 60) }, () => skill.RemoveSelf(true));
}

function begin({ flight }: Skill, seconds: number, onEnd: () => void): void {
  flight.start();
  flight.moveMaxTime = seconds;
  flight.moveEndCallback = onEnd;
}
