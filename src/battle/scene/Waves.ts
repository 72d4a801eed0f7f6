import { E_MonsterType } from '../../../content/enums';
import { MILLIS, WHOLE } from '../../../content/units';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { WaveInfo } from '../../auto/messages';
import type { WaveMonsterRow } from '../../auto/tables';
import { Vec2 } from '../../engine';
import { Cfg, fm, log } from '../../framework';
import { setting } from '../../modules/shared/settings';
import type { Cell, MonsterConfig } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { getRandCountByArr } from '../manager/chance';
import { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Row in which the monsters of waves appear, out of sight. */
const ROW = 6;
const COLUMNS = [1, 2, 3, 4, 5, 6];
/** Columns in which the whole figure of a boss is seen. */
const MIDDLE = [3, 4];
/** Seconds between the last monster's death and the victory. */
const LAST_LOOK = 3;
/** `MonsterSkill` id with which monsters fly at the hero. */
const GLIDE = 1502;
/** Minimum of the ms between two monsters of a spawn, which would never end without a pause. */
const SHORTEST = 100;

/** One kind of monster in a wave, and how often it appears. Times are in ms. */
export interface Spawn {
  row: WaveMonsterRow;
  columns: readonly number[];
  count: number;
  time: number;
  next: number;
}

interface Wave {
  time: number;
  length: number;
  spawns: Spawn[];
  /** Experience of each monster. All monsters of a wave together are worth one level. */
  exp: number;
  atkCF: number;
  hpCF: number;
}

/** The pet challenge: one wave after another. */
export class Waves {
  /** True if this battle has waves. */
  isOn = false;
  won = false;
  /** True after the last wave. */
  lastWave = false;
  /** Attack and hp factors of the latest wave. */
  atkCF = 1;
  hpCF = 1;
  /** The current wave and those still to come. */
  #waves: Wave[] = [];
  #count = 0;
  /** Seconds since the last monster has disappeared. */
  #clear = 0;
  /** Ms until the next wave. */
  #rest = 0;
  /** Depth of the next monster. New monsters are drawn below older ones. */
  #depth = 1000;

  constructor(private readonly game: Game) {}

  initWavePetChallengeData(): void {
    this.isOn = true;
    const { PetChallengeData } = GameData.I;
    this.#waves = (PetChallengeData?.WaveList ?? []).map(waveOf);
    this.#count = this.#waves.length;
    if (!this.#count) {
      console.warn('塔防模式 未找到对应配置,关卡id:', 1);
      return;
    }
    this.game.progress.showWave(0, this.#count);
    this.game.crowd.initAgent();
  }

  /** `dt`: seconds of battle time. */
  updatePetChallengeMode(dt: number): void {
    if (!this.isOn) return;
    this.game.crowd.runAgent(dt);
    const time = dt * MILLIS;
    if (this.#rest > 0) this.#wait(time);
    else if (this.lastWave) this.#end(dt);
    else this.#run(time);
  }

  IsPetChallengeOver(): void {
    if (!this.lastWave || this.won || this.#isAnybodyLeft || GameConfig.instance.IsHeroDie) return;
    this.won = true;
    log('塔防模式 胜利');
    this.game.outcome.openWin();
  }

  /** Called when a monster has died. */
  delayIsPetChallengeOver(): void {
    this.game.scheduleOnce(() => this.IsPetChallengeOver(), LAST_LOOK);
  }

  /** Adds the skill with which a monster flies at the hero, to summoned monsters, too. */
  chasing(config: MonsterConfig): MonsterConfig {
    return { ...config, Skill: [...config.Skill, GLIDE] };
  }

  getPetChallengeMonsZIndex(): number {
    return this.#depth--;
  }

  /** Waits for the next wave, but not if no monster is left. */
  #wait(time: number): void {
    this.#rest = this.#isAnybodyLeft ? this.#rest - time : 0;
    if (this.#rest > 0) return;
    this.#showWave();
  }

  /** Wins the battle even if the last monsters died before their wave was over. */
  #end(dt: number): void {
    this.#clear = this.#isAnybodyLeft ? 0 : this.#clear + dt;
    if (this.#clear >= LAST_LOOK) this.IsPetChallengeOver();
  }

  #run(time: number): void {
    const [wave] = this.#waves;
    if (!wave) return;
    wave.time += time;
    if (wave.time >= wave.length) {
      this.#waves.shift();
      this.lastWave = !this.#waves.length;
      this.#rest = setting(E_GlobalConfigKey.PetChallengeWaveOverWaitTime) * MILLIS;
      if (!this.#rest) this.#showWave();
    }
    this.atkCF = wave.atkCF;
    this.hpCF = wave.hpCF;
    for (const spawn of wave.spawns) if (isDue(spawn, time)) this.#spawn(spawn, wave);
  }

  #showWave(): void {
    this.game.progress.showWave(this.#count - this.#waves.length, this.#count);
  }

  #spawn({ row, columns }: Spawn, { atkCF, hpCF, exp }: Wave): void {
    const { lines, bosses, spawner } = this.game;
    const config = fm.GameCtrl.monsters.getMonsterById(row.MonsterId);
    if (!config) return;
    const free = config.Type === E_MonsterType.Boss ? MIDDLE : COLUMNS;
    for (const column of columns.length ? columns : getRandCountByArr(free, row.Count)) {
      const cell: Cell = [column - 1, ROW];
      const x = lines.firstX + (column - 1) * lines.spaceX;
      const pos = new Vec2(x, lines.MonsterCreatePosY + lines.AreaHeight + ROW * lines.SingleMonsterHeight);
      if (config.Type === E_MonsterType.Boss) bosses.createPetChallengeBoss(this.chasing(config), pos, atkCF, hpCF);
      else spawner.createSingleSlime(0, pos, cell, config, atkCF, hpCF, exp);
    }
  }

  /** Dying monsters still count: the result would hide the fall of a boss. */
  get #isAnybodyLeft(): boolean {
    return this.game.layers.NodeMap.childNodes.some((node) => node.getComponent(Slime) !== null);
  }
}

function waveOf({ WaveMonster, AtkCF, HPCF }: WaveInfo): Wave {
  const spawns = WaveMonster.flatMap((id) => {
    const row = Cfg.get('WaveMonster', id);
    const columns = Cfg.get('WaveGroup', row?.WaveGroup ?? 0, true)?.GroupList ?? [];
    return row ? [{ row, columns, count: 0, time: 0, next: row.WaitTime }] : [];
  });
  const length = getWaveTime(spawns);
  const exp = Math.ceil(GameData.I.PetChallengeLevelExp / Math.max(1, getWaveCount(spawns, length)));
  return { time: 0, length, spawns, exp, atkCF: AtkCF > 0 ? AtkCF / WHOLE : 1, hpCF: HPCF > 0 ? HPCF / WHOLE : 1 };
}

const pauseOf = ({ row }: Spawn): number => Math.max(SHORTEST, row.InverTime);

/** Ms until all monsters have appeared. */
export const getWaveTime = (spawns: readonly Spawn[]): number =>
  Math.max(0, ...spawns.map((spawn) => (spawn.row.Nums ? spawn.row.WaitTime + pauseOf(spawn) * spawn.row.Nums : spawn.row.WaveTime)));

/** Number of monsters that appear in this time. */
export const getWaveCount = (spawns: readonly Spawn[], length: number): number =>
  spawns.reduce((sum, spawn) => {
    const { Nums, Count, WaitTime } = spawn.row;
    return sum + (spawn.columns.length || Count) * (Nums || 1 + Math.floor((length - WaitTime) / pauseOf(spawn)));
  }, 0);

function isDue(spawn: Spawn, time: number): boolean {
  const { Nums, MonsterId } = spawn.row;
  if (Nums && spawn.count >= Nums) return false;
  spawn.time += time;
  if (spawn.time < spawn.next) return false;
  spawn.next += pauseOf(spawn);
  spawn.count += 1;
  return MonsterId > 0;
}
