import { app, bundle, Component, GameNode, Sprite, type SpriteFrame, screen } from '../../engine';
import { DesignResolution } from '../../framework';

/** Size of the background picture. */
const WIDTH = 750;
const HEIGHT = 1624;

const spread = (picture: GameNode, scale: number): void => picture.setSize(WIDTH * scale, HEIGHT * scale);

/** Fits the login scene into the window: the background to its lower edge, the title to the upper one. */
export class Backdrop extends Component {
  /** Holds the forest pictures that continue the background in wide windows. */
  sides!: GameNode;
  ground!: GameNode;
  title!: GameNode;
  /** `foot` is at the lower edge of the window. Its child `head` is at the upper edge. */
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

  /** Adds forest pictures, up to `count` on each side. Every other one is mirrored, so that no seams show. */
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
        // Neighbours overlap by one unit.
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
