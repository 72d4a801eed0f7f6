import type { E_SystemRedType } from '../../../content/enums';
import type { E_OpenId } from '../../../content/vocabulary';
import { BaseRed, bindRed, fm } from '../../framework';

/** Definition of a red dot: when it is lit. */
export interface RedDot {
  readonly key: string;
  /** Keys of the child dots. A pair also contains the child's parameter. Dots that are nobody's children are never shown. */
  readonly children?: readonly (string | readonly [key: string, param: string])[];
  /** The function that must be unlocked. */
  readonly openId?: E_OpenId;
  /** Another condition that must be true before the dot can be lit. */
  readonly when?: () => boolean;
  /** The server's flag that lights the dot. It is deleted when the feature has loaded its page. */
  readonly told?: E_SystemRedType;
  /** Whether the player can do something here. Also called before the login, without tables and data. */
  readonly rule?: (param: string | undefined) => boolean;
}

/** Registers red dots. Each is updated after every event of the controllers that its conditions use. */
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
