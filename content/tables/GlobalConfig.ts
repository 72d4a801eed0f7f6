import { WHOLE } from '../units';
import { E_GlobalConfigKey } from '../vocabulary';
import { int, intRows, ints, table } from './columns';
import { find, fixed, must, rowsOf, valuesOf } from './rules';

/** Pictures that settings count. */
const flags: Readonly<Record<number, string>> = { 87: 'ui_union_flag_logo_', 88: 'ui_union_flag_' };

/**
 * One global setting per row, read by fixed row id.
 *
 * - 1 PowerRestoreDuration: IntArrayValue [stamina cap, seconds per point]; the client takes the cap from the server
 * - 2 MaxPatrolTime: IntValue, hours
 * - 12 LevelBoxConfition: IntArrayValue, three chest thresholds in 1/10000 of full health, ascending
 * - 15 CanteenFoodMax: IntValue, most foods stored
 * - 16 CanteenFoodGetTime: IntArrayValue, hours of the day, ascending
 * - 17 CanteenFoodGetCnt: IntArrayValue, stamina of the food of the same position in row 16
 * - 21 CoreMaxLevel: IntValue, equals the last CoreLevel row
 * - 22 HeroMaxLevel: IntValue
 * - 23 HeroMaxStar: IntValue
 * - 24 PetMaxStar: IntValue, equals the last ExtraAttr column of Pet
 * - 25 MaxQuality: IntValue, highest equipment quality (filter lists)
 * - 26 RuneLeastCanRefineQuality: IntValue
 * - 29 DefaultPetId: IntValue, a Pet row
 * - 34 UmbrixMaxStar, also named MaxUmbrixStar: IntValue
 * - 35 EquipMaxStage: IntValue, highest equipment stage (filter lists)
 * - 41 MaxStage: IntValue, last stage number with a chapter record
 * - 52 CanteenFoodSaveTime: IntValue, seconds a food is kept
 * - 58 MonLineType: IntValue 1 = fixed cells; a missing row or another value = random cells
 * - 59 MonLineMax: IntValue, cells per row (0 or missing: 6)
 * - 60 MonLineSpace: IntValue, height of a monster row (0 or missing: 50)
 * - 62 BgMoveSpeed: IntValue, scroll speed (0 or missing: 250)
 * - 63 MonAreaLine: IntValue, monster rows per area line (0 or missing: 10)
 * - 64 DefaultUmbrixId: IntValue, an UmbrixCore row
 * - 65 MonsterStartPosY: IntValue (0 or missing: 0)
 * - 67 FirstLevelGuideIds: IntArrayValue [Guide row a, Guide row b]; a won stage starts b while a is active
 * - 68 HeroFragmentMerge: IntValue, fragments per merge
 * - 70 InsertNeedStage: IntArrayValue, five stages, one per gem socket
 * - 77 ExpDis: IntValue, distance at which experience flies to the hero (0 or missing: the built-in value)
 * - 80 MaxLevel: IntValue, highest stage that reports a result (missing: 100)
 * - 81 CampCreateCost: IntArrayValue [item id, count]
 * - 82 CoreTeamMaxLength: IntValue, slots of the core line-up
 * - 83 CampRenameCost: IntArrayValue [item id, count]
 * - 87 CampFlagNum: IntValue, guild emblems
 * - 88 CampFlagBgNum: IntValue, guild flag backgrounds
 * - 90 PetChallengeWaveOverWaitTime: IntValue, seconds between waves
 * - 91 PetUnlockIndex: IntArrayValue, one stage per slot of row 82, the first ones 0
 * - 106 EntryHeight: IntValue (0 or missing: 100)
 * - 42, 53, 54, 57, 61, 66 and 75 have names but no reader: no row needed
 */
export const GlobalConfig = table(
  'GlobalConfig',
  {
    Id: int,
    /** The setting as one number. */
    IntValue: { ...int, asset: (count, { Id }) => (flags[Id as number] ? `img/flag/${flags[Id as number]}${count}` : '') },
    /** The setting as a list. */
    IntArrayValue: ints,
    /** The setting as a list of lists; only row 66 has this form. */
    IntArray2Value: intRows,
  },
  [
    { Id: 1, IntArrayValue: [30, 600] },
    { Id: 2, IntValue: 12 },
    { Id: 12, IntArrayValue: [1, 5000, 10000] },
    { Id: 15, IntValue: 4 },
    { Id: 16, IntArrayValue: [8, 12, 18, 21] },
    { Id: 17, IntArrayValue: [5, 5, 5, 5] },
    { Id: 21, IntValue: 60 },
    { Id: 22, IntValue: 60 },
    { Id: 23, IntValue: 5 },
    { Id: 24, IntValue: 5 },
    { Id: 25, IntValue: 7 },
    { Id: 26, IntValue: 4 },
    { Id: 29, IntValue: 201 },
    { Id: 34, IntValue: 5 },
    { Id: 35, IntValue: 8 },
    { Id: 41, IntValue: 60 },
    { Id: 52, IntValue: 86400 },
    { Id: 58, IntValue: 1 },
    { Id: 59, IntValue: 6 },
    { Id: 60, IntValue: 50 },
    { Id: 62, IntValue: 250 },
    { Id: 63, IntValue: 10 },
    { Id: 64, IntValue: 1 },
    { Id: 67, IntArrayValue: [101, 102] },
    { Id: 68, IntValue: 10 },
    { Id: 70, IntArrayValue: [3, 8, 14, 22, 32] },
    { Id: 77, IntValue: 260 },
    { Id: 80, IntValue: 60 },
    { Id: 81, IntArrayValue: [2, 500] },
    { Id: 82, IntValue: 5 },
    { Id: 83, IntArrayValue: [2, 200] },
    { Id: 87, IntValue: 12 },
    { Id: 88, IntValue: 6 },
    { Id: 90, IntValue: 3 },
    { Id: 91, IntArrayValue: [0, 0, 3, 8, 15] },
  ],
);

/** Settings that need no row. */
const optional = [42, 53, 54, 57, 61, 65, 66, 75, 106];
fixed(
  GlobalConfig,
  valuesOf(E_GlobalConfigKey).filter((id) => !optional.includes(id)),
  'client and server ask for it',
);

/** A setting that is one number, for texts. */
export const setting = (id: number): number => GlobalConfig.rows.find(({ Id }) => Id === id)?.IntValue ?? 0;

/** Settings that are ids. */
const owners: Record<number, 'Pet' | 'UmbrixCore' | 'Guide'> = { 29: 'Pet', 64: 'UmbrixCore', 67: 'Guide' };
must(GlobalConfig, 'IntValue', 'ids that have a row', ({ Id, IntValue, IntArrayValue }) => {
  const owner = owners[Id];
  return !owner || [IntValue, ...IntArrayValue].every((id) => !id || find(owner, id));
});

const last = (table: 'CoreLevel' | 'HeroLevelUp' | 'HeroStarUp' | 'Quality'): number => Math.max(...rowsOf(table).keys());
/** Settings that repeat what another table ends with. */
const ends: Record<number, () => number> = {
  21: () => last('CoreLevel'),
  22: () => last('HeroLevelUp'),
  23: () => last('HeroStarUp'),
  24: () => Math.max(...[...rowsOf('Pet').values()].map((pet) => pet.Consume.length - 1)),
  25: () => last('Quality'),
  34: () => Math.max(...[...rowsOf('UmbrixCore').values()].map((weapon) => weapon.EntryList.length - 1)),
  35: () => Math.max(...[...rowsOf('Equipment').values()].map((piece) => piece.Stage)),
  80: () => setting(41),
};
must(GlobalConfig, 'IntValue', 'what the table of the setting ends with', ({ Id, IntValue }) => !ends[Id] || ends[Id]() === IntValue);

const lengths: Record<number, () => number | undefined> = {
  17: () => find('GlobalConfig', 16)?.IntArrayValue.length,
  70: () => 5,
  91: () => find('GlobalConfig', 82)?.IntValue,
};
must(
  GlobalConfig,
  'IntArrayValue',
  'as many values as places',
  ({ Id, IntArrayValue }) => !lengths[Id] || lengths[Id]() === IntArrayValue.length,
);
must(GlobalConfig, 'IntArrayValue', 'full life for the third chest: texts call it so', ({ Id, IntArrayValue }) => {
  return Id !== E_GlobalConfigKey.LevelBoxConfition || IntArrayValue[2] === WHOLE;
});
