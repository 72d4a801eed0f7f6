import type { Slime } from './Slime';

/** Its skeleton or frames, by the names of `E_MonsActionType`. */
export class Poses {
  constructor(protected readonly monster: Slime) {}

  setSpineAni(_pose: string, _loop: boolean, _done?: () => void): void {}

  /** One pose, then another. */
  setSpineMixAni(_pose: string, _loop: boolean, _next: string, _nextLoop: boolean, _done?: () => void): void {}

  skillSpineAni(): void {}

  /** As fast as the battle. */
  updateAniTimeScale(): void {}
}
