import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { CoreBullet, CoreInfo, SCCoreBullet } from '../../src/auto/messages';
import {
  canPay,
  count,
  find,
  itemList,
  type Pairs,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  setting,
  spend,
  Task,
  teamPlaces,
} from '../core';

/** For testers: cores at different levels, and some not yet owned. */
export function grown(p: Player): void {
  const collected = Object.keys(p.cores)
    .map(Number)
    .filter((id) => !p.team.includes(id));
  collected.forEach((id, i) => {
    if (i % 4 < 3) p.cores[id] = 1 + ((5 * i) % 12);
    else {
      delete p.cores[id];
      const { PetShard } = row('CoreBase', id);
      // So few shards that the core is not unlocked by itself.
      if (p.items[PetShard]) p.items[PetShard] = 12;
    }
  });
}

export const routes = {
  'core.page': (p) => ({
    CoreList: rows('CoreBase')
      .filter((core) => !core.Hide)
      .map((core) => info(p, core)),
    UseCoreList: p.team,
    GuideId: 0,
  }),

  'core.detail': (p, { CoreId }) => ({ CoreDetail: [detail(p, row('CoreBase', CoreId))] }),

  'core.upgrade'(p, { CoreId }) {
    const core = row('CoreBase', CoreId);
    const level = p.cores[core.Id];
    if (!level) throw new Refusal('DATA_NOT_FOUND');
    if (level >= setting(E_GlobalConfigKey.CoreMaxLevel)) throw new Refusal('Max_Level');
    spend(p, price(core, level + 1), Reason.CoreUpgrade);
    p.cores[core.Id] = level + 1;
    count(p, Task.UpgradeSkill);
    return { CoreInfo: info(p, core), UpgradeInfo: [detail(p, core)] };
  },

  'core.chang.core'(p, { NewCoreBaseId: team }) {
    if (!team.length || team.length > teamPlaces(p) || new Set(team).size < team.length) throw new Refusal('PARAMS_ERROR');
    if (!team.every((id) => p.cores[id])) throw new Refusal('DATA_NOT_FOUND');
    p.team = [...team];
  },
} satisfies Rules;

export const reds = {
  [Red.CoreUpgrade]: (p: Player) =>
    rows('CoreBase').some((core) => {
      const level = p.cores[core.Id];
      return level !== undefined && canPay(p, price(core, level + 1));
    }),
};

/** Price of a level; empty after the last one. Cards show only the first item, so shards come first and gold last. */
function price({ PetShard }: Row<'CoreBase'>, level: number): Pairs {
  const next = find('CoreLevel', level);
  if (!next) return [];
  const rest = next.Consume.toReversed();
  return next.ShardNum ? [[PetShard, next.ShardNum], ...rest] : rest;
}

function info(p: Player, core: Row<'CoreBase'>): CoreInfo {
  const Level = p.cores[core.Id] ?? 0;
  const CritDmgInc = find('CoreLevel', Level)?.CritDmgInc ?? 0;
  return { CoreId: core.Id, Level, CritDmgInc, Consume: itemList(price(core, Level + 1)) };
}

/** Values at the current and at the next level. A core that is not owned counts as level 1. */
function detail(p: Player, core: Row<'CoreBase'>): SCCoreBullet {
  const level = p.cores[core.Id] ?? 1;
  return { CoreBulletLevel: valuesAt(core, level), CoreBulletLevelNext: valuesAt(core, level + 1) };
}

function valuesAt({ CoreBulletId: [main = 0], CoreShow }: Row<'CoreBase'>, Level: number): CoreBullet {
  const values = levelOf(main, Level);
  // Some cores do their damage with a skill that their main skill casts.
  const striking = CoreShow.find(([, key]) => key === 'SkillCF')?.[2];
  return {
    CoreBulletId: main,
    Level,
    SkillCF: levelOf(Number(striking ?? main), Level)?.SkillCF ?? 0,
    RngCF: values?.RngCF ?? 0,
    CDCF: values?.CDCF ?? 0,
    PenNumAdd: values?.PenNumAdd ?? 0,
    BounceCountAdd: values?.BounceCountAdd ?? 0,
    LaunchNumAdd: values?.LaunchNumAdd ?? 0,
    BoundaryReboundAdd: 0,
    AtkScopeAdd: 0,
  };
}

/** Not every skill has a row for each level: the next lower one counts. */
function levelOf(skill: number, level: number): Row<'CoreBulletLevel'> | undefined {
  for (let at = level; at > 0; at--) {
    const values = find('CoreBulletLevel', 100 * skill + at);
    if (values) return values;
  }
  return undefined;
}
