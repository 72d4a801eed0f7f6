import { fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameStart } from '../../modules/shared/GameStart';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

/** Results as the platform's statistics code them. */
enum End {
  Lost,
  Won,
  Quit,
}

/** The hero's run through the gate, long enough to leave the tallest screen. */
const RUN = { seconds: 0.5, distance: 1500 };

/** The end of a battle, which is reported once. */
export class Outcome {
  /** True once the battle is won or lost. The map stops. */
  decided = false;
  #isOver = false;

  constructor(private readonly game: Game) {}

  /** Called when the hero reaches the gate. */
  judgeGameWin(): void {
    if (this.decided) return;
    this.decided = true;
    this.game.speed.stopBgMove();
    this.heroFastRun();
  }

  /** After the victory the hero and his teammate run off the screen. Then the result opens. */
  heroFastRun(): void {
    const { HeroObj, Teammales } = this.game;
    for (const hero of [HeroObj, Teammales]) hero?.place.runAhead(RUN.seconds, RUN.distance);
    HeroObj?.blades.RemoveSurBlade();
    this.game.scheduleOnce(() => this.openWin(), RUN.seconds);
  }

  openWin(): void {
    this.#end(End.Won);
  }

  /** `isQuit`: 1 if the player has given up. */
  openFail(isQuit = 0): void {
    this.#end(isQuit ? End.Quit : End.Lost);
  }

  /** Total damage of a hero's skills, by default of the player's. */
  getAllHarm({ harm } = this.game.gameMgr.skills): number {
    let sum = 0;
    for (const { allHarm } of harm.getHarmType().values()) sum += allHarm;
    return sum;
  }

  #end(end: End): void {
    if (this.#isOver) return;
    this.#isOver = this.decided = true;
    const { report } = this.game.mode;
    soundMgr.stopMusic();
    soundMgr.playEffect(end === End.Won ? E_AudioKey.WIN : E_AudioKey.FAIL);
    // This pause never ends: the player leaves the battle from the result dialog.
    this.game.pause.gamePause();
    if (!report) console.warn('没有此模式的结算,模式编号：', GameData.I.GAME_MODE);
    const told = report?.(this.game, end === End.Won);
    if (told) this.#track(end, told.mapId, told.meters);
    else GameStart.FightEnd();
  }

  #track(end: End, map_id: number, battle_meter = 0): void {
    const { HeroObj, GameTime } = this.game;
    fm.sdkCtrl.track_battle_result({
      battle_uid: GameData.I.fight_id,
      battle_type: String(GameData.I.GAME_MODE),
      map_id,
      battle_hp: HeroObj?.life.RealHp ?? 0,
      battle_hp_max: HeroObj?.life.RealHpAll ?? 0,
      battle_result: end,
      battle_time: Math.floor(GameTime),
      battle_meter,
    });
  }
}
