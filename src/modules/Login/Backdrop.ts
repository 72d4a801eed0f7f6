import { app, bundle, Component, GameNode, Sprite, type SpriteFrame, screen } from '../../engine';
import { DesignResolution } from '../../framework';

/** Size of the picture of the heroes. */
const WIDTH = 750;
const HEIGHT = 1624;

const spread = (picture: GameNode, scale: number): void => picture.setSize(WIDTH * scale, HEIGHT * scale);

/** Fits the scene's picture into the window: the heroes stand above its lower edge, the game's name below the upper one. */
export class Backdrop extends Component {
  /** Holds the forest that fills a wide window on both sides of the picture. */
  sides!: GameNode;
  ground!: GameNode;
  title!: GameNode;
  /** What stands at the lower edge, and in it what hangs from the upper one. */
  foot!: GameNode;
  head!: GameNode;
  #forest: SpriteFrame | null = null;

  override onEnable(): void {
    app.events.on('resize', this.#lay, this);
    this.#lay();
  }

  override onDisable(): void {
    app.events.off('resize', this.#lay, this);
  }

  #lay(): void {
    DesignResolution.resize();
    const { width, height } = screen;
    const scale = Math.max(1, height / HEIGHT);
    spread(this.ground, scale);
    this.ground.y = (HEIGHT * scale - height) / 2;
    this.sides.y = this.ground.y;
    this.sides.setScale(scale, scale);
    this.#plant(Math.ceil((width / scale / WIDTH - 1) / 2));
    this.title.y = height / 2 - DesignResolution.TOP - 150;
    this.foot.y = -height / 2;
    this.head.y = height - DesignResolution.TOP;
  }

  /** So many pictures on each side; every other one is mirrored, so that no seam is seen. */
  #plant(count: number): void {
    const { childNodes } = this.sides;
    if (count * 2 <= childNodes.length) return;
    if (!this.#forest) {
      bundle('game').load('first/forest', 'spriteFrame', (_, frame) => {
        if (!frame || this.#forest || !this.isValid) return;
        this.#forest = frame;
        this.#lay();
      });
      return;
    }
    for (let place = childNodes.length / 2 + 1; place <= count; place++) {
      for (const side of [-1, 1]) {
        const node = new GameNode('forest');
        spread(node, 1);
        // They overlap a little.
        node.setPosition(side * place * (WIDTH - 1), 0);
        node.setScale(place % 2 ? -1 : 1, 1);
        const sprite = node.addComponent(Sprite);
        sprite.sizeMode = 'custom';
        sprite.spriteFrame = this.#forest;
        this.sides.addChild(node);
      }
    }
  }
}
