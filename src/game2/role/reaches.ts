import { Geometry } from '../../framework';
import type { Game2Entity } from './Game2Entity';

/** Reach of an attack beyond the body. */
const ARM = 45;

export const reaches = (role: Game2Entity, { x, y, r }: Game2Entity): boolean => Geometry.len(role.x, role.y, x, y) <= role.r + r + ARM;
