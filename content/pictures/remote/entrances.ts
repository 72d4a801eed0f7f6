// Icons of functions: buttons of the home page, entries of the function list, links to screens.
import type { Picture } from '../../../tools/pictures/picture';
import { at, type Colour, text } from '../drawing/core';
import { book, card, coinOf, gear, gemstone, medal, ticket } from '../drawing/goods';
import { acornHero, wingedBlade } from '../drawing/heroes';
import { icons, treasure } from '../drawing/icons';
import { zombieBud } from '../drawing/minors';
import { slime } from '../drawing/monsters';
import { entranceDisc } from '../drawing/parts';
import { leafFox } from '../drawing/pets';
import { picture } from '../drawing/picture';

type Draw = () => string;

const fox: Draw = () => at(-16, 37, 0.7, leafFox());
const hero: Draw = () => at(-6, 48, 0.42, acornHero());
const weapon: Draw = () => at(0, 37, 0.68, wingedBlade());
const treasureChest: Draw = () => at(0, 8, 0.9, icons.openChest('purple', treasure()));

// ---------- Buttons of the home page: 88 high, with their names ----------

export const entrance = (name: string, label: string, draw: Draw, colour: Colour = 'frame'): Picture =>
  picture(name, 96, 88, () =>
    at(48, 38, 0.8, entranceDisc(0, 0, colour) + at(0, -8, 0.66, draw()) + text(0, 52, label, { size: 23, outline: 4.5 })),
  );

export const offers: Picture[] = [
  entrance('ui_main_btn_pay_first', '首充', icons.gift, 'gold'),
  entrance('ui_main_btn_pay_treasure', '寻宝', treasureChest),
  entrance('ui_main_btn_pay_free', '免费', () => icons.chest('blue')),
  entrance('ui_main_btn_pay_pass', '通行证', () => ticket('orange', 'crown')),
  entrance('ui_main_btn_pay_activity', '活动', icons.lamp),
  entrance('ui_main_btn_pay_piggBank', '金猪罐', icons.piggy),
  entrance('ui_main_btn_pay_limitGift', '限时', icons.clock, 'gold'),
  entrance('ui_main_btn_seven', '七日', () => medal('purple', 'party-popper')),
  entrance('ui_main_btn_card_get', '千抽', () => card('orange', 'crown')),
  entrance('ui_main_btn_lucky', '转盘', icons.wheel),
];

export const homeButtons: Picture[] = [
  entrance('ui_main_btn_task', '任务', icons.scroll),
  entrance('ui_main_btn_gacha', '扭蛋', icons.capsules),
  entrance('ui_main_btn_team', '组队', icons.friends),
  entrance('ui_main_btn_sign', '签到', icons.calendar),
];

// ---------- Functions ----------

const functions: Record<string, Draw> = {
  preview: icons.map,
  notice: icons.megaphone,
  mail: icons.mail,
  task: icons.scroll,
  equip: icons.equip,
  patrol: () => icons.chest(),
  shop: icons.shop,
  pet: fox,
  talent: () => book('purple', 'tree-branch'),
  daily: () => medal('yellow', 'sun'),
  island: icons.island,
  canteen: icons.meal,
  hero,
  month: () => card('blue', 'gems'),
  rank: icons.trophy,
  book: () => book('green', 'daemon-skull'),
  friend: icons.friends,
  seven: () => medal('purple', 'party-popper'),
  sign: icons.calendar,
  act: icons.lamp,
  first: icons.gift,
  gift: icons.clock,
  free: () => icons.chest('blue'),
  piggy: icons.piggy,
  pass: () => ticket('orange', 'crown'),
  smith: icons.anvil,
  fall: icons.bag,
  quality: () => at(0, 6, 0.94, gear(1, 5)),
  gem: () => gemstone(5),
  weapon,
  draws: () => card('orange', 'crown'),
  gacha: icons.capsules,
  wheel: icons.wheel,
  flip: treasureChest,
  trial: icons.skull,
  endless: () => coinOf('teal', 'infinity'),
  camp: icons.tent,
  dragon: () => coinOf('red', 'dragon-head'),
  dungeon1: () => at(0, 38, 0.72, slime('green')),
  dungeon2: () => at(0, 42, 0.66, zombieBud()),
  pvp: icons.battle,
};

export const functionIcons: Picture[] = Object.entries(functions).map(([name, draw]) =>
  picture(`function_${name}`, 120, 120, () => at(60, 60, 1.08, draw())),
);

// ---------- Ways to an item that are no functions ----------

const jumps: Record<string, Draw> = {
  fight: icons.battle,
  energy: icons.bolt,
  gold: icons.coin,
  diamond: icons.gem,
  chest_normal: () => icons.chest('blue'),
  chest_advanced: () => icons.chest('red'),
  nature: () => ticket('purple', 'crystal-ball'),
  rename: () => card('teal', 'quill-ink'),
};

export const jumpIcons: Picture[] = Object.entries(jumps).map(([name, draw]) => picture(name, 100, 100, () => at(50, 50, 0.9, draw())));
