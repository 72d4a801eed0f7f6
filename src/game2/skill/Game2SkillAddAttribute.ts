/** Values of a skill that bonuses can change. CF is a coefficient, Add an addend; the second half are the values themselves. */
export enum E_Game2SkillAddAttribute {
  None = 'None',
  RngCF = 'RngCF',
  DmgCF = 'DmgCF',
  LaunchCountAdd = 'LaunchCountAdd',
  SpdCF = 'SpdCF',
  PenNumAdd = 'PenNumAdd',
  BounceCountAdd = 'BounceCountAdd',
  DurationCF = 'DurationCF',
  TargetNumAdd = 'TargetNumAdd',
  CDCF = 'CDCF',
  DmgIntervalCF = 'DmgIntervalCF',
  LaunchNumAdd = 'LaunchNumAdd',
  CritRateAdd = 'CritRateAdd',
  CritDmgCFAdd = 'CritDmgCFAdd',
  BoundaryReboundAdd = 'BoundaryReboundAdd',
  AtkScopeTypeValue = 'AtkScopeTypeValue',
  Rng = 'Rng',
  Dmg = 'Dmg',
  LaunchCount = 'LaunchCount',
  Spd = 'Spd',
  DmgType = 'DmgType',
  PenNum = 'PenNum',
  BounceCount = 'BounceCount',
  Duration = 'Duration',
  TargetNum = 'TargetNum',
  CD = 'CD',
  DmgInterval = 'DmgInterval',
  LaunchNum = 'LaunchNum',
  CritRate = 'CritRate',
  CritDmgCF = 'CritDmgCF',
  BoundaryRebound = 'BoundaryRebound',
  AtkScopeTypeValueCF = 'AtkScopeTypeValueCF',
}

export type Game2SkillAddAttribute = Record<E_Game2SkillAddAttribute, number>;

export const newSkillAddAttribute = (): Game2SkillAddAttribute =>
  Object.fromEntries(Object.values(E_Game2SkillAddAttribute).map((name) => [name, 0])) as Game2SkillAddAttribute;
