import { E_ItemType, E_JumpType as Way } from '../enums';
import { E_ItemId } from '../vocabulary';
import { find, rowsOf } from './rules';

type Reward = readonly (readonly number[])[];

const rewards = (rows: readonly { Reward: Reward }[]): Reward[] => rows.map(({ Reward }) => Reward);
const sold = (section: number): Reward[] => rewards(rowsOf('Shop').filter(({ Type }) => Type === section));
/** A draw also leads to the section of the shop that sells its tickets. */
const drawn = (drop: number): Reward[] => [find('Drop', drop)?.Reward ?? [], ...sold(3)];

/** What players get where a way leads. */
const given: Partial<Record<Way, () => Reward[]>> = {
  [Way.MainFight]: () => rowsOf('Stage').flatMap(({ Reward, Award1, Award2, Award3 }) => [Reward, Award1, Award2, Award3]),
  [Way.AdvancedGacha]: () => drawn(4),
  [Way.NormalBox]: () => drawn(1),
  [Way.AdvancedBox]: () => drawn(2),
  [Way.CanteenGet]: () => [[[E_ItemId.Energy]]],
  [Way.DailyTask]: () => rewards([...rowsOf('DailyTask'), ...rowsOf('DailyTaskBox')]),
  [Way.StaminaPatrol]: () => rowsOf('Stage').map(({ PatrolReward }) => PatrolReward),
  [Way.StaminaGet]: () => sold(4),
  [Way.EquipDismantle]: () => rowsOf('EquipStage').map(({ ReturnItem }) => ReturnItem),
  [Way.ShopBuyMaterial]: () => sold(1),
  [Way.ShopBuyGold]: () => sold(2),
  [Way.Rename]: () => [[[E_ItemId.Rename]]],
  [Way.OnlineWheel]: () => rewards([...rowsOf('OnlineWheelTime'), ...rowsOf('OnlineWheel')]),
  [Way.Endless]: () => [
    ...rewards([...rowsOf('EndlessReward'), ...rowsOf('EndlessRankReward')]),
    ...rowsOf('EndlessRankReward').map(({ DailyReward }) => DailyReward),
    ...sold(5),
  ],
  [Way.Loong]: () => [...rewards([...rowsOf('LoongStage'), ...rowsOf('LoongShop')]), ...sold(6)],
  [Way.BossTrial]: () => [
    ...rowsOf('BossTrialConfig').flatMap(({ Reward1, Reward2 }) => [Reward1, Reward2]),
    ...rewards(rowsOf('BossTrialRankReward')),
  ],
  [Way.Draw2]: () => drawn(5),
  [Way.Gacha2]: () => drawn(6),
  [Way.ShopGem]: () => rewards(rowsOf('DiamondPay')),
  [Way.Camp]: () =>
    rewards([...rowsOf('CampShop'), ...rowsOf('CampBargain'), ...rowsOf('CampDonate'), ...rowsOf('CampTask'), ...rowsOf('CampBossReward')]),
  [Way.Dungeon1]: () => rowsOf('Dungeon1Stage').flatMap(({ Reward1, Reward2 }) => [Reward1, Reward2]),
  [Way.Dungeon2]: () => rowsOf('Dungeon2Stage').flatMap(({ Reward1, Reward2 }) => [Reward1, Reward2]),
  [Way.PVP]: () => [...rowsOf('PVPRankReward').flatMap(({ Reward, DailyReward }) => [Reward, DailyReward]), [[E_ItemId.PvpTicket]]],
};

/** Items that serve as well: what pays for the stars of any weapon, or what is merged into the item. */
function substituteOf({ Id, Type }: { Id: number; Type: number }): number {
  if (Type === E_ItemType.UmbrixCore) return E_ItemId.WeaponSoul;
  if (Type === E_ItemType.Rune) return Id - 1;
  return Id === E_ItemId.HeroBox ? E_ItemId.HeroShard : Id;
}

/** Whether players find the item where the way leads. */
export function leadsTo(way: Way, item: { Id: number; Type: number }): boolean {
  const wanted = [item.Id, substituteOf(item)];
  return given[way]?.().some((reward) => reward.some(([id = 0]) => wanted.includes(id))) ?? false;
}
