import type { E_SystemRedType } from '../../../content/enums';
import type { E_OpenId } from '../../../content/vocabulary';
import { BaseRed, bindRed, fm } from '../../framework';

/** A red dot: what it stands for and when it shines. */
export interface RedDot {
  readonly key: string;
  /** Keys of the dots below; a pair names the parameter, too. */
  readonly children?: readonly (string | readonly [key: string, param: string])[];
  /** The function that has to be unlocked first. */
  readonly openId?: E_OpenId;
  /** What else has to be true before the dot may shine. */
  readonly when?: () => boolean;
  /** The server's flag that lights it. The flag stands until the feature has fetched its page. */
  readonly told?: E_SystemRedType;
  /** Whether there is something to do. Asked also before the login, when there are neither tables nor data. */
  readonly rule?: (param: string | undefined) => boolean;
}

/** Registers red dots. Each is looked at again after every event of a controller that its conditions have asked. */
export function redDots(dots: readonly RedDot[]): void {
  for (const dot of dots) bindRed(dot.key)(nodeOf(dot));
}

const nodeOf = ({ children = [], openId, when, told, rule }: RedDot) =>
  class extends BaseRed {
    override init(): void {
      for (const child of children) {
        if (typeof child === 'string') this.add(child);
        else this.add(...child);
      }
    }

    override redLogic(): boolean {
      if ((openId !== undefined && !fm.SystemCtrl.isFunctionUnlock(openId)) || when?.() === false) return false;
      return (told !== undefined && fm.SystemCtrl.hasRed(told)) || (rule?.(this.param) ?? false);
    }
  };
