import { MILLIS, WHOLE } from '../../../content/units';
import type { PropRow } from '../../auto/tables';
import { instantiate, type Point, screen } from '../../engine';
import { Cfg } from '../../framework';
import { E_PropType } from '../data/enums';
import { EventConfig } from '../data/eventConfig';
import { GameConfig } from '../data/GameConfig';
import { PrefabRoute, PropPoolName } from '../data/names';
import { getRandNum } from '../manager/chance';
import { PropDrop } from '../prop/PropDrop';
import { dropBossItem } from './bossDrops';
import type { Game } from './Game';
import { Landing } from './Landing';
import { dropDoor, dropKindOf } from './skillDrops';

/** `Prop` ids of orbs, by their experience. */
const orbs: readonly [below: number, propId: number][] = [
  [3, 401],
  [5, 402],
  [Number.POSITIVE_INFINITY, 403],
];
/** Units per second. */
const DRIFT = 50;
const FRONT_Y = -40;

/** Creates coins, blood, orbs and single doors: drops of monsters, and items on the way. */
export class Drops {
  eatCoinCount = 0;
  readonly landing: Landing;
  /** Drops that move down to the hero, because the map does not. */
  readonly #drifting = new Set<PropDrop>();

  constructor(private readonly game: Game) {
    this.landing = new Landing(game);
  }

  /** An orb, which flies to the hero by itself. With `isFly` it is thrown some rows ahead first. */
  createExp(pos: Point, value: number, isFly = false): void {
    const { mode, layers, lines, gameMgr, levels } = this.game;
    if (!mode.hasExperience) return;
    const drop = this.take(PropPoolName.exp, PrefabRoute.exp);
    const x = GameConfig.instance.OpenExpMode ? lines.inside(pos.x) : pos.x;
    drop.node.depth = lines.getZIndex(pos.y);
    drop.node.setPosition(x, pos.y);
    layers.NodeBulletArea.addChild(drop.node);
    drop.face.setImg(this.getExpIdByValue(value));
    drop.orb.flyAction(gameMgr, () => levels.addExpValue(value));
    if (isFly) this.landing.dropAction(drop.node, drop.node);
    else drop.orb.hop();
  }

  getExpIdByValue(value: number): number {
    return orbs.find(([below]) => value < below)?.[1] ?? 0;
  }

  createItem(propId: number, pos: Point, type: number, count: number, value: number, width: number, rows: readonly number[]): void {
    for (let i = 0; i < count; i++) this.game.arrivals.createALittleItem(propId, pos, type, value, width, rows);
  }

  /** Creates one drop of this type. Monsters: see `Arrivals`. */
  createOne(propId: number, pos: Point, type: number, value: number, width: number, rows: readonly number[]): void {
    if (type === E_PropType.Blood) this.createBlood(propId, pos, value / WHOLE, rows);
    else if (type === E_PropType.ExpBottle) this.createExpBottle(propId, pos, value / WHOLE, rows);
    else if (type === E_PropType.Coin) this.createCoin(propId, pos, value);
    // Doors with equipment or gains are created only as items of a line.
    else if (type !== E_PropType.EquipDoor && type !== E_PropType.PropDoor) {
      const kind = dropKindOf[type];
      if (kind) this.createSkillDrop(propId, pos, value, kind, width, false);
    }
  }

  createCoin(propId: number, pos: Point, value: number): void {
    this.place(this.#small(PropPoolName.coin, 'prefab/prop/prop-coin', propId, [value]), pos);
  }

  /** `value`: share of the hero's hp. */
  createBlood(propId: number, pos: Point, value: number, rows: readonly number[] = [], isAction = true): void {
    const drop = this.#small(PropPoolName.blood, 'prefab/prop/prop-blood', propId, [value]);
    this.place(drop, pos, isAction ? rows : null);
  }

  /** `value`: share of a level. */
  createExpBottle(propId: number, pos: Point, value: number, rows: readonly number[] = [], isAction = true): void {
    this.place(this.#small(PropPoolName.expBottle, 'prefab/prop/prop-exp-drop', propId, [value]), pos, isAction ? rows : null);
  }

  createSprint(propId: number, pos: Point, ms: number): void {
    this.place(this.#small(PropPoolName.sprint, 'prefab/prop/prop-sprint-drop', propId, [ms / MILLIS]), pos, []);
  }

  createCrazy(propId: number, pos: Point, ms: number, cdCF: number, speed: number): void {
    this.place(this.#small(PropPoolName.crazy, 'prefab/prop/prop-crazy-drop', propId, [ms / MILLIS, cdCF, speed]), pos, []);
  }

  /** An item with a trigram, which shortens the cooldown of a skill. */
  createBaguaFront(propId: number, { x, y }: Point, _value: number, rows: readonly number[] = [], isAction = true): void {
    const row = Cfg.get('Prop', propId);
    if (!row) return;
    const drop = this.#small(PropPoolName.bagua, 'prefab/prop/prop-bagua-drop', propId, [row.CF1, row.CF2]);
    if (row.EffectId) drop.face.setMc(row.EffectId);
    this.place(drop, { x, y: y + FRONT_Y }, isAction ? rows : null);
  }

  /** A wall that shots break down. `value`: its strength. */
  createWall(pos: Point, value: number): void {
    const wall = this.take(PropPoolName.wall, PrefabRoute.prop_wall);
    wall.setWallNum(value);
    this.place(wall, pos);
  }

  /** Moves drops down to the hero in battles where the map does not move. */
  drift(dt: number): void {
    if (!this.#drifting.size) return;
    const lowest = this.game.gameMgr.HeroNodeMapPos.y - screen.height;
    for (const drop of this.#drifting) {
      const { node } = drop;
      const isThere = node.isValid && node.parentNode;
      if (isThere && node.y > lowest) node.y -= DRIFT * dt;
      else {
        this.#drifting.delete(drop);
        if (isThere) drop.removeSelf();
      }
    }
  }

  /** Creates a card or a door. `kind`: an `E_SkillDropType`; `isLimited`: keeps it between the edges of the field. */
  createSkillDrop(propId: number, pos: Point, value: number, kind: number, width = 0, isLimited = true, label = 0): void {
    dropDoor(this.game, { propId, pos, value, kind, width, isLimited, label });
  }

  createBossDrop(prop: PropRow, from: Point, to: Point): void {
    dropBossItem(this.game, prop, from, to);
  }

  /** Heals the hero; without an amount by a few percent. */
  addBlood(hp = 0): void {
    const life = this.game.HeroObj?.life;
    life?.heroAddHp(hp || ((getRandNum(EventConfig.HpAddRate) ?? 0) * life.RealHpAll) / 100);
  }

  // ---- for code that creates drops ----

  /** A drop from the pool or a new one, in its initial state. */
  take(poolName: string, prefab: string): PropDrop {
    const { gameMgr } = this.game;
    const drop = (gameMgr.pools.outNodePool(poolName) ?? instantiate(prefab)).requireComponent(PropDrop);
    drop.initStatus(gameMgr, poolName);
    return drop;
  }

  /** Puts a drop onto the map. With `rows` it is thrown that many rows ahead; an empty list means the default distance. */
  place(drop: PropDrop, pos: Point, rows: readonly number[] | null = null): void {
    this.lay(drop, pos, rows === null);
    if (rows) this.landing.dropAction(drop.node, pos, rows);
  }

  /** `isThere`: the drop can be touched at once; otherwise only after its landing. */
  lay(drop: PropDrop, { x, y }: Point, isThere: boolean, layer = this.game.layers.NodeMap): void {
    const { node, collider } = drop;
    const { mode, lines, gameMgr } = this.game;
    if (collider) collider.enabled = isThere;
    node.depth = lines.getZIndex(y);
    node.setPosition(x, y);
    layer.addChild(node);
    if (!gameMgr.MapNodeArr.includes(node)) gameMgr.MapNodeArr.push(node);
    if (mode.isStill) this.#drifting.add(drop);
  }

  #small(poolName: string, prefab: string, propId: number, [value1 = 0, value2 = 0, value3 = 0]: readonly number[]): PropDrop {
    const drop = this.take(poolName, prefab);
    drop.Data = { value1, value2, value3 };
    drop.face.setImg(propId);
    return drop;
  }
}
