import { E_EquipType, E_RarityType } from '../enums';
import { code, int, server, table, text } from './columns';

/** By stage. */
const materials = ['布', '皮', '藤', '铜', '铁', '银', '金', '星光'];
export const EQUIP_STAGES = materials.length;

/** The id contains slot, stage and quality: 1 40 3 05 is slot 4, stage 3, quality 5. */
export const pieceId = (slot: number, stage: number, quality: number): number => 100000 + 10000 * slot + 100 * stage + quality;

/** Stage of the equipment that can be found on a main stage. */
export const pieceStage = (stage: number): number => Math.min(EQUIP_STAGES, 1 + Math.floor(stage / 8));

/** Additional attack of all pieces but those of the lowest quality, so that new players notice their first finds. */
const FOUND = 12;

/**
 * One row for each equipment piece kind.
 */
export const Equipment = table(
  'Equipment',
  {
    Id: int,
    Name: text,
    /** Slot. */
    Type: code(E_EquipType),
    /** Stage, from 1. */
    Stage: int,
    Quality: code(E_RarityType),
    Atk: server(int),
  },
  // One piece for each slot, stage and quality. A common piece of a new stage is better than an epic one of the stage before.
  // Quality brings more attributes, and counts for the set.
  ['帽子', '上衣', '项链', '手套', '戒指', '鞋子'].flatMap((slot, type) =>
    materials.flatMap((material, stage) =>
      [1, 2, 3, 4, 5, 6, 7].map((quality) => ({
        Id: pieceId(type + 1, stage + 1, quality),
        Name: `${material}${slot}`,
        Type: type + 1,
        Stage: stage + 1,
        Quality: quality,
        Atk: Math.round(8 * (stage + 1) ** 1.8 * (1 + 0.15 * (quality - 1))) + (quality > 1 ? FOUND : 0),
      })),
    ),
  ),
);
