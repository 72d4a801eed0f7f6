import type { Mode } from './Mode';
import { stage } from './stage';

/** What all battles outside the adventure have in common. */
export const challenge: Mode = {
  ...stage,
  mapId: () => 0,
  isStage: false,
  hasStageRow: false,
  hasEquipmentChoices: false,
  preview: () => [],
};

/** Pictures of a land's ground. */
export const groundOf = (land: string): string[] => [1, 2].map((half) => `bg_scene_${land}_${half}`);
