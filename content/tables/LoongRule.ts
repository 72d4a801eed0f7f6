import { rulePage } from './rulePage';

/** Rules text of the dragon fight. */
export const LoongRule = rulePage(
  'LoongRule',
  '每次挑战消耗1张巨龙门票。',
  '在巨龙扑倒你之前击破它的身体，造成的伤害越多，奖励越多。',
  '击退巨龙后，会出现更强大的巨龙；打出同样的伤害，奖励不会变少。',
  '龙币可以在巨龙商店中使用。',
);
