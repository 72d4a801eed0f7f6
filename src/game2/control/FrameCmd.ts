import type { SkillEntity } from '../skill/SkillEntity';
import { E_InputCmdType } from './Game2Const';

/** What a role does in one step. */
export class FrameCmd {
  /** Direction of a move; its length does not matter. */
  speedFoward: readonly [x: number, y: number] = [0, 0];
  /** A new role: `isHero` is 1 for the hero. `cfgId` is a row of HeroBase for the hero, of Monster for others. */
  genParams: readonly [isHero: number, cfgId: number, x: number, y: number, team: number] = [0, 0, 0, 0, 0];
  /** Skills that are released. */
  skillEntitys: SkillEntity[] = [];

  constructor(
    readonly roleId: number,
    public type = E_InputCmdType.None,
  ) {}
}
