import { E_MonsterType } from '../../../content/enums';
import { Cfg, fm, log } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { openDialog } from '../dialogs/openDialog';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Avatars of the monsters met in this battle, and those of them that are new to the player. */
export class NewMonsters {
  /** New avatars that have not been introduced yet. */
  isNewAvatarIds: number[] = [];
  /** By avatar: the line on which it was met first. */
  readonly #lines = new Map<number, number>();
  /** Introductions that are open or waiting. */
  readonly #notices: (readonly number[])[] = [];
  #isOpen = false;
  /** What opens when the introduction has closed. */
  readonly #afterwards: (() => void)[] = [];

  constructor(private readonly game: Game) {}

  recordNewMonster(avatar: number, line: number): void {
    if (!this.#lines.has(avatar)) this.#lines.set(avatar, line);
  }

  /** Avatars met up to this line, in order. */
  getNewMonsterData(line: number): number[] {
    const met = [...this.#lines].filter(([, first]) => first <= line);
    return met.sort(([, a], [, b]) => a - b).map(([avatar]) => avatar);
  }

  /** Avatars of all monsters of the level. */
  getLevelAllMonsterIds(): number[] {
    return fm.GameCtrl.monsters.getAllLevelMonsterArr().map(({ Avatar }) => Avatar);
  }

  addIsNewAvatarIds(avatar: number): void {
    if (!this.isNewAvatarIds.includes(avatar)) this.isNewAvatarIds.push(avatar);
  }

  removeIsNewAvatarIds(avatar: number): void {
    this.isNewAvatarIds = this.isNewAvatarIds.filter((id) => id !== avatar);
  }

  /**
   * Called again and again for each monster: introduces one of a new kind when the hero comes near. Not while clouds or the choices
   * at the beginning of a battle would cover the introduction.
   */
  introduce({ Config: { Avatar }, node }: Slime): void {
    if (!this.isNewAvatarIds.includes(Avatar) || !fm.GameCtrl.isCurtainUp || GameConfig.instance.IsPause) return;
    const ahead = node.y - this.game.gameMgr.HeroNodeMapPos.y;
    if (ahead <= 0 || ahead > GameConfig.instance.IsNewMonsterDis) return;
    this.openMonsterShow([Avatar]);
    this.removeIsNewAvatarIds(Avatar);
  }

  /** Runs `show` when no introduction is open. If it pauses the battle, the next introduction waits for the end of the pause. */
  afterNotice(show: () => void): void {
    if (this.#isOpen) this.#afterwards.push(show);
    else show();
  }

  /** Opens one introduction at a time, because several would cover each other. */
  openMonsterShow(newMons: readonly number[]): void {
    log('出现新怪物！！！！');
    this.#notices.push(newMons);
    if (this.#notices.length === 1) this.#showNotice();
  }

  #showNotice(): void {
    const [newMons] = this.#notices;
    if (!newMons || this.#isOpen || this.game.outcome.decided) return;
    this.#isOpen = true;
    const closeFunc = (): void => {
      this.#isOpen = false;
      this.#notices.shift();
      // Timers wait for the end of a pause, so that the next card does not cover another dialog.
      this.game.scheduleOnce(() => {
        for (const show of this.#afterwards.splice(0)) show();
        this.game.scheduleOnce(() => this.#showNotice());
      });
    };
    const { bar, approach } = this.game.bosses;
    const isLarge = Cfg.get('Pokedex', newMons[0] ?? 0, true)?.Type !== E_MonsterType.Minor;
    const isLow = isLarge || bar.isShown || approach.isHurrying || this.game.mode.isEndless;
    openDialog('UI_MonsterShow', { newMons, isLow, closeFunc }, closeFunc);
  }
}
