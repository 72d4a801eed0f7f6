import { stopTweens, tween } from '../engine';
import { acknowledge, type ClickEvent } from './ClickEvent';
import type { ComponentData } from './format';
import { KitComponent } from './KitComponent';
import { KitLoader } from './KitLoader';
import { KitText } from './KitText';

const UP = 0;
const DOWN = 1;
const SELECTED_DOWN = 3;

/** A component that is tapped. Its controller "button" shows its state: 0 up, 1 down or selected, 3 selected and down. */
export class KitButton extends KitComponent {
  mode: NonNullable<ComponentData['mode']> = 'push';
  /** Scale while a finger is on the button. */
  pressScale = 1;
  /** Linked page of a controller of the parent: a tap shows this page, and the button is selected while it is shown. */
  link: { controller: number; page: number } | null = null;
  #selected = false;
  #pressed = false;
  #title = '';
  #selectedTitle = '';
  readonly #push = { scale: 1 };

  // ---- content ----

  /** Text of the child that is named "title". */
  get title(): string {
    return this.titleObject?.text ?? this.#title;
  }

  set title(title: string) {
    this.#title = String(title ?? '');
    this.#write();
  }

  /** Replaces the title while the button is selected. */
  get selectedTitle(): string {
    return this.#selectedTitle;
  }

  set selectedTitle(title: string) {
    if (!this.#title) this.#title = this.title;
    this.#selectedTitle = title;
    this.#write();
  }

  get titleObject(): KitText | null {
    const title = this.gC('title');
    return title instanceof KitText ? title : null;
  }

  /** Picture of the child that is named "icon". */
  get icon(): string {
    const icon = this.gC('icon');
    return icon instanceof KitLoader ? icon.url : '';
  }

  set icon(address: string) {
    const icon = this.gC('icon');
    if (icon instanceof KitLoader) icon.url = address;
  }

  // ---- state ----

  get selected(): boolean {
    return this.#selected;
  }

  /** Shows the linked page as well. Does not count as a click. */
  set selected(selected: boolean) {
    if (selected === this.#selected) return;
    this.#selected = selected;
    this.#showState();
    if (this.#selectedTitle) this.#write();
    const { link } = this;
    const controller = link && this.parent?.controllers[link.controller];
    if (!link || !controller) return;
    if (selected) controller.selectedIndex = link.page;
    else if (this.mode === 'check' && controller.selectedIndex === link.page) controller.selectedIndex = link.page ? 0 : 1;
  }

  override followPage(controller: number): void {
    super.followPage(controller);
    if (this.link?.controller === controller) this.followLink();
  }

  /** Selects the button if its linked page is shown. */
  followLink(): void {
    if (this.link) this.selected = this.parent?.controllers[this.link.controller]?.selectedIndex === this.link.page;
  }

  protected override clicked(event: ClickEvent): void {
    if (this.mode === 'check') this.selected = !this.#selected;
    else if (this.mode === 'radio' || this.link) this.selected = true;
    acknowledge(event);
  }

  override press(pressed: boolean): boolean {
    if (pressed === this.#pressed || this.isDisposed) return true;
    this.#pressed = pressed;
    this.#showState();
    if (this.pressScale !== 1) this.#pushIn(pressed);
    return true;
  }

  #showState(): void {
    const state = this.gCl('button');
    if (!state) return;
    if (this.#pressed) state.selectedIndex = this.#selected ? SELECTED_DOWN : DOWN;
    else state.selectedIndex = this.#selected ? DOWN : UP;
  }

  #write(): void {
    const text = this.titleObject;
    if (text) text.text = this.#selected && this.#selectedTitle ? this.#selectedTitle : this.#title;
  }

  #pushIn(pressed: boolean): void {
    const push = this.#push;
    stopTweens(push);
    const motion = pressed ? tween(push).to(0.08, { scale: this.pressScale }, 'sineOut') : tween(push).to(0.16, { scale: 1 }, 'backOut');
    motion.onStep = () => this.squeeze(push.scale);
    motion.start();
  }
}
