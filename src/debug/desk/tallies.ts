import type { ItemBase, RewardBase } from '../../auto/messages';
import { Cfg } from '../../framework';
import { Server } from '../../network';

const qualities = ['普通', '精良', '稀有', '史诗', '传说', '神话', '至尊'];
const getQualityStr = (id: number): string => qualities[(Cfg.get('Item', id, true)?.Quality ?? 0) - 1] ?? '';

/** What the draws of one kind have given: number of draws, counts by item id and by quality. */
class Tally {
  #draws = 0;
  readonly #items: Record<string, number> = {};
  readonly #qualities: Record<string, number> = {};

  constructor(private readonly name: string) {}

  add(items: readonly Pick<ItemBase, 'ItemId' | 'ItemCount'>[]): void {
    this.#draws += 1;
    for (const { ItemId, ItemCount } of items) {
      const quality = getQualityStr(ItemId);
      this.#items[ItemId] = (this.#items[ItemId] ?? 0) + ItemCount;
      this.#qualities[quality] = (this.#qualities[quality] ?? 0) + 1;
    }
    console.log(`${this.name}：`, this.#draws, ', 数据：', `${JSON.stringify(this.#items)}---${JSON.stringify(this.#qualities)}`);
  }
}

interface Drawn {
  DropItemList?: ItemBase[];
  LotteryPool?: RewardBase[];
  RewardList?: ItemBase[];
}

/** Logs after each draw what all draws since this call have given: heroes and pets, pools of the lucky wheel, other rewards. */
export function tallyDraws(): void {
  const [heroes, pools, rewards] = [new Tally('测试===次数'), new Tally('测试===刷新次数'), new Tally('十连抽次数')];
  const request = Server.request.bind(Server) as (...args: unknown[]) => void;
  Server.request = (entry, body, done, ...rest) => {
    const note = (answer: object | undefined): void => {
      const { DropItemList, LotteryPool, RewardList } = (answer ?? {}) as Drawn;
      if (DropItemList) heroes.add(DropItemList);
      else if (LotteryPool) pools.add(LotteryPool.flatMap(({ Award }) => Award.slice(0, 1)));
      else if (RewardList) rewards.add(RewardList);
      done?.(answer as never);
    };
    request(entry, body, done && note, ...rest);
  };
}
