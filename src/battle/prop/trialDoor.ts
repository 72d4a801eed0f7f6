import { Cfg, fm } from '../../framework';
import { figureOf } from '../../modules/shared/figureOf';
import type { EventRecord } from '../contracts';
import { E_DemoType, E_PropTag } from '../data/enums';
import { DoorSpName } from '../data/names';
import { CSpine } from '../role/CSpine';
import { labelColor } from './cardText';
import type { GateDoor } from './GateDoor';
import type { PropGroup } from './PropGroup';

interface Trial {
  id: number;
  name: string;
  /** Key of the skeleton. */
  spine: string;
  scale?: number;
  y?: number;
  action?: string;
}

/** What a row of `TryPlay` offers on trial, by `E_DemoType`. */
const trials: Readonly<Record<number, (id: number) => Trial | undefined>> = {
  [E_DemoType.Hero](id) {
    const row = Cfg.get('HeroBase', Cfg.get('TryPlay', id)?.HeroId ?? 0);
    return row && { id: row.Id, name: row.Name, spine: row.Spine, scale: 0.3, y: -40 };
  },
  [E_DemoType.Pet](id) {
    const row = Cfg.get('Pet', Cfg.get('TryPlay', id)?.PetId ?? 0);
    return row && { id: row.Id, name: row.Name, spine: figureOf(row.Spine) };
  },
  [E_DemoType.Weapon](id) {
    const row = Cfg.get('UmbrixCore', Cfg.get('TryPlay', id)?.WeaponId ?? 0);
    return row && { id: row.Id, name: row.Name, spine: figureOf(row.Spine), scale: 0.8 };
  },
  [E_DemoType.Skill](id) {
    const trial = Cfg.get('TryPlay', id);
    const row = Cfg.get('CoreBase', trial?.SkillId ?? 0);
    if (!trial || !row) return undefined;
    fm.GameCtrl.coreList.set(row.Id, Math.max(trial.SkillLv, fm.GameCtrl.getCoreLevel(row.Id)));
    return { id: row.Id, name: row.Name, spine: figureOf(row.BattleSpine), scale: 0.5, action: 'idle2' };
  },
};

/** A door that offers a hero, pet, weapon or core on trial. A trial hero can be taken after his attributes have been received. */
export function trialDoor(door: GateDoor, { EventValue1: [id = 0], EventValue2: [kind = 0] }: EventRecord, group: PropGroup): boolean {
  const trial = trials[kind]?.(id);
  if (!trial) return false;
  door.open(group.propDoor, E_PropTag.DemoDoor, DoorSpName.RedDoor, '召唤', labelColor(4));
  const show = (): void => {
    door.gift = { DemoType: kind, DemoId: trial.id, doorStr: `${trial.name} 试用` };
    showFigure(door, trial);
  };
  if (kind !== E_DemoType.Hero) show();
  else
    fm.GameCtrl.requests.CS_InitPlayerTemp(id, () => {
      if (group.isValid) show();
    });
  return true;
}

function showFigure({ face }: GateDoor, { spine, scale, y, action }: Trial): void {
  const figure = face?.getChild('spine')?.getComponent(CSpine);
  if (!figure) return;
  if (scale) figure.node.setScale(scale);
  if (y !== undefined) figure.node.y = y;
  figure.loadSpine(spine, () => {
    if (figure.loaded && action) figure.setAnimation(0, action, true);
  });
}
