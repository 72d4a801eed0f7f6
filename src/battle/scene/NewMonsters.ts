import { E_MonsterType } from '../../../content/enums';
import { Cfg, fm, log, uiMgr } from '../../framework';
import type { Game } from './Game';

/** Whom the player meets in this battle, by avatar, and who of them is new to him. */
export class NewMonsters {
  /** New ones that have not been introduced yet. */
  isNewAvatarIds: number[] = [];
  /** The line where each was seen first. */
  readonly #lines = new Map<number, number>();
  /** Introductions that are shown or wait. */
  readonly #notices: (readonly number[])[] = [];

  constructor(protected readonly game: Game) {}

  recordNewMonster(avatar: number, line: number): void {
    if (!this.#lines.has(avatar)) this.#lines.set(avatar, line);
  }

  /** Those met up to this line, in order. */
  getNewMonsterData(line: number): number[] {
    const met = [...this.#lines].filter(([, first]) => first <= line);
    return met.sort(([, a], [, b]) => a - b).map(([avatar]) => avatar);
  }

  /** Everybody who may stand in the level. */
  getLevelAllMonsterIds(): number[] {
    return fm.GameCtrl.monsters.getAllLevelMonsterArr().map(({ Avatar }) => Avatar);
  }

  addIsNewAvatarIds(avatar: number): void {
    if (!this.isNewAvatarIds.includes(avatar)) this.isNewAvatarIds.push(avatar);
  }

  removeIsNewAvatarIds(avatar: number): void {
    this.isNewAvatarIds = this.isNewAvatarIds.filter((id) => id !== avatar);
  }

  /** They would hide each other: each one waits for the one before. */
  openMonsterShow(newMons: readonly number[]): void {
    log('出现新怪物！！！！');
    this.#notices.push(newMons);
    if (this.#notices.length === 1) this.#showNotice();
  }

  #showNotice(): void {
    const [newMons] = this.#notices;
    if (!newMons || !this.game.isValid || this.game.outcome.decided) return;
    const closeFunc = (): void => {
      this.#notices.shift();
      this.#showNotice();
    };
    const { bar, approach } = this.game.bosses;
    const isLarge = Cfg.get('Pokedex', newMons[0] ?? 0, true)?.Type !== E_MonsterType.Minor;
    const isLow = isLarge || bar.isShown || approach.isHurrying || this.game.mode.isEndless;
    void uiMgr.show('UI_MonsterShow', { newMons, isLow, closeFunc }).then((isShown) => isShown || closeFunc());
  }
}
