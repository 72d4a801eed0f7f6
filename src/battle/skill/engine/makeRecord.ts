import type { CoreBulletLevelRow, CoreBulletRow } from '../../../auto/tables';
import type { SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';

type Levelled = Pick<SkillRecord, 'SkillCF' | 'CDCF' | 'RngCF' | 'PenNumAdd' | 'BounceCountAdd' | 'LaunchNumAdd'>;

const levelOf = (row: CoreBulletLevelRow | undefined): Levelled => ({
  SkillCF: row?.SkillCF ?? 0,
  CDCF: row?.CDCF ?? 0,
  RngCF: row?.RngCF ?? 0,
  PenNumAdd: row?.PenNumAdd ?? 0,
  BounceCountAdd: row?.BounceCountAdd ?? 0,
  LaunchNumAdd: row?.LaunchNumAdd ?? 0,
});

/** The record of a skill without upgrades, at the level of its core. */
export function makeRecord(row: CoreBulletRow, core: number, level?: CoreBulletLevelRow): SkillRecord {
  // Tables contain distances on the screen.
  const scale = GameConfig.instance.BattlefieldScale;
  const { TargetNum: _tuning, ...skill } = row;
  return {
    ...skill,
    CoreBaseId: core,
    AtkScopeTypeValue: row.AtkScopeTypeValue / scale,
    DisappearDis: row.DisappearDis / scale,
    SummonId: [...row.SummonId],
    AtkModeParam: [...row.AtkModeParam],
    Rng: [...row.Rng],
    HurtMode: row.HurtMode as SkillRecord['HurtMode'],
    ...levelOf(level),

    IsOpen: true,
    IsTeammales: false,
    LaunchCountAdd: 0,
    AtkScopeAdd: 0,
    AtkScopeTypeValueCF: 0,
    SpdCF: 0,
    DurationCF: 0,
    DmgIntervalCF: 0,
    BoundaryReboundAdd: 0,
    TargetNumAdd: 0,
    DmgCF: 0,
    Crit: 0,
    CritRateAdd: 0,
    CritDmg: 0,
    CritDmgCFAdd: 0,
    FirstTouchCirt: 0,
    FirstAtkAddHarm: 0,
    ContinueAtkAddHarm: 0,
    HitAddHarm: 0,
    BelowHpAddAttr: [],
    TimingTypeData: [],
    BounceReset: false,
    MagicLockTarget: false,
    ChainCatapuletTime: 1,
    ChainGoThroughHarm: false,
    SurbladeRepel: 0,
    SurbladeBlockBullets: false,
    SummonDatas: [],
  };
}

/** Fields of a skill that fires one projectile. */
export const single = { LaunchNum: 1, LaunchNumAdd: 0, LaunchCount: 1, LaunchCountAdd: 0 };

/**
 * A copy for one projectile or for a further firing. Its fields can be changed. Its lists are shared and can only be
 * replaced; counters of a projectile are copied. A deep copy would be too slow for the hundreds that are made per
 * second.
 */
export function copyRecord(record: SkillRecord): SkillRecord {
  const copy = { ...record };
  if (copy.ContinueChange) copy.ContinueChange = { ...copy.ContinueChange };
  if (copy.MagicLight) copy.MagicLight = { ...copy.MagicLight };
  if (copy.FewTimesData) copy.FewTimesData = copy.FewTimesData.map((entry) => ({ ...entry }));
  return copy;
}
