import type { FrameCmd } from '../control/FrameCmd';
import { E_Game2EntityState, E_Game2EntityType } from '../control/Game2Const';
import type { Game2Entity } from './Game2Entity';
import { heroCmd } from './heroCmd';
import { monsterCmd } from './monsterCmd';

type Rules = Partial<Record<E_Game2EntityState, (role: Game2Entity) => FrameCmd>>;

const monster: Rules = { [E_Game2EntityState.Idle]: monsterCmd, [E_Game2EntityState.Move]: monsterCmd };

/** How each kind of role decides, by its state. In states without a function the role does nothing. */
export const FrameCmdFactory: Record<E_Game2EntityType, Rules> = {
  [E_Game2EntityType.Hero]: { [E_Game2EntityState.Idle]: heroCmd, [E_Game2EntityState.Move]: heroCmd },
  [E_Game2EntityType.Monster1]: monster,
  [E_Game2EntityType.Monster2]: monster,
  [E_Game2EntityType.Monster3]: monster,
  [E_Game2EntityType.Monster4]: monster,
  [E_Game2EntityType.Monster5]: monster,
  [E_Game2EntityType.Monster6]: monster,
};
