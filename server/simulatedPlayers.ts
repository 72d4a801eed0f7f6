import { E_GlobalConfigKey } from '../content/vocabulary';
import { hash } from './core/chance';
import type { Player } from './core/Player';
import { simulatedIds } from './core/simulated';
import { find, rows, setting } from './core/tables';
import { unlock } from './core/unlocks';
import { newcomer } from './people';
import { giveUsual } from './usual';

const { first, last } = simulatedIds;
const people = last - first + 1;
const surnames = [...'林顾沈苏叶江白秦陆宋温许夏楚唐纪洛云墨言'];
const givenNames = '小松鼠 橡果 晚风 星河 阿木 青柠 半夏 糯米 北辰 时雨 栗子 长安 南风 小满 知秋 拾光'.split(' ');

/** A different name for each number. Neighbouring numbers get names far apart in the list. */
function nameOf(i: number): string {
  const at = (i * 77) % (surnames.length * givenNames.length);
  return `${surnames[at % surnames.length]}${givenNames[Math.floor(at / surnames.length)]}`;
}

/** Simulated players, from beginners to the last stages, so that lists, profiles and friends are filled from the first day. */
export function simulatedPlayers(opened: number): Player[] {
  return Array.from({ length: people }, (_, i) => {
    const p = newcomer({ userId: first + i, openId: '', serverId: 1 }, opened);
    const skill = (i + hash(i, 1)) / people;
    p.sim = true;
    p.isNew = false;
    p.name = nameOf(i);
    p.maxStage = Math.max(1, Math.floor(skill ** 2 * setting(E_GlobalConfigKey.MaxStage)));
    p.level = Math.min(rows('AccountLevel').length, Math.ceil(p.maxStage * 1.2));
    p.hero = rows('HeroBase')[Math.floor(hash(i, 2) * rows('HeroBase').length)]?.Id ?? p.hero;
    giveUsual(p, p.maxStage);
    p.avatar = find('Head', p.hero)?.Id ?? p.avatar;
    unlock(p, opened);
    return p;
  });
}
