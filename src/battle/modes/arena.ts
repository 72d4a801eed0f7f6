import type { PlayerAttr } from '../../auto/messages';
import type { EffectRow } from '../../auto/tables';
import { fm, show } from '../../framework';
import { heroFigure } from '../../modules/shared/figureOf';
import { GameStart } from '../../modules/shared/GameStart';
import { E_EffectKind } from '../data/enums';
import { groundOf } from './challenge';
import { clearWay, loneFoe } from './loneFoe';
import type { Mode } from './Mode';
import { deliver } from './results';

const SAND = groundOf('5');
/** The opponent's hp grow faster than the might of both, like the damage of heroes: a fight takes about 50 seconds at any level. */
const endurance = (might: number): number => Math.floor(0.18 * might ** 1.9);
/** His attack grows more slowly than the might of both, because the hp of heroes do, too, and later cards hit harder. */
const force = (might: number): number => 175 * Math.sqrt(might);
/** Fewer than in a trial, because players fight several duels a day. */
const CHOICES = 3;
/** `MonsterSkill` row by which the opponent walks up and down. */
const PACING = 3303;

/**
 * The arena: a fight against another player's hero, who waits like a boss at the end of an empty way
 * (`role/monster/Rival.ts`). There are no other monsters and no levels. At the start the player chooses two cards three
 * times, and the opponent gets as many at random. A victory brings points in the season's ranking. The server counts
 * the battle as lost until the victory is reported.
 */
export const arena: Mode = {
  ...loneFoe,
  start: (begun, lost) => fm.GameCtrl.requests.CS_Pvp_PvpBattleStart(fm.GameCtrl.opponent?.enemyUserId ?? 0, begun, lost),
  place() {
    const { opponent, duel, monsters } = fm.GameCtrl;
    // Between the two players and nearer to the own one, so that the weaker has a chance and the stronger has to fight.
    const might = Math.cbrt(mightOf(duel?.Attr) ** 2 * mightOf(duel?.EnemyAttr));
    const figure = heroFigure(opponent?.WearHero);
    clearWay(SAND);
    monsters.useOpponent({ Atk: force(might), Hp: endurance(might), Skill: [PACING], look: lookOf(figure) });
    return { title: opponent?.Name, ground: SAND };
  },
  heroStats: () => fm.GameCtrl.duel?.Attr,

  choices: () => CHOICES,

  isDuel: true,

  report(_game, isWin) {
    deliver((lost) => {
      fm.GameCtrl.requests.CS_Pvp_PvpBattleEnd(isWin ? 1 : 2, () => show('UI_PvpResultDlg', { isWin }), lost);
    }, GameStart.FightEnd);
    return { mapId: fm.GameCtrl.opponent?.enemyUserId ?? 0 };
  },
};

/** ATK and HP grow at different rates: only their product compares players of any level. */
const mightOf = ({ ATK = 0, HP = 0 }: Partial<PlayerAttr> = {}): number => Math.sqrt(ATK * HP);

const lookOf = (Path: string): EffectRow => ({
  ...{ Id: 0, Name: '', Type: E_EffectKind.Skeleton, PrefabPath: 'prefab/mons/rival', Path },
  ...{ SkinName: '', Loop: 1, Scale: 0, Offset: [], UseTint: 0, Volume: '' },
  ...{ MotionStreak: '', MotionStreakLen: [], HidePath: '', PlaySpeed: 0, GroundId: 0 },
});
