import { EventEmitter } from '../core/Emitter';
import { loop, phases } from '../core/Loop';
import { WebGLRenderer } from '../core/pixi';
import { fitScreen, stage } from '../core/Stage';
import { input } from '../input/Input';

const MAX_PIXEL_RATIO = 2;
/** As many as a 4K screen has. The game's pictures show no more detail on larger ones. */
const MOST_PIXELS = 3840 * 2160;
/** Milliseconds in which a keyboard closes. */
const CLOSING = 600;

/** The page around the game: canvas, window and visibility. */
class App {
  /**
   * 'resize' after the screen's measures have changed; 'hide' before the loop stops and 'show' after it goes on,
   * so that sound is the first to fall silent and the last to return.
   */
  readonly events = new EventEmitter();
  /** Null in headless runs. */
  renderer: WebGLRenderer | null = null;
  #stopped = false;
  #isWriting = false;
  #closing: ReturnType<typeof setTimeout> | undefined;
  /** Size of the page when the game was fitted into it. */
  #page = { width: 0, height: 0 };
  /** Value of `#pixelRatio` at that time. */
  #ratio = 0;

  /** Draws on the canvas, which fills the element around it, and starts the loop. */
  async start(canvas: HTMLCanvasElement): Promise<void> {
    const renderer = new WebGLRenderer<HTMLCanvasElement>();
    await renderer.init({
      canvas,
      // These would search the tree at every move of the mouse, in addition to our own input.
      skipExtensionImports: true,
      powerPreference: 'high-performance',
      antialias: false,
      autoDensity: true,
      background: 0x1b2250,
      resolution: this.#pixelRatio,
    });
    this.renderer = renderer;
    input.attach(canvas);
    this.#fit(canvas);
    new ResizeObserver(() => this.#fit(canvas)).observe(canvas.parentElement ?? document.body);
    const follow = (): void => (document.hidden || this.#stopped || renderer.context.isLost ? this.#hide() : this.#show());
    document.addEventListener('visibilitychange', follow);
    // Phones that are short of memory take the graphics context away, mostly from games in the background.
    canvas.addEventListener('webglcontextlost', follow);
    canvas.addEventListener('webglcontextrestored', () => {
      // The renderer still takes textures of the lost context for bound, and would draw black areas.
      renderer.resetState();
      follow();
    });
    phases.draw.push(() => {
      // On another monitor the page can have more or fewer pixels, and the same size.
      if (this.#ratio !== this.#pixelRatio) this.#fit(canvas);
      renderer.render(stage);
    });
    if (!document.hidden) loop.start();
  }

  /** While the player writes, older browsers on Android make the page lower by the height of the keyboard. The game keeps its size. */
  set isWriting(isWriting: boolean) {
    clearTimeout(this.#closing);
    if (isWriting) this.#isWriting = true;
    else
      this.#closing = setTimeout(() => {
        this.#isWriting = false;
        if (this.renderer) this.#fit(this.renderer.canvas as HTMLCanvasElement);
      }, CLOSING);
  }

  /** Stops movement and sound for good. */
  stop(): void {
    this.#stopped = true;
    this.#hide();
  }

  /** Pixels of the canvas for each one of the page. */
  get #pixelRatio(): number {
    const { width, height } = this.#page;
    return Math.min(window.devicePixelRatio, MAX_PIXEL_RATIO, Math.sqrt(MOST_PIXELS / (width * height)));
  }

  #fit(canvas: HTMLCanvasElement): void {
    const { width, height } = (canvas.parentElement ?? document.body).getBoundingClientRect();
    if (!width || !height || (this.#isWriting && width === this.#page.width && height < this.#page.height)) return;
    this.#page = { width, height };
    canvas.style.marginTop = '';
    const ratio = this.#pixelRatio;
    this.#ratio = ratio;
    // Up to the next whole pixel, since otherwise a line of the page could show at the edge.
    const cover = (length: number): number => Math.ceil(length * ratio - 0.01) / ratio;
    const area = [cover(width), cover(height)] as const;
    this.renderer?.resize(...area, ratio);
    fitScreen(...area);
    this.events.emit('resize');
    // A canvas loses its picture when its size changes.
    for (const draw of phases.draw) draw(0);
  }

  #hide(): void {
    input.cancelAll();
    this.events.emit('hide');
    loop.stop();
  }

  #show(): void {
    loop.start();
    this.events.emit('show');
  }
}

export const app = new App();
