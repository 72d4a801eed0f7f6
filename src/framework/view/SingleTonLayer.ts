import { BaseLayer } from './BaseLayer';
import type { AnyView } from './View';

/** Holds one view. Opening another one closes it. */
export class SingleTonLayer extends BaseLayer {
  override set(view: AnyView): void {
    for (const old of [...this.list]) old.close();
    super.set(view);
  }
}
