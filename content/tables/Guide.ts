import { int, ints, ref, table, text, texts } from './columns';

/**
 * One row for each step of the tutorial; also the locator of a function button.
 *
 * - the ids in GlobalConfig 67, FunctionEnabled.guideId and TaskTypeDesc.Guide exist; every NextId above 0 exists
 * - two rows with the same trigger: the higher Id wins
 * - a step that Record saves can be reached from the bare home page
 * - an empty text in Comps ends the path; "3" counts as index 3
 * - no Jump in the first step of a triggered guide
 */
export const Guide = table(
  'Guide',
  {
    Id: int,
    /** [type, value] that starts the guide at this step: 1 level, 2 stage cleared, 3 function unlocked; empty = none. */
    TriggerType: ints,
    /** Guide id saved on the server when the step starts; -1 = finished, 0 = nothing saved. */
    Record: int,
    /** Next step; -1 = end, 0 = the step stays. */
    NextId: int,
    /** Jump row opened when the step starts; 0 = none. */
    Jump: ref('Jump'),
    /** 1 = offers the first recharge on the next home page; other values nothing. */
    EndOprate: int,
    /** Layer of the target, such as "base_layer". */
    Tray: text,
    /** Binder class of the view that holds the target, such as "UI_MainPage". */
    Layer: text,
    /** Path of child names, indexes and list keys down to the object that owns the click handler. */
    Comps: texts,
    /** 0 or 1, page of the overlay. */
    IsForce: int,
    /** Tip text beside the target; empty = none. */
    Chat: text,
    /** 0 = click the target and go on, 1 = go on only; any other value locks the player. */
    ClickType: int,
  },
  [],
);
