import type { GuildBossConfig } from '../../auto/messages';
import { Cfg, fm, log, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { clearWay, loneFoe } from './loneFoe';
import type { Mode } from './Mode';
import { deliver } from './results';

/** The boss of the guild: after each defeat it rises stronger, until the time is over (`scene/Crusade.ts`). The damage counts. */
export const guildBoss: Mode = {
  ...loneFoe,
  start: (begun, lost) => fm.campCtrl.CS_Guild_BossStart(begun, lost),
  place() {
    const CampBossMonster = Cfg.get('CampBossMonster', fm.campCtrl.bossInfo?.BossId ?? 0, true);
    const first = phaseOf(1);
    const ground = CampBossMonster?.Map ?? [];
    GameData.I.CrusadeData = { CampBossId: 1, AtkCF: first?.AtkCF || 1, HpCF: first?.HPCF || 1, CampBossMonster };
    clearWay(ground);
    fm.GameCtrl.monsters.useLoneBoss(CampBossMonster);
    return { ground };
  },
  choices: () => GameConfig.instance.CrusadeChooseCount,
  begin({ counters, crusade }) {
    counters.addCrusade();
    crusade.initCrusadeTime();
  },

  strength() {
    const { AtkCF, HpCF } = GameData.I.CrusadeData ?? {};
    return { atkCF: AtkCF || 1, hpCF: HpCF || 1 };
  },

  report({ outcome }) {
    const round = GameData.I.CrusadeData?.CampBossId ?? 1;
    const harm = Math.max(1, outcome.getAllHarm());
    deliver((lost) => {
      fm.campCtrl.CS_Guild_BossEnd(Math.floor(harm), () => show('UI_CrusadeResultDlg', { isWin: true, round, harm }), lost);
    }, GameStart.FightEnd);
    return { mapId: round };
  },
};

/** Strength of the boss in one of its phases, from 1. */
export function phaseOf(round: number): GuildBossConfig | undefined {
  const row = fm.campCtrl.bossInfo?.BossConfList.find(({ StageId }) => StageId === round);
  if (!row) log('首领试炼数据不存在 阶段=', round);
  return row;
}
