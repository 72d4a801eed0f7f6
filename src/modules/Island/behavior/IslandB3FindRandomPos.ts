import { IslandB3FindNearPos } from './IslandB3FindNearPos';

/** Same as `IslandB3FindNearPos`, because the grounds are small. */
export class IslandB3FindRandomPos extends IslandB3FindNearPos {}
