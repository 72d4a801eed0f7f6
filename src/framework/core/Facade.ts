import { attempt } from '../../engine';
import type { BaseInst } from './BaseInst';
import { announceChanges, BaseModel } from './BaseModel';
import { CommandMap, type ICommand } from './CommandMap';
import type { IConfig } from './IConfig';

/** Every controller by its name. A feature adds its own with `declare module`, as `EquipCtrl.ts` does. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Facade {}

export type RegisteredClass = (new () => BaseInst) & { readonly CLS_NAME: string };

/** Holds the controllers of the present login. Each is created when it is first requested. */
class ControllerRegistry {
  readonly #classes = new Map<string, { cls: RegisteredClass; initCreate: boolean }>();
  #instances = new Map<string, BaseInst>();
  #configs: IConfig[] = [];
  readonly #commands = new CommandMap();
  /** Collects the requested controllers while `watch` runs. */
  #asked: Set<BaseInst> | undefined;

  bindCtrl(cls: RegisteredClass): void {
    this.#bind(cls, true);
  }

  bindModel(cls: RegisteredClass): void {
    this.#bind(cls, false);
  }

  /** The object of that name. If there is none yet, it is created, registered and then initialised. */
  getInst(name: string): BaseInst | undefined {
    const instance = this.#instances.get(name) ?? this.#create(name);
    if (instance) this.#asked?.add(instance);
    return instance;
  }

  /** Runs `question`, and adds every controller that it uses to `asked`. */
  watch<T>(question: () => T, asked: Set<BaseInst>): T {
    const before = this.#asked;
    this.#asked = asked;
    try {
      return question();
    } finally {
      this.#asked = before;
    }
  }

  /** Disposes every controller of the login. The next access creates new ones. */
  reset(): void {
    const old = this.#instances;
    for (const [name, instance] of old) attempt(`ending ${name}`, () => instance.beforeDispose());
    this.#configs = [];
    this.#instances = new Map();
  }

  crossDay(): void {
    this.each((instance) => instance.onCrossDay());
  }

  /** Visits the objects that exist at the start. */
  each(visit: (instance: BaseInst) => void): void {
    for (const [name, instance] of [...this.#instances]) attempt(name, () => visit(instance));
  }

  /** Adds a configuration object; `initCfgs` runs it. */
  configure(cls: new () => IConfig): this {
    const config = new cls();
    this.#configs.push(config);
    config.configure();
    return this;
  }

  /** Initialises the configuration objects, then creates every controller. */
  initCfgs(): void {
    for (const config of this.#configs) config.init();
    for (const [name, { initCreate }] of this.#classes) if (initCreate) this.getInst(name);
  }

  /** Maps an event to the one command that it runs. */
  cmdMap(event: number | string, command: new () => ICommand): void {
    this.#commands.cmdMap(event, command);
  }

  emitCmd(event: number | string, ...args: unknown[]): void {
    this.#commands.emit([event, ...args]);
  }

  #bind(cls: RegisteredClass, initCreate: boolean): void {
    const name = cls.CLS_NAME;
    if (this.#classes.has(name)) console.warn('重复映射类:', name);
    this.#classes.set(name, { cls, initCreate });
    // A separate accessor for each name is as fast as a field.
    Object.defineProperty(fm, name, { get: () => this.getInst(name), enumerable: true, configurable: true });
  }

  #create(name: string): BaseInst | undefined {
    const known = this.#classes.get(name);
    if (!known) {
      console.error('未找到对应的类,name:', name);
      return undefined;
    }
    const instance = new known.cls();
    if (instance instanceof BaseModel) announceChanges(instance);
    // Registered before `init`, so that controllers can use each other there.
    this.#instances.set(name, instance);
    instance.init();
    return instance;
  }
}

export const facade = new ControllerRegistry();

/** Access to every controller: `fm.equipCtrl`. It stays valid after another login. */
export const fm = Object.create(
  // Reached only for names that are not registered.
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? facade.getInst(name) : undefined) }),
) as Facade;
