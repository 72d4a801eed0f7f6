import { app, Component, Sprite, SpriteFrame, screen, world } from '../../engine';
import { type Container, Matrix, RenderTexture } from '../../engine/core/pixi';

export enum UpdateMode {
  ONCE,
  ALWAYS,
}

/** Renders the whole scene into a texture and shows it on its own node. */
export class Core extends Component {
  /** False shows the picture upside down. */
  flipY = true;
  updateMode = UpdateMode.ALWAYS;
  /** Red, green, blue and alpha, 0 to 1. */
  backgroundColor: [number, number, number, number] = [0, 0, 0, 0];
  _renderTexture: RenderTexture | null = null;
  _isPaused = false;
  protected readonly view = new Matrix();

  override start(): void {
    this.updateFBO();
  }

  override update(): void {
    if (!this._isPaused && this.updateMode === UpdateMode.ALWAYS) this.updateFBO();
  }

  override onDestroy(): void {
    this.clear();
  }

  /** Takes the picture off the node. */
  protected clear(): void {
    const sprite = this.getComponent(Sprite);
    if (sprite) sprite.spriteFrame = null;
    this._renderTexture?.destroy(true);
    this._renderTexture = null;
  }

  /** Renders the picture again. */
  updateFBO(): void {
    this.view.set(1, 0, 0, 1, 0, screen.height);
    this.capture(world, screen.width, screen.height);
  }

  pause(): void {
    this._isPaused = true;
  }

  resume(): void {
    this._isPaused = false;
  }

  /** `view` transforms coordinates of the container into those of the picture. */
  protected capture(container: Container, width: number, height: number): void {
    if (!app.renderer || width < 1 || height < 1) return;
    this.#makeRoom(width, height);
    if (!this.flipY) this.view.scale(1, -1).translate(0, height);
    // The node is hidden meanwhile, because a texture cannot be rendered into itself.
    this.node.renderable = false;
    app.renderer.render({
      container,
      target: this._renderTexture as RenderTexture,
      transform: this.view,
      clearColor: this.backgroundColor,
    });
    this.node.renderable = true;
  }

  #makeRoom(width: number, height: number): void {
    if (this._renderTexture?.width === width && this._renderTexture.height === height) return;
    this._renderTexture?.destroy(true);
    this._renderTexture = RenderTexture.create({ width, height, resolution: app.renderer?.resolution });
    const sprite = this.getComponent(Sprite) ?? this.node.addComponent(Sprite);
    sprite.sizeMode = 'custom';
    sprite.spriteFrame = new SpriteFrame(this._renderTexture);
  }
}
