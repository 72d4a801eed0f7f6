import { IslandB3FindNearPos } from './IslandB3FindNearPos';

/** Grounds are so small that every place is near. */
export class IslandB3FindRandomPos extends IslandB3FindNearPos {}
