import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { HeroDetail, ItemBase, SCHeroLvDetail, UserTalent } from '../../src/auto/messages';
import {
  addHero,
  attributeList,
  canPay,
  count,
  find,
  heroValues,
  itemList,
  type Pairs,
  type Player,
  Reason,
  Red,
  Refusal,
  type Rules,
  row,
  rows,
  setting,
  spend,
  Task,
} from '../core';

type Growth = Player['heroes'][number];
/** Tables of the two kinds of talents, on the path and on the trunk, with the fields that hold their levels. */
const tracks = { Talent: 'talent', Talent2: 'talent2' } as const;
type Track = keyof typeof tracks;

/** For testers: the other heroes are at different levels and stars, and one is not yet owned. */
export function grown(p: Player): void {
  const others = Object.keys(p.heroes)
    .map(Number)
    .filter((id) => id !== p.hero);
  others.forEach((id, i) => {
    p.heroes[id] = { level: 8 * i + 13, star: (i + 1) % 4 };
  });
  const last = others.at(-1);
  if (last) delete p.heroes[last];
}

export const routes = {
  'hero.list': (p) => ({ HeroInfoList: rows('HeroBase').map(({ Id }) => hero(p, Id)) }),
  'hero.detail': (p, { HeroId }) => detail(p, row('HeroBase', HeroId).Id),

  'hero.select'(p, { HeroId }) {
    owned(p, HeroId);
    p.hero = HeroId;
  },

  'hero.upgrade'(p, { HeroId }) {
    const growth = owned(p, HeroId);
    if (growth.level >= setting(E_GlobalConfigKey.HeroMaxLevel)) throw new Refusal('Max_Level');
    spend(p, row('HeroLevelUp', growth.level + 1).Consume, Reason.HeroLvUp);
    growth.level++;
    count(p, Task.HeroEnhance);
    return detail(p, HeroId);
  },

  'hero.star.up'(p, { HeroId }) {
    const { Id } = row('HeroBase', HeroId);
    const growth = p.heroes[Id];
    if (growth && growth.star >= setting(E_GlobalConfigKey.HeroMaxStar)) throw new Refusal('Max_Star');
    spend(p, starPrice(Id, growth), Reason.HeroStarUp);
    if (growth) growth.star++;
    else addHero(p, Id, Reason.HeroStarUp);
    count(p, Task.HeroStarUp);
    return detail(p, Id);
  },

  'talent.upgrade'(p) {
    raise(p, 'Talent');
    return { Talent: talents(p, 'Talent') };
  },

  'talent.upgrade2'(p) {
    raise(p, 'Talent2');
    return { Talent: talents(p, 'Talent2') };
  },

  'talent.upgrade.all'(p) {
    raise(p, 'Talent');
    while (canPay(p, find('Talent', p.talent + 1)?.Consume)) raise(p, 'Talent');
    return { Talent: talents(p, 'Talent') };
  },
} satisfies Rules;

export const reds = {
  [Red.HeroStarUp]: (p: Player) => rows('HeroBase').some(({ Id }) => canPay(p, starPrice(Id, p.heroes[Id]))),
};

/** Level of a track, and the price of the next level, which is empty after the last one. */
export const talents = (p: Player, track: Track): UserTalent => {
  const Level = p[tracks[track]];
  return { Level, Consume: itemList(find(track, Level + 1)?.Consume ?? []) };
};

function raise(p: Player, track: Track): void {
  const next = find(track, p[tracks[track]] + 1);
  if (!next) throw new Refusal('Max_Level');
  spend(p, next.Consume, Reason.TalentUp);
  p[tracks[track]]++;
  count(p, Task.UpgradeTalent);
}

function owned(p: Player, id: number): Growth {
  const growth = p.heroes[row('HeroBase', id).Id];
  if (!growth) throw new Refusal('DATA_NOT_FOUND');
  return growth;
}

/** Price of the next star, or of the hero if not owned yet. */
function starPrice(id: number, growth: Growth | undefined): Pairs {
  const next = find('HeroStarUp', growth ? growth.star + 1 : 0);
  return next ? [[row('HeroBase', id).StarItem, next.Num]] : [];
}

function hero(p: Player, id: number): HeroDetail {
  const base = row('HeroBase', id);
  const growth = p.heroes[id];
  const skills = find('HeroSkill', id)?.SkillEntry ?? [];
  const price = (pairs: Pairs | undefined): ItemBase[] => itemList(pairs ?? []);
  return {
    ConfId: id,
    Level: growth?.level ?? 1,
    Star: growth?.star ?? -1,
    ...heroValues(id, growth),
    StarConsume: price(starPrice(id, growth)),
    LevelConsume: price(find('HeroLevelUp', (growth?.level ?? 1) + 1)?.Consume),
    HeroSkill: { Id: id, SkillEntry: [{ SkillList: [...skills] }] },
    HeroEntry: base.HeroEntry.map((entry) => ({ Id: entry, SkillEntry: attributeList(row('HeroEntry', entry).ExtraAttr) })),
    HeroCore: base.HeroCore,
    SuperClose: p.ultimatesOff.includes(id) ? 2 : 1,
  };
}

/** A hero, with attack and life at the next level and at the next star. */
function detail(p: Player, id: number): SCHeroLvDetail {
  const { level, star } = p.heroes[id] ?? { level: 1, star: -1 };
  const Level = level + 1;
  const Star = star + 1;
  return {
    HeroId: id,
    HeroDetail: hero(p, id),
    ...(find('HeroLevelUp', Level) && { LevelNext: { Level, ...heroValues(id, { level: Level, star }) } }),
    ...(find('HeroStarUp', Star) && { StarNext: { Star, ...heroValues(id, { level, star: Star }) } }),
  };
}
