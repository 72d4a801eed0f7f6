import type { Picture } from '../../../tools/pictures/picture';
import { sharp } from '../drawing/picture';
import { bossBuffs } from '../remote/signs';
import { activities } from './activities';
import { camp } from './camp';
import { canteen } from './canteen';
import { cards } from './cards';
import { challenges } from './challenges';
import { codex } from './codex';
import { curtain } from './curtain';
import { dragonFaces, dragonLair } from './dragon';
import { draws } from './draws';
import { equip } from './equip';
import { flip } from './flip';
import { game2 } from './game2';
import { guide } from './guide';
import { hero } from './hero';
import { main, menu, waiting } from './home';
import { island } from './island';
import { items } from './items';
import { ladders } from './ladders';
import { leads } from './leads';
import { login } from './login';
import { offers } from './offers';
import { pets } from './pets';
import { pieces } from './pieces';
import { piggyBank } from './piggyBank';
import { ranks } from './ranks';
import { recharge } from './recharge';
import { results } from './results';
import { shop } from './shop';
import { skins } from './skins';
import { system } from './system';
import { team } from './team';

/** The pictures of each UI package. Every package can use those of Common. */
export const uiPictures: Record<string, Picture[]> = {
  Common: sharp([...skins, ...pieces, ...items.map((item) => ({ ...item, sheet: 'items' }))]),
  Login: sharp(login),
  Msg: sharp(waiting),
  Tran: sharp(curtain),
  Camp: sharp(camp),
  Main: sharp(main),
  Menu: sharp(menu),
  Game2: sharp(game2),
  Guide: sharp(guide),
  Equip: sharp(equip),
  Draw2: sharp(draws),
  Hero: sharp(hero),
  Pet: sharp(pets),
  Recharge: sharp(recharge),
  Shop: sharp(shop),
  Island: sharp([...island, ...canteen, ...codex]),
  System: sharp(system),
  Challenge: sharp([...challenges, ...ladders, ...dragonLair, ...bossBuffs]),
  Team: sharp(team),
  ActFlip: sharp(flip),
  Activity: sharp([...activities, ...piggyBank]),
  Rank: sharp(ranks),
  GameDlgs: sharp([...leads, ...cards, ...results, ...offers, ...dragonFaces]),
};
