import { Cfg, type Row } from '../../framework';

/** The core that an item is a shard of. */
export function coreOfShard(shard: number): Row<'CoreBase'> | undefined {
  const core = Cfg.allArr('CoreBase').find(({ PetShard }) => PetShard === shard);
  if (!core) console.warn(`找不到该技能${shard}`);
  return core;
}
