import { UI_AvatarCom } from '../src/auto/Common/UI_AvatarCom';
import { UI_BtnCost } from '../src/auto/Common/UI_BtnCost';
import { UI_BtnCostBig } from '../src/auto/Common/UI_BtnCostBig';
import { UI_BtnCostBig2 } from '../src/auto/Common/UI_BtnCostBig2';
import { UI_BtnCostBig3 } from '../src/auto/Common/UI_BtnCostBig3';
import { UI_ComItem } from '../src/auto/Common/UI_ComItem';
import { UI_ComItemList } from '../src/auto/Common/UI_ComItemList';
import { UI_ComItemListBag } from '../src/auto/Common/UI_ComItemListBag';
import { UI_CompHeader } from '../src/auto/Common/UI_CompHeader';
import { UI_CompStarList } from '../src/auto/Common/UI_CompStarList';
import { UI_CostList } from '../src/auto/Common/UI_CostList';
import { UI_CostList2 } from '../src/auto/Common/UI_CostList2';
import { UI_CostList3 } from '../src/auto/Common/UI_CostList3';
import { UI_DefaultFrame2 } from '../src/auto/Common/UI_DefaultFrame2';
import { UI_EquipBaseInfo } from '../src/auto/Common/UI_EquipBaseInfo';
import { UI_EquipList } from '../src/auto/Common/UI_EquipList';
import { UI_GemItem } from '../src/auto/Common/UI_GemItem';
import { UI_HeroSpineComp } from '../src/auto/Common/UI_HeroSpineComp';
import { UI_ItemCountSlider } from '../src/auto/Common/UI_ItemCountSlider';
import { UI_ParticleComp } from '../src/auto/Common/UI_ParticleComp';
import { UI_ParticleRunComp } from '../src/auto/Common/UI_ParticleRunComp';
import { UI_PetCoreCom } from '../src/auto/Common/UI_PetCoreCom';
import { UI_RewardFirstItem } from '../src/auto/Common/UI_RewardFirstItem';
import { UI_RewardItem } from '../src/auto/Common/UI_RewardItem';
import { UI_SpineShow } from '../src/auto/Common/UI_SpineShow';
import { UI_StarList } from '../src/auto/Common/UI_StarList';
import { UI_TimeCD } from '../src/auto/Common/UI_TimeCD';
import type { HeroDetail, UserEquip } from '../src/auto/messages';
import { Cfg, DATE, fm, LayerType, show, uiMgr, type View } from '../src/framework';
import type { UIHeroSpineComp } from '../src/modules/Common/view/UIHeroSpineComp';
import { KitComponent, KitGraph } from '../src/uikit';

const all = (): number[] => Cfg.allArr('Item').map((row) => row.Id);
const some = (count: number): [number, number][] => {
  const ids = all();
  return Array.from({ length: count }, (_, i) => [ids[(i * 7) % ids.length] as number, (i * 37) % 2000]);
};

/** An empty page with the frame of a dialog. */
function page(): KitComponent {
  const layer = uiMgr.getTray(LayerType.base) as KitComponent;
  layer.removeChildren(true);
  const frame = UI_DefaultFrame2.createInstance();
  frame.setPosition(15, 100);
  frame.setSize(720, layer.height - 130);
  layer.addChild(frame);
  const content = new KitComponent();
  content.setSize(layer.width, layer.height);
  content.through = true;
  return layer.addChild(content);
}

/** Places views side by side, in lines of the page's width. */
function lay(...views: [View, unknown][]): void {
  const content = page();
  let [x, y, high] = [50, 140, 0];
  for (const [view, data] of views) {
    if (x + view.width > 720) {
      x = 50;
      y += high + 24;
      high = 0;
    }
    view.setPosition(x, y);
    content.addChild(view);
    view.setUIData(data);
    x += view.width + 20;
    high = Math.max(high, view.height);
  }
}

const equips = (count: number): UserEquip[] => {
  const rows = Cfg.allArr('Equipment');
  return Array.from(
    { length: count },
    (_, i) => ({ Ulid: `e${i}`, ConfId: rows[(i * 13) % rows.length]?.Id, Atk: (i * 31) % 300 }) as UserEquip,
  );
};

function header(): void {
  const layer = uiMgr.getTray(LayerType.base) as KitComponent;
  const head = UI_CompHeader.createInstance();
  layer.addChild(head);
  head.setUIData({ topRes: [3, 1, 2] });
}

/** Gives the player items, equipment, a name and a level. */
export function prepare(): void {
  fm.itemCtrl.setItems([
    { ItemId: 1, ItemCount: 864321 },
    { ItemId: 2, ItemCount: 1280 },
    { ItemId: 11, ItemCount: 30 },
    { ItemId: 50, ItemCount: 70 },
  ]);
  Object.assign(fm.canteenCtrl, { power: 25, maxPower: 30, lastPowerTime: DATE.sec - 100 });
  Object.assign(fm.userCtrl, { UserName: '橡果小七', level: 27, exp: 500, HeadId: 300 });
  fm.equipCtrl.setAllEquips(equips(60));
  fm.equipCtrl.showingNewEquip = ['e1', 'e4'];
}

/** The cases by name. */
export const cases: Record<string, () => void> = {
  home: () => show('UI_MainPage'),
  island: () => {
    const heroes = Cfg.allArr('HeroBase').map(({ Id }) => [Id, { ConfId: Id, Star: 0 } as HeroDetail] as const);
    fm.heroCtrl.heroMap = new Map(heroes);
    fm.coreCtrl.coreTeam = [50001, 40001, 20001, 30001];
    show('UI_IslandPage');
  },
  cells: () => {
    const cells = [1, 2, 3, 8, 26, 50, 300, 110101, 130306, 160807, 200101, 200405, 200607, 701, 3300].map((itemId, i): [View, unknown] => [
      UI_ComItem.createInstance(),
      { itemId, itemNum: i % 4 ? 10 ** (i % 7) : undefined, redFunc: () => i % 5 === 0 },
    ]);
    lay(
      ...cells,
      ...[0, 1, 2].map((state): [View, unknown] => [UI_RewardItem.createInstance(), { itemId: 2, itemNum: 50, state }]),
      ...[1, 2, 3].map((lock): [View, unknown] => [UI_RewardItem.createInstance(), { itemId: 1, itemNum: 500, lock }]),
      ...[0, 1, 2, 3].map((state): [View, unknown] => [UI_RewardFirstItem.createInstance(), { itemId: 25, itemNum: 2, state }]),
      [UI_RewardFirstItem.createInstance(), { itemId: 25, itemNum: 2, isFirst: true }],
      [UI_GemItem.createInstance(), { itemId: 200305, cnt: 12 }],
      [UI_GemItem.createInstance(), { itemId: 200203 }],
    );
  },
  bars: () => {
    lay(
      [UI_AvatarCom.createInstance(), null],
      [UI_CompStarList.createInstance(), { star: 3 }],
      [UI_StarList.createInstance(), { star: 4 }],
      [UI_StarList.createInstance(), { star: 2, isDark: 1 }],
      [UI_TimeCD.createInstance(), { endTime: DATE.now + 93_784_000 }],
      [UI_TimeCD.createInstance(), { endTime: DATE.now + 93_784_000, intervalTime: 1, format: 'hh:mm:ss' }],
      [UI_ItemCountSlider.createInstance(), { max: 40, min: 1 }],
      [UI_PetCoreCom.createInstance(), { cfg: Cfg.get('CoreBase', 50003) }],
    );
    header();
  },
  prices: () => {
    const items = [
      [11, 30],
      [1, 2000],
      [2, 5000],
    ];
    lay(
      [UI_CostList.createInstance(), { items }],
      [UI_CostList.createInstance(), { items, isDark: true }],
      [UI_CostList2.createInstance(), { items }],
      [UI_CostList3.createInstance(), { items }],
      [UI_CostList3.createInstance(), { items: items.slice(0, 1) }],
      ...[UI_BtnCost, UI_BtnCostBig, UI_BtnCostBig2, UI_BtnCostBig3].map((button): [View, unknown] => {
        const made = (button as typeof UI_BtnCost).createInstance();
        made.title = '升级';
        return [made as unknown as View, { itemId: 1, need: 12000 }];
      }),
    );
  },
  equipment: () => {
    const list = UI_EquipList.createInstance();
    const info = UI_EquipBaseInfo.createInstance();
    lay([info, { equipInfo: equips(5)[3], enhanceLv: 12 }], [list, { items: equips(60) }]);
  },
  bag: () => {
    const bag = UI_ComItemListBag.createInstance();
    lay([bag, { items: some(1000) }]);
    bag.height = 900;
    // Scrolls up and down as fast as a finger can.
    const { scroller } = bag.list_item;
    let way = 0;
    if (new URLSearchParams(location.search).has('scroll')) bag.schedule(() => scroller?.moveTo(0, 12000 + 12000 * Math.sin(way++ / 150)));
  },
  'empty bag': () => lay([UI_ComItemListBag.createInstance(), { items: [] }], [UI_ComItemList.createInstance(), { items: some(3) }]),
  rewards: () => show('UI_GetItemDlg', { items: some(7), tip: '重复的英雄自动转换成英雄碎片' }),
  '40 rewards': () => show('UI_GetItemDlg', { items: some(40) }),
  'one reward': () => show('UI_GetItemDlg2', { itemBases: [{ ItemId: 2, ItemCount: 20 }] }),
  '40 reveals': () => show('UI_GetItemDlg2', { itemBases: some(40).map(([ItemId, ItemCount]) => ({ ItemId, ItemCount })) }),
  '120 icons': () => {
    lay();
    header();
    show('UI_FlyItemDlg', { items: [1, 2, 5, 6, 7, 94].map((id) => [id, 100]), endX: 600, endY: 60 });
  },
  information: () => show('UI_ItemInfoDlg', { itemId: 11, hasNum: 30 }),
  ways: () => show('UI_ItemGetWayDlg', { itemId: 1 }),
  merge: () => show('UI_ItemMergeDlg', { itemId: 50, use: true }),
  'merge, look': () => show('UI_ItemMergeDlg', { itemId: 50 }),
  skeletons: () => {
    const hero = UI_HeroSpineComp.createInstance() as UIHeroSpineComp;
    const run = UI_ParticleRunComp.createInstance();
    run.setSize(400, 120);
    const ground = new KitGraph();
    ground.setSize(400, 120);
    ground.setShape('rect', 16);
    ground.color = 0x2b4fb8;
    run.addChildAt(ground, 0);
    lay(
      [UI_SpineShow.createInstance(), { key: 'hero/301', type: 2, scale: 0.6 }],
      [hero, { key: 'hero/300', scale: 0.7 }],
      [run, null],
      [UI_ParticleComp.createInstance(), { url: 'light_star' }],
    );
    hero.setPosition(600, 560);
    run.setPosition(100, 700);
    setTimeout(() => hero.playSelect(), 1000);
  },
  'hero skill': () =>
    show('UI_SkillDetailDlg', {
      type: 1,
      cfg2: { Id: 1, Icon: 'fire_dragon', Name: '龙息', Desc: '攻击{20%}，冷却{-1}。'.repeat(9) },
      global: { x: 100, y: 1200 },
    }),
  skill: () => show('UI_SkillDetailDlg', { type: 0, cfg: Cfg.get('CoreBase', 50003), global: { x: 100, y: 500 } }),
};
