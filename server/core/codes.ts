import * as Proto from '../../src/auto/other/Proto';

type Short<E, Prefix extends string> = { readonly [K in keyof E as K extends `${Prefix}_${infer Name}` ? Name : never]: E[K] };

/** The members of a message enum without the enum's name in front. */
function short<E extends object, Prefix extends string>(members: E, prefix: Prefix): Short<E, Prefix> {
  const entries = Object.entries(members).filter(([key]) => key.startsWith(`${prefix}_`));
  return Object.fromEntries(entries.map(([key, value]) => [key.slice(prefix.length + 1), value])) as Short<E, Prefix>;
}

export const Reason = short(Proto.ItemChangeReason, 'ItemChangeReason');
/** Kinds of tasks, by what they count. */
export const Task = short(Proto.TaskType, 'TaskType');
/** Red dots that the server lights. */
export const Red = short(Proto.SystemRedType, 'SystemRedType');
/** Purposes of rewarded videos. */
export const Video = short(Proto.RewardVideoReason, 'RewardVideoReason');
export const Privilege = short(Proto.PrivilegeType, 'PrivilegeType');
export const ItemType = short(Proto.ItemType, 'ItemType');
