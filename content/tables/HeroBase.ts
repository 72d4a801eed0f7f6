import { int, pairs, picture, ref, refs, server, table, text } from './columns';
import { find, fixed, must } from './rules';

export const entriesOf = (hero: number): number[] => [1, 2, 3, 4, 5].map((entry) => 10 * hero + entry);

/**
 * One row for each hero.
 */
export const HeroBase = table(
  'HeroBase',
  {
    Id: int,
    Name: text,
    Desc: text,
    /** 1 to 7. */
    Quality: ref('Quality'),
    /** Skeleton key. */
    Spine: { ...text, asset: (key: string) => `spine/${key}` },
    /** Picture name under /img/hero/icon/; empty = the id. */
    Icon: picture('hero/icon/', true),
    /** Life at level 1. */
    Hp: int,
    /** Attack at level 1. */
    Atk: int,
    /** HeroCore row; 0 = none. */
    HeroCore: ref('HeroCore'),
    /** HeroEntry rows of the hero. */
    HeroEntry: server(refs('HeroEntry')),
    /** Item that pays for stars and for the unlock. */
    StarItem: server(ref('Item')),
    /** Given for a hero drawn again, pairs [item id, count]. */
    ReplaceItem: server(pairs('Item')),
  },
  [
    {
      Id: 300,
      Name: '橡果',
      Desc: '戴着橡果帽的小勇士，跑得快，胆子也大。',
      Quality: 3,
      Spine: 'hero/300',
      Hp: 1000,
      Atk: 100,
      StarItem: 3300,
      ReplaceItem: [[3300, 10]],
    },
    {
      Id: 301,
      Name: '风铃',
      Desc: '风铃花开的地方，就有她的歌声。',
      Quality: 4,
      Spine: 'hero/301',
      Hp: 950,
      Atk: 118,
      HeroCore: 9301,
      StarItem: 3301,
      ReplaceItem: [[3301, 10]],
    },
    {
      Id: 302,
      Name: '铁壶',
      Desc: '一壶热茶，一面盾牌，谁也别想过去。',
      Quality: 4,
      Spine: 'hero/302',
      Hp: 1250,
      Atk: 96,
      HeroCore: 9302,
      StarItem: 3302,
      ReplaceItem: [[3302, 10]],
    },
    {
      Id: 500,
      Name: '南瓜',
      Desc: '笑起来有点吓人，其实最怕黑。',
      Quality: 5,
      Spine: 'hero/500',
      Hp: 1150,
      Atk: 132,
      HeroCore: 9500,
      StarItem: 3500,
      ReplaceItem: [[3500, 10]],
    },
    {
      Id: 600,
      Name: '灯笼',
      Desc: '提着长明灯走过雾夜的旅人。',
      Quality: 6,
      Spine: 'hero/600',
      Hp: 1200,
      Atk: 150,
      HeroCore: 9600,
      StarItem: 3600,
      ReplaceItem: [[3600, 10]],
    },
  ].map((hero) => ({ ...hero, HeroEntry: entriesOf(hero.Id) })),
);

fixed(HeroBase, [300, 301, 500], 'the default hero, that of the arena, and that of the limited offer');
must(HeroBase, 'Id', 'a row of Head: the skill gauge shows it', (hero) => find('Head', hero.Id));
must(HeroBase, 'Id', 'a row of HeroSkill', (hero) => find('HeroSkill', hero.Id));
