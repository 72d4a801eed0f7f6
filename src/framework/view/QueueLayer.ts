import { BaseLayer } from './BaseLayer';
import type { AnyView } from './View';

/** Shows its first view. The others wait until this one has closed. */
export class QueueLayer extends BaseLayer {
  override set(view: AnyView): void {
    this.list.push(view);
    this.#check();
  }

  override remove(view: AnyView, dispose: boolean): void {
    if (view !== this.list[0]) {
      console.error('当前要关闭的窗口不在队首,请检查逻辑!');
      return;
    }
    super.remove(view, dispose);
    this.#check();
  }

  #check(): void {
    const head = this.list[0];
    if (head && head.parent !== this) this.place(head);
  }
}
