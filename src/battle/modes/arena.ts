import type { EffectRow } from '../../auto/tables';
import { Cfg, fm, show } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_EffectKind } from '../data/enums';
import { groundOf } from './challenge';
import { clearWay, loneFoe } from './loneFoe';
import type { Mode } from './Mode';
import { deliver } from './results';

const SAND = groundOf('5');
/** Factor for the opponent's hp: a fight between equals takes about 40 seconds. */
const ENDURANCE = 90;
/** `MonsterSkill` row by which the opponent walks up and down. */
const PACING = 3303;

/**
 * The arena: a fight against another player's hero, who waits like a boss at the end of an empty way
 * (`role/monster/Rival.ts`). There are no other monsters and no levels. At the start the player chooses two cards five
 * times, and the opponent gets as many at random. A victory brings points in the season's ranking. The server counts
 * the battle as lost until the victory is reported.
 */
export const arena: Mode = {
  ...loneFoe,
  start: (begun, lost) => fm.GameCtrl.requests.CS_Pvp_PvpBattleStart(fm.GameCtrl.opponent?.enemyUserId ?? 0, begun, lost),
  place() {
    const { opponent, duel, monsters } = fm.GameCtrl;
    const { ATK = 0, HP = 0 } = duel?.EnemyAttr ?? {};
    // ATK and HP grow at different rates: only their product compares players of any level.
    const might = Math.sqrt(ATK * HP);
    const figure = Cfg.get('HeroBase', opponent?.WearHero ?? 0)?.Spine ?? '';
    clearWay(SAND);
    monsters.useOpponent({ Atk: might, Hp: Math.floor(ENDURANCE * might), Skill: [PACING], look: lookOf(figure) });
    return { title: opponent?.Name, ground: SAND };
  },
  heroStats: () => fm.GameCtrl.duel?.Attr,

  isDuel: true,

  report(_game, isWin) {
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Pvp_PvpBattleEnd(isWin ? 1 : 2, () => show('UI_PvpResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: fm.GameCtrl.opponent?.enemyUserId ?? 0 };
  },
};

const lookOf = (Path: string): EffectRow => ({
  ...{ Id: 0, Name: '', Type: E_EffectKind.Skeleton, PrefabPath: 'prefab/mons/rival', Path },
  ...{ SkinName: '', Loop: 1, Scale: 0, Offset: [], UseTint: 0, Volume: '' },
  ...{ MotionStreak: '', MotionStreakLen: [], HidePath: '', PlaySpeed: 0, GroundId: 0 },
});
