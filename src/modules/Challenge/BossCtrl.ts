import { E_SystemRedType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type {
  BossTrialUnlock,
  DragonShop,
  ItemBase,
  NormalShop,
  SCBossTrailScene,
  SCDragonshop,
  SCdragonScene,
  SCdragonStart,
} from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm, show } from '../../framework';
import { Msg_Protocol, Server, type Status } from '../../network';
import { E_BossCtrl } from './E_Boss';

declare module '../../framework' {
  interface Facade {
    bossCtrl: BossCtrl;
  }
}

type Failed = (status: Status) => void;

/** The boss trial, and the fight with the dragon with its shop. */
@bindCtrl()
export class BossCtrl extends BaseCtrl<Events<E_BossCtrl, { [E_BossCtrl.DragonShop]: [page?: SCDragonshop] }>> {
  static override CLS_NAME = 'bossCtrl';

  // ---- boss trial ----

  /** Stage and difficulty of the next fight. */
  curStage = 1;
  curDifficult = 1;
  /** Boss of the week: id of its `Pokedex` row. */
  bossId = 900;
  /** Highest cleared stage and difficulty; 0 for none. */
  maxStage = 0;
  maxDifficult = 0;
  /** End of this week's trial in seconds. */
  EndTime: number | undefined;
  bossTrialInfo: BossTrialUnlock[] | undefined;
  /** Sweeps left, and the rewards of one sweep. */
  sweepCnt: number | undefined;
  sweepReward: ItemBase[] | undefined;
  passReward: ItemBase[] | undefined;
  /** Rewards of the last fight. */
  BossTrialReward: ItemBase[] | undefined;
  /** True if the last fight was the first victory on its stage and difficulty. */
  isFirstClear = false;

  updateStageDifficult(stage: number, difficult: number): void {
    this.curStage = stage;
    this.curDifficult = difficult;
  }

  CS_BossTrial_Scene(): void {
    Server.request(Msg_Protocol.BossTrial_Scene, null, (scene) => this.SC_BossTrial_Scene(scene));
  }

  SC_BossTrial_Scene(scene: SCBossTrailScene): void {
    this.bossId = scene.BossId;
    this.maxStage = scene.MaxStage;
    this.maxDifficult = scene.MaxDifficult;
    this.EndTime = scene.EndTime;
    this.bossTrialInfo = scene.BossTrialUnlockList;
    this.sweepCnt = scene.SweepCount;
    this.sweepReward = scene.SweepRewards;
    this.passReward = scene.PassRewards;
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.BossTrialSweep);
    this.emit(E_BossCtrl.BossTrialScene);
  }

  CS_BossTrial_BattleStart(Stage: number, Difficult: number, begun: () => void, failed?: Failed): void {
    // At the end the list may have this victory already: it is renewed after a lost connection.
    const known = this.bossTrialInfo?.find((stage) => stage.Stage === Stage)?.Difficult ?? 0;
    this.isFirstClear = Difficult > known;
    Server.request(Msg_Protocol.BossTrial_BattleStart, { Stage, Difficult }, begun, failed);
  }

  /** `FightTime` in milliseconds; `Result`: 1 won, 2 lost; `Codex`: the monsters met. */
  CS_BossTrial_BattleEnd(FightTime: number, Result: number, Codex: number[], done: () => void, failed?: Failed): void {
    const told = ({ rewards }: { rewards: ItemBase[] }): void => {
      this.BossTrialReward = rewards;
      this.isFirstClear &&= Result === 1;
      done();
    };
    Server.request(Msg_Protocol.BossTrial_BattleEnd, { FightTime, Result, Codex }, told, failed);
  }

  CS_BossTrial_BattleSweep(SweepCount = 1): void {
    Server.request(Msg_Protocol.BossTrial_BattleSweep, { SweepCount }, (answer) => {
      this.sweepCnt = answer.SweepCount;
      this.emit(E_BossCtrl.Sweep);
    });
  }

  // ---- dragon ----

  /** Dragon of the week: id of its `LoongHead` row. */
  dragonId: number | undefined;
  DragonInfo: SCdragonScene | undefined;
  dragonShop: DragonShop[] | undefined;

  CS_DragonFight_DragonFightInfo(): void {
    Server.request(Msg_Protocol.DragonFight_DragonFightInfo, null, (info) => {
      this.dragonId = info.DragonId;
      this.DragonInfo = info;
      this.emit(E_BossCtrl.DragonInfo);
    });
  }

  CS_DragonFight_DragonFightStart(Stage: number, begun: () => void, failed?: Failed): void {
    const done = (dragon: SCdragonStart): void => {
      fm.GameCtrl.data.DragonData = dragon;
      begun();
    };
    Server.request(Msg_Protocol.DragonFight_DragonFightStart, { Stage }, done, failed);
  }

  /**
   * `result`: destroyed share of the dragon in 1/10000; -1 if no part fell or the player fled. `Harm`: share of its life that
   * a fallen hero took. Opens the result dialog.
   */
  CS_DragonFight_DragonFightEnd(result: number, Harm: number, failed?: Failed): void {
    const done = ({ Reward }: { Reward: ItemBase[] }): void =>
      show('UI_DragonResultDlg', { isWin: result === WHOLE, rewards: Reward, percent: result });
    Server.request(Msg_Protocol.DragonFight_DragonFightEnd, { result, Harm }, done, failed);
  }

  CS_DragonFight_Page(): void {
    Server.request(Msg_Protocol.DragonFight_Page, null, (page) => {
      this.dragonShop = page.ShopList;
      this.emit(E_BossCtrl.DragonShop, page);
    });
  }

  CS_DragonFight_Buy(ShopId: number, Num: number): void {
    Server.request(Msg_Protocol.DragonFight_Buy, { ShopId, Num }, ({ NormalShop }) => this.SC_DragonFight_Buy(NormalShop));
  }

  SC_DragonFight_Buy(bought: NormalShop | undefined): void {
    this.dragonShop = this.dragonShop?.map((goods) => (goods.ShopId === bought?.ShopId ? { ...goods, ...bought } : goods));
    this.emit(E_BossCtrl.DragonShop);
  }
}
