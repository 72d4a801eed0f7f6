import type { EventEmitter } from '../../engine';
import { bindRed } from '../core/markers';
import { uiMgr } from '../view/GUIMgr';
import type { ViewName } from '../view/Screens';
import { BaseRed } from './BaseRed';

/** What a red dot hangs together with. */
export interface RedDot {
  readonly key: string;
  /** The screen to which it leads. A game without that screen has neither this dot nor those below it. */
  readonly screen?: ViewName;
  /** Keys of the dots below; a pair names the parameter, too. */
  readonly children?: readonly (string | readonly [key: string, param: string])[];
  /** Emitters with the events after which the rule is looked at again. */
  readonly after?: () => readonly (readonly [emitter: EventEmitter, ...events: string[]])[];
  /** Whether there is something to do. Asked also before the login, when there are neither tables nor data. */
  readonly rule?: (param: string | undefined) => boolean;
}

/** Registers red dots by the names of their classes. */
export function redDots(dots: Readonly<Record<string, RedDot>>): void {
  for (const [name, dot] of Object.entries(dots)) bindRed(dot.key)(nodeOf(name, dot));
}

const nodeOf = (name: string, { screen, children = [], after, rule }: RedDot) =>
  class extends BaseRed {
    static override CLS_NAME = name;
    readonly #leads = screen === undefined || uiMgr.hasView(screen);

    override init(): void {
      if (!this.#leads) return;
      for (const child of children) {
        if (typeof child === 'string') this.add(child);
        else this.add(...child);
      }
      for (const [emitter, ...events] of after?.() ?? []) {
        for (const event of events) this.onEmitter(emitter, event, this.checkRedLogic);
      }
    }

    override redLogic(): boolean {
      return this.#leads && (rule?.(this.param) ?? false);
    }
  };
