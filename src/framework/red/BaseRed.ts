import { attempt, EVERY, type EventEmitter } from '../../engine';
import { BaseInst } from '../core/BaseInst';
import { facade } from '../core/Facade';
import { type RedTarget, redBindings } from './RedBindings';
import { RedClassMap } from './RedClassMap';
import { RedEvent } from './RedEvent';

const ROOT = '__base_red_root';
/** Milliseconds from the last of several events to the update. */
const SETTLE = 50;

/**
 * A node in the tree of red dots. It is red if its own condition holds, or if a child is red. The condition is
 * checked again after every event of a controller that it uses.
 * Red is passed on to the root at once; a cleared state takes a moment for each level.
 */
export class BaseRed extends BaseInst {
  static override CLS_NAME = 'BaseRed';
  static readonly #byId = new Map<string, BaseRed>();
  static readonly #living = new Set<BaseRed>();

  readonly _redId: string;
  /** Distinguishes this node from others with the same key. */
  param: string | undefined;
  readonly #parents = new Set<BaseRed>();
  /** Ids of the children that are red. */
  readonly #childRed = new Set<string>();
  #red = false;
  #ownRed = false;
  #timer: ReturnType<typeof setTimeout> | undefined;
  readonly #followed = new Set<BaseInst>();
  #lookAgain: ReturnType<typeof setTimeout> | undefined;

  constructor(id: string, param?: string) {
    super();
    this._redId = id;
    this.param = param;
    // Duplicate id: parents keep the first node.
    if (BaseRed.#byId.has(id)) console.error('红点名称已被实例化:', id);
    BaseRed.#byId.set(id, this);
    BaseRed.#living.add(this);
  }

  /** The root of the tree. It emits every change as 'red_change' with (id, value). */
  static get root(): BaseRed {
    return BaseRed.#byId.get(ROOT) ?? new BaseRed(ROOT);
  }

  /** Disposes every node. `root.add` starts a new tree. */
  static reset(): void {
    const old = [...BaseRed.#living];
    BaseRed.#byId.clear();
    BaseRed.#living.clear();
    redBindings.clear();
    for (const node of old) attempt(`ending ${node._redId}`, () => node.beforeDispose());
  }

  static getRed(id: string): BaseRed | undefined {
    return BaseRed.#byId.get(id);
  }

  /** Whether the dot shows. */
  get _red(): boolean {
    return this.#red;
  }

  setParam(param: string): void {
    this.param = param;
  }

  /** Adds the children, and subscribes `checkRedLogic` to events that do not come from controllers. */
  override init(): void {}

  /** The node's own condition. */
  redLogic(): boolean {
    return false;
  }

  /** Call this whenever the condition may have changed. */
  checkRedLogic(): void {
    if (!BaseRed.#living.has(this)) return;
    const asked = new Set<BaseInst>();
    this.#ownRed = attempt(`the condition of ${this._redId}`, () => facade.watch(() => this.redLogic(), asked)) ?? false;
    for (const controller of asked) this.#follow(controller);
    this.#settle();
  }

  /** Sets the state directly. It holds until the condition is checked again. */
  setRed(value: boolean): void {
    if (value === this.#red || !BaseRed.#living.has(this)) return;
    this.#red = value;
    for (const parent of this.#parents) parent.#onChildChange(this._redId, value);
    BaseRed.root.emit(RedEvent.Red_Change, this._redId, value);
    redBindings.apply(this._redId, value);
  }

  /** Adds a child node. Without a parameter all parents share one node for the key. */
  add(redKey: string, param?: string): void {
    const node = BaseRed.getRed(redKey) ?? BaseRed.#create(redKey, param);
    if (!node) return;
    if (node === this) {
      console.error('!!! 红点子节点是自己!!!');
      return;
    }
    node.#parents.add(this);
    if (node.#red) this.#onChildChange(node._redId, true);
  }

  /** From its next change on, the node shows the object while it is red, and hides it otherwise. */
  bindVisible(obj: RedTarget, target: object): void {
    redBindings.bind(this._redId, 'visible', obj, target);
  }

  /** From its next change on, the node greys the object while the node is not red. */
  bindGray(obj: RedTarget, target: object): void {
    redBindings.bind(this._redId, 'grayed', obj, target);
  }

  unBind(target: object): void {
    redBindings.unBind(target, this._redId);
  }

  override onDispose(): void {
    clearTimeout(this.#timer);
    clearTimeout(this.#lookAgain);
    this.#parents.clear();
    this.#childRed.clear();
    this.#red = false;
  }

  static #create(redKey: string, param?: string): BaseRed | undefined {
    const cls = RedClassMap.get(redKey);
    if (!cls) {
      console.error('未找到对应的红点:', redKey);
      return undefined;
    }
    const node = new cls(param === undefined ? redKey : `${redKey}_${param}`, param);
    attempt(`building ${node._redId}`, () => node.init());
    node.checkRedLogic();
    return node;
  }

  #follow(controller: BaseInst): void {
    if (this.#followed.has(controller)) return;
    this.#followed.add(controller);
    // One check for many events: a full bag causes hundreds at once.
    this.onEmitter(controller as EventEmitter, EVERY, () => {
      this.#lookAgain ??= setTimeout(() => {
        this.#lookAgain = undefined;
        this.checkRedLogic();
      }, 0);
    });
  }

  #onChildChange(id: string, value: boolean): void {
    if (value) {
      this.#childRed.add(id);
      this.setRed(true);
    } else {
      this.#childRed.delete(id);
      this.#settle();
    }
  }

  #settle(): void {
    clearTimeout(this.#timer);
    if (BaseRed.#living.has(this)) this.#timer = setTimeout(() => this.setRed(this.#ownRed || this.#childRed.size > 0), SETTLE);
  }
}
