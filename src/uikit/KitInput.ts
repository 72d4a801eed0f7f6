import { app, fontFamily, phases, screen } from '../engine';
import { between } from './between';
import type { PropertyName } from './format';
import { KitText } from './KitText';
import { Listeners } from './Listeners';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** Colour that is mixed into that of the prompt. */
const PALE = 0x9aa0b5;

/** Least distance from the text to the lower edge of the page, in pixels of the page. */
const ABOVE_KEYBOARD = 16;

/** Width of the drawn frame around a text. A tap on it counts, too. */
const FRAME = 12;

/** The text that the player is writing now, if any. */
let writing: KitInput | null = null;
phases.layout.push(() => writing?.follow());

/** Ends the player's writing, unless it is in the object `except`. */
export function endWriting(except?: unknown): void {
  if (writing && writing !== except) writing.blur();
}

/** A text that the player writes. Meanwhile an element of the page lies exactly over it, so that every input method of the device works. */
export class KitInput extends KitText {
  maxLength = 0;
  password = false;
  multiline = false;
  #prompt = '';
  #value = '';
  #ink = 0xffffff;
  #field: Field | null = null;
  readonly #changed = new Listeners<KitInput>();
  readonly #entered = new Listeners<KitInput>();

  override get text(): string {
    return this.#value;
  }

  override set text(text: string) {
    this.#value = String(text ?? '');
    if (this.#field) this.#field.value = this.#value;
    this.#refresh();
  }

  /** Shown while nothing is written. */
  get prompt(): string {
    return this.#prompt;
  }

  set prompt(prompt: string) {
    this.#prompt = prompt;
    this.#refresh();
  }

  override get color(): number {
    return this.#ink;
  }

  override set color(color: number) {
    this.#ink = color;
    this.#refresh();
  }

  /** Called when the player has changed the text, not when code has. */
  onChanged(handler: (input: KitInput) => void, receiver?: unknown): void {
    this.#changed.add(handler, receiver);
  }

  /** Called when the player has ended the text with the enter key. */
  onEntered(handler: (input: KitInput) => void, receiver?: unknown): void {
    this.#entered.add(handler, receiver);
  }

  /** Opens the keyboard. Works only during a touch or a click. */
  focus(): void {
    if (this.#field || this.isDisposed || typeof document === 'undefined') return;
    endWriting();
    const field = document.createElement(this.multiline ? 'textarea' : 'input');
    if (this.password && field instanceof HTMLInputElement) field.type = 'password';
    if (this.maxLength) field.maxLength = this.maxLength;
    field.value = this.#value;
    // Names are meant as they were typed.
    field.autocapitalize = 'none';
    field.autocorrect = false;
    field.addEventListener('input', () => this.#take(field));
    field.addEventListener('blur', () => this.blur());
    field.addEventListener('keydown', ((event: KeyboardEvent) => {
      // With Chinese input methods the enter key also confirms a character. Safari tells it only by the code 229.
      if (event.key !== 'Enter' || event.isComposing || event.keyCode === 229 || this.multiline) return;
      this.blur();
      this.#entered.emit(this);
    }) as EventListener);
    this.#field = field;
    writing = this;
    app.isWriting = true;
    this.#refresh();
    this.follow();
    document.body.append(field);
    field.focus();
  }

  blur(): void {
    const field = this.#field;
    if (!field) return;
    this.#field = null;
    writing = null;
    app.isWriting = false;
    this.#take(field);
    field.remove();
    this.#refresh();
  }

  /** Keeps the page's element over the text, and both above the keyboard. */
  follow(): void {
    const field = this.#field;
    const canvas = app.renderer?.canvas;
    if (!field || !canvas) return;
    if (!this.isShown) {
      this.blur();
      return;
    }
    let page = canvas.getBoundingClientRect();
    const pixels = page.width / screen.width;
    const start = this.localToGlobal();
    const end = this.localToGlobal(this.width, this.height);
    const hidden = page.top + end.y * pixels + ABOVE_KEYBOARD - window.innerHeight;
    if (hidden > 0) {
      canvas.style.marginTop = `${page.top - hidden}px`;
      page = canvas.getBoundingClientRect();
    }
    const size = ((end.x - start.x) / this.width) * this.fontSize * pixels;
    const { font, bold, align } = this.label.style;
    const hex = this.#ink.toString(16).padStart(6, '0');
    Object.assign(field.style, {
      position: 'fixed',
      left: `${page.left + (start.x - FRAME) * pixels}px`,
      top: `${page.top + (start.y - FRAME) * pixels}px`,
      width: `${(end.x - start.x) * pixels}px`,
      height: `${(end.y - start.y) * pixels}px`,
      margin: '0',
      padding: `${FRAME * pixels}px`,
      border: '0',
      outline: '0',
      resize: 'none',
      background: 'transparent',
      font: `${bold ? 700 : 400} ${size}px/1.3 ${fontFamily(font)}`,
      color: `#${hex}`,
      textAlign: align,
    });
  }

  #take(field: Field): void {
    if (field.value === this.#value) return;
    this.#value = field.value;
    this.#changed.emit(this);
  }

  #refresh(): void {
    const empty = this.#value === '';
    super.color = empty ? between('color', this.#ink, PALE, 0.6) : this.#ink;
    if (this.#field) super.text = '';
    else if (empty) super.text = this.#prompt;
    else super.text = this.password ? '•'.repeat(this.#value.length) : this.#value;
  }

  override getProperty(name: PropertyName): unknown {
    return name === 'text' ? this.text : super.getProperty(name);
  }

  override setProperty(name: PropertyName, value: unknown): void {
    if (name === 'text') this.text = String(value);
    else super.setProperty(name, value);
  }

  protected override clicked(): void {
    this.focus();
  }

  override hits(x: number, y: number): boolean {
    return this.node.covers(x, y, FRAME);
  }

  override dispose(): void {
    this.blur();
    super.dispose();
  }
}
