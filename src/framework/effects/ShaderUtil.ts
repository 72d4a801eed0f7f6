import { app, Component, GameNode, type Texture } from '../../engine';
import { BufferImageSource, Matrix, RenderTexture, Texture as TextureClass } from '../../engine/core/pixi';
import { log } from '../log';
import { distanceField } from './distance';
import { savePicFile } from './savePicFile';

/** Renders the node above it into a texture. The middle of the picture is at the camera's own node. */
class Camera extends Component {
  render(target: RenderTexture): void {
    const { x, y, parentNode } = this.node;
    if (!parentNode) return;
    const { scaleX, scaleY } = parentNode;
    const transform = new Matrix(scaleX, 0, 0, scaleY, target.width / 2 - x * scaleX, target.height / 2 + y * scaleY);
    app.renderer?.render({ container: parentNode, target, transform, clearColor: [0, 0, 0, 0] });
  }
}

/** Renders parts of the scene into textures, and reads their pixels. */
export const ShaderUtil = {
  /** Name of the child that carries an effect around a node. */
  nodeName: 'shader_util_node',

  /** A new node with a camera. */
  get cameraNode(): GameNode {
    const node = new GameNode('camera');
    node.addComponent(Camera);
    log(node.name);
    return node;
  },

  /** Renders a node with everything below it. Default size: that of the node. Undefined for a node that was destroyed. */
  snap(node: GameNode, width = 0, height = 0): Texture | undefined {
    if (!node.isValid || !app.renderer) return undefined;
    const [w, h] = [width || node.width, height || node.height];
    const target = RenderTexture.create({ width: Math.floor(w * node.scaleX), height: Math.floor(h * node.scaleY) });
    const camera = ShaderUtil.cameraNode;
    camera.setPosition((0.5 - node.anchorX) * w, (0.5 - node.anchorY) * h);
    node.addChild(camera);
    const { active } = node;
    node.active = true;
    try {
      camera.getComponent(Camera)?.render(target);
    } catch (error) {
      log('截图失败', error);
      throw error;
    } finally {
      camera.destroy();
      node.active = active;
    }
    return target;
  },

  /** Red, green, blue and alpha of each pixel, row by row from the top. */
  getPixels(texture: Texture): Uint8ClampedArray {
    const pixels = app.renderer?.extract.pixels(texture).pixels ?? new Uint8ClampedArray();
    // The renderer returns colours multiplied by their alpha.
    for (let i = 0; i < pixels.length; i++) {
      const alpha = pixels[i | 3] as number;
      if (alpha > 0 && i % 4 < 3) pixels[i] = ((pixels[i] as number) * 255) / alpha;
    }
    return pixels;
  },

  savePicFile,

  /** Removes the effect around a node. */
  unWrap(node: GameNode): void {
    node.getChild(ShaderUtil.nodeName)?.destroy();
  },

  /** Distance field of the visible part of a texture, as a texture and as bytes. */
  RenderSDF(texture: Texture, radius?: number, cutoff?: number): { texture: Texture; alpha: Uint8ClampedArray } {
    const { width, height } = texture;
    const pixels = ShaderUtil.getPixels(texture);
    const alpha = distanceField(
      Uint8Array.from({ length: width * height }, (_, i) => pixels[i * 4 + 3] as number),
      width,
      height,
      radius,
      cutoff,
    );
    const resource = Uint8Array.from({ length: width * height * 4 }, (_, i) => (i % 4 === 3 ? (alpha[i >> 2] as number) : 255));
    return { texture: new TextureClass({ source: new BufferImageSource({ resource, width, height }) }), alpha };
  },
};
