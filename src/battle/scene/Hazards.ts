import { MILLIS } from '../../../content/units';
import type { StageSkillRow } from '../../auto/tables';
import { type GameNode, type Point, screen } from '../../engine';
import { Cfg, fm } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { getRandNum } from '../manager/chance';
import { MapSkill } from '../skill/map/MapSkill';
import { MapSkillWarn } from '../skill/map/MapSkillWarn';
import { FEET, uncoverGround } from '../skill/monster/warnings';
import type { Game } from './Game';

const HALF_WIDTH = 250;
const EVERYWHERE = [-1, 1];
/** Area above the hero's feet, to both sides of them, in which he would cover a mark. */
const COVERED = { width: 60, height: 170 };

/** Attacks of the map itself. Each kind has its own cooldown. */
export class Hazards {
  /** `time`: milliseconds since the last attack. */
  #strikes: { row: StageSkillRow; time: number }[] = [];

  constructor(private readonly game: Game) {}

  initMapSkill(): void {
    this.#strikes = fm.GameCtrl.level.mapSkillIds.flatMap((id) => {
      const row = Cfg.get('StageSkill', id, true);
      if (!row) console.warn(`不存在的地图技能,id=${id}`);
      return row ? [{ row, time: 0 }] : [];
    });
  }

  /** The cooldown of an attack pauses while the hero is outside its area. The last boss's death ends all attacks. */
  updateMapSkill(dt: number, heroLine: number): void {
    if (this.game.gameMgr.field.LastBossDie) return;
    for (const strike of this.#strikes) {
      const { Area, CD } = strike.row;
      if (Area.length && !Area.includes(heroLine)) continue;
      strike.time += MILLIS * dt;
      if (strike.time < CD) continue;
      strike.time = 0;
      this.createMapSkill(strike.row);
    }
  }

  /** Shows a warning, then attacks the same place. */
  createMapSkill(row: StageSkillRow): void {
    const pool = `MapWarn${row.Id}`;
    const pos = this.#place(row);
    uncoverGround(this.game.layers, row.WarnTime / MILLIS / GameConfig.instance.TimeScale);
    const node = this.#put(this.game.layers.NodeMapWarn, pool, row.WarnPrefab, pos);
    node?.getComponent(MapSkillWarn)?.init(row, () => {
      this.game.gameMgr.pools.putNodePool(pool, node);
      this.#strike(row, pos);
    });
  }

  #strike(row: StageSkillRow, pos: Point): void {
    const effect = Cfg.get('Effect', row.Spine);
    if (!effect) return;
    const pool = `mapSkill${row.Id}`;
    const node = this.#put(this.game.layers.NodeMapSkill, pool, effect.PrefabPath, pos);
    node?.getComponent(MapSkill)?.init(this.game.gameMgr, effect, row, pool);
  }

  /** Adds a pooled or new node to a layer that does not scroll. */
  #put(layer: GameNode, pool: string, prefab: string, pos: Point): GameNode | null {
    const { pools } = this.game.gameMgr;
    const node = pools.take(pool, prefab);
    if (node) pools.addChildNode(layer, node, pool, pos);
    return node;
  }

  #place({ XRand, YRand, LockHero: [locksX, locksY] }: StageSkillRow): Point {
    const { HeroObj, layers } = this.game;
    const scale = GameConfig.instance.BattlefieldScale;
    const draw = (range: readonly number[], half: number): number =>
      getRandNum((range.length ? range : EVERYWHERE).map((share) => (share * half) / scale)) ?? 0;
    const feet = HeroObj && { x: HeroObj.node.x, y: HeroObj.node.y + layers.HeroPos.y + FEET };
    const x = locksX && feet ? feet.x : draw(XRand, HALF_WIDTH);
    const y = locksY && feet ? feet.y : draw(YRand, screen.height / 2);
    const isCovered = feet && Math.abs(x - feet.x) < COVERED.width && y > feet.y && y < feet.y + COVERED.height;
    return { x, y: isCovered ? feet.y : y };
  }
}
