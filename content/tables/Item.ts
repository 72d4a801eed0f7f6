import { int, ints, ref, refs, table, text } from './columns';

/**
 * One row for each item id that can be owned, shown or rewarded.
 *
 * - fixed ids: 1 Gold, 2 Diamond, 3 Energy, 4 Exp, 5 DailyTaskActive, 6 WeelkyTaskActive, 7 SevenDayActive, 8 EndlessTicket, 9 DragonTicket
 * - fixed ids: 25 NormalBoxKey, 26 AdvancedBoxKey, 27 NormalCard, 28 AdvancedCard, 39 LuckyWheelTicket, 41 DragonCoin, 42 Draw2Ticket, 43 Gacha2, 61 PvpTicket, 62 TeamTicket, 93 FlipTicket, 94 CampActive, 96 CampContribute, 98 Rename, 99999 TaskScore
 * - every Equipment, Rune, Pet and HeroBase id has an Item row of the same id, so these ids must not overlap
 * - rows 3 to 6 have Type 13 (Virtual): item pushes carry gains for them, not totals
 * - equipment: Type 7, DlgType 6, Value1[0] = own id; gem: Type 6, DlgType 5
 * - core item: Type 15, DlgType 4, Value1[0] = CoreBase row; weapon item: Type 11, Value1[0] = UmbrixCore row
 * - choice box: Type 12, DlgType 2, OptionalId; merging fragment: DlgType 8, OptionalId
 * - a prize of the wheel draw has Value1[0] = CoreBase row
 * - no usable item of Type 14 (ChestBox): the choice dialog cannot open it
 */
export const Item = table(
  'Item',
  {
    Id: int,
    /** An E_ItemType of the configuration (0 to 17). */
    Type: int,
    /** Name. */
    Name: text,
    /** Description. */
    Desc: text,
    /** 1 to 7. */
    Quality: int,
    /** Picture name in the UI package "Common"; empty = the id. */
    Icon: text,
    /** Information dialog: 1 plain, 2 choice box, 3 hero, 4 core, 5 gem, 6 equipment, 8 merge. */
    DlgType: int,
    /** First element by kind: Equipment row (Type 7), CoreBase row (DlgType 4), UmbrixCore row (Type 11). */
    Value1: ints,
    /** Jump rows of the "where to get it" list. */
    AccessPathJump: refs('Jump'),
    /** ItemOptional row of a choice box or of a merge. */
    OptionalId: ref('ItemOptional'),
    IsUse: int,
  },
  [],
);
