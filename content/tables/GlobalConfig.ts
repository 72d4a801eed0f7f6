import { WHOLE } from '../units';
import { E_ItemId, E_GlobalConfigKey as Key } from '../vocabulary';
import { CoreLevel } from './CoreLevel';
import { int, intRows, ints, table } from './columns';
import { EQUIP_STAGES } from './Equipment';
import { HeroLevelUp } from './HeroLevelUp';
import { HeroStarUp } from './HeroStarUp';
import { PET_STARS } from './Pet';
import { Quality } from './Quality';
import { belongs, fixed, must, valuesOf } from './rules';
import { LAST_STAGE } from './Stage';
import { stars as weaponStars } from './WeaponSkill';

/** Pictures that settings count. */
const flags: Readonly<Record<number, string>> = { [Key.CampFlagNum]: 'ui_union_flag_logo_', [Key.CampFlagBgNum]: 'ui_union_flag_' };

/** Stamina of the foods, by the hour at which they come. */
const foods = { 8: 5, 12: 5, 18: 5, 21: 5 };
/** Stages that open the places in the line-up of cores. */
const coreStages = [0, 0, 3, 8, 15];

/**
 * One row for each global setting. Highest levels, stars and stages follow from their tables.
 */
export const GlobalConfig = table(
  'GlobalConfig',
  {
    Id: int,
    /** The setting as one number. */
    IntValue: { ...int, asset: (count, { Id }) => (flags[Id as number] ? `img/flag/${flags[Id as number]}${count}` : '') },
    /** The setting as a list. */
    IntArrayValue: ints,
    /** The setting as a list of lists; only FirstLevelGuides has this form. */
    IntArray2Value: intRows,
  },
  [
    // Stamina up to which it comes back by itself, and seconds per point. The client takes the first from the server.
    { Id: Key.PowerRestoreDuration, IntArrayValue: [30, 600] },
    // Hours.
    { Id: Key.MaxPatrolTime, IntValue: 12 },
    // Life that must be left for each of the three chests.
    { Id: Key.LevelBoxConfition, IntArrayValue: [1, 5000, WHOLE] },
    // Most foods that wait for the player.
    { Id: Key.CanteenFoodMax, IntValue: 4 },
    { Id: Key.CanteenFoodGetTime, IntArrayValue: Object.keys(foods).map(Number) },
    { Id: Key.CanteenFoodGetCnt, IntArrayValue: Object.values(foods) },
    { Id: Key.CoreMaxLevel, IntValue: CoreLevel.rows.length },
    { Id: Key.HeroMaxLevel, IntValue: HeroLevelUp.rows.length },
    { Id: Key.HeroMaxStar, IntValue: HeroStarUp.rows.length - 1 },
    { Id: Key.PetMaxStar, IntValue: PET_STARS },
    { Id: Key.MaxQuality, IntValue: Quality.rows.length },
    { Id: Key.RuneLeastCanRefineQuality, IntValue: 4 },
    { Id: Key.DefaultPetId, IntValue: 201 },
    { Id: Key.UmbrixMaxStar, IntValue: weaponStars.length - 1 },
    { Id: Key.EquipMaxStage, IntValue: EQUIP_STAGES },
    { Id: Key.MaxStage, IntValue: LAST_STAGE },
    // Seconds.
    { Id: Key.CanteenFoodSaveTime, IntValue: 86400 },
    // Monsters stand 1 = in fixed cells, else anywhere. Then cells per row, and height of a row.
    { Id: Key.MonLineType, IntValue: 1 },
    { Id: Key.MonLineMax, IntValue: 6 },
    { Id: Key.MonLineSpace, IntValue: 50 },
    // Units per second that the map moves.
    { Id: Key.BgMoveSpeed, IntValue: 250 },
    // Rows of monsters per line of a stage.
    { Id: Key.MonAreaLine, IntValue: 10 },
    { Id: Key.DefaultUmbrixId, IntValue: 1 },
    // A won stage starts the second guide while the first is active.
    { Id: Key.FirstLevelGuideIds, IntArrayValue: [101, 102] },
    // Fragments per merge.
    { Id: Key.HeroFragmentMerge, IntValue: 10 },
    // Stages that open the gem sockets.
    { Id: Key.InsertNeedStage, IntArrayValue: [3, 8, 14, 22, 32] },
    // Distance from which experience flies to the hero.
    { Id: Key.ExpDis, IntValue: 260 },
    // The highest stage whose result is reported.
    { Id: Key.MaxLevel, IntValue: LAST_STAGE },
    { Id: Key.CampCreateCost, IntArrayValue: [E_ItemId.Diamond, 500] },
    { Id: Key.CoreTeamMaxLength, IntValue: coreStages.length },
    { Id: Key.CampRenameCost, IntArrayValue: [E_ItemId.Diamond, 200] },
    // Emblems of guilds, and grounds behind them.
    { Id: Key.CampFlagNum, IntValue: 12 },
    { Id: Key.CampFlagBgNum, IntValue: 6 },
    // Seconds between two waves.
    { Id: Key.PetChallengeWaveOverWaitTime, IntValue: 3 },
    { Id: Key.PetUnlockIndex, IntArrayValue: coreStages },
  ],
);

/** Settings that nothing reads, and two that are 0 and 100 without a row. */
const optional = [
  ...[Key.LibraryReward, Key.CanLevelUp, Key.LevelMonsFc, Key.PowerCF, Key.MonScale, Key.FirstLevelGuides, Key.Boss6List],
  ...[Key.MonsterStartPosY, Key.EntryHeight],
];
fixed(
  GlobalConfig,
  valuesOf(Key).filter((id) => !optional.includes(id)),
  'client and server ask for it',
);
belongs(GlobalConfig, 'IntValue', { Pet: [Key.DefaultPetId], UmbrixCore: [Key.DefaultUmbrixId] }, 'Id');
belongs(GlobalConfig, 'IntArrayValue', { Guide: [Key.FirstLevelGuideIds] }, 'Id');
must(GlobalConfig, 'IntArrayValue', 'full life for the third chest: texts call it so', ({ Id, IntArrayValue }) => {
  return Id !== Key.LevelBoxConfition || IntArrayValue[2] === WHOLE;
});
must(GlobalConfig, 'IntArrayValue', 'a stage for each of the five sockets', ({ Id, IntArrayValue }) => {
  return Id !== Key.InsertNeedStage || (IntArrayValue.length === 5 && IntArrayValue.every((stage) => stage <= LAST_STAGE));
});

/** A setting that is one number, for texts. */
export const setting = (id: Key): number => GlobalConfig.rows.find(({ Id }) => Id === id)?.IntValue ?? 0;
