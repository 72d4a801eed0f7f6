import { instantiate, Label } from '../../engine';
import { fm } from '../../framework';
import { PrefabRoute } from '../data/names';
import { AccuHarm } from '../ui/AccuHarm';
import type { Game } from './Game';

/** Seconds between updates of the displays. */
const PACE = 0.1;
/** Damage that counts as a record in the first fight of a day. */
const RECORD = 50_000;
/** Colour of the time in the last seconds. */
const HURRY = { seconds: 10, color: 0xff8a7a };

const twoDigits = (n: number): string => String(n).padStart(2, '0');

/** The clock of the battle; damage, distance and time left, in the modes that count them. */
export class Counters {
  #sinceLook = 0;
  #harmAt = 0;
  #sum: AccuHarm | null = null;
  #timeLeft: Label | null = null;

  constructor(private readonly game: Game) {}

  /** Adds displays of damage and remaining time for the guild boss. */
  addCrusade(): void {
    const { AccuHarmPos, AccuTimePos, timeLab } = this.game.layers;
    const sum = instantiate(PrefabRoute.AccuHarm);
    AccuHarmPos.addChild(sum);
    this.#sum = sum.requireComponent(AccuHarm);
    this.#sum.init(fm.campCtrl.bossInfo?.DailyMaxDamage || RECORD);
    const time = instantiate(PrefabRoute.AccuTime);
    AccuTimePos.addChild(time);
    this.#timeLeft = time.getChild('lab-time')?.getComponent(Label) ?? null;
    timeLab.node.active = false;
  }

  /** Updates the damage after a hit on the guild boss. */
  updateAccuHarm(): void {
    const { GameTime, crusade, outcome } = this.game;
    if (!crusade.isOn || GameTime - this.#harmAt < PACE) return;
    this.#harmAt = GameTime;
    this.#sum?.updateHarm(Math.floor(outcome.getAllHarm()));
  }

  /** Adds a display of metres for the endless run. */
  addAccuHarmEndless(): void {
    const node = instantiate(PrefabRoute.AccuHarm);
    this.game.layers.AccuHarmPos.addChild(node);
    // In the place of the level bar, which an endless run does not have.
    node.y = 126;
    this.#sum = node.requireComponent(AccuHarm);
    this.#sum.initEndless();
  }

  updateEndlessDis(): void {
    this.#sum?.updateDistance(this.game.layers.nodeUIObj.labEndlessDis.text);
  }

  updateTime(dt = 0): void {
    this.#sinceLook += dt;
    if (dt > 0 && this.#sinceLook < PACE) return;
    this.#sinceLook = 0;
    const { GameTime, crusade, layers } = this.game;
    const label = this.#timeLeft ?? layers.timeLab;
    const seconds = this.#timeLeft ? Math.ceil(crusade.crusadeTime) : Math.floor(GameTime);
    if (this.#timeLeft && seconds <= HURRY.seconds) label.node.color = HURRY.color;
    label.text = `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
  }
}
