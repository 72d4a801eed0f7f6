import { Canvas, GameNode, Label, registerScene, Sprite, SpriteFrame } from '../engine';
import { Texture } from '../engine/core/pixi';
import { LoadScene2 } from './LoadScene2';

const GROUND = 0x7fbe98;

/** Registers the scene that `main.ts` opens first. `main.ts` also passes what the scene loads. */
export function registerBootScene(parts: Pick<LoadScene2, 'loadScript' | 'loadScenes' | 'onEntered' | 'onFailed'>): void {
  registerScene('LoadScene2', () => {
    const scene = new GameNode();
    const canvas = new GameNode('Canvas');
    canvas.addComponent(Canvas);
    scene.addChild(canvas);

    const bg = new GameNode('bg');
    // Larger than any window, which may change its size meanwhile.
    bg.setSize(8000, 8000);
    bg.color = GROUND;
    const picture = bg.addComponent(Sprite);
    picture.sizeMode = 'custom';
    picture.spriteFrame = new SpriteFrame(Texture.WHITE);

    const version = new GameNode('lab_ver');
    version.setPosition(0, -600);
    version.opacity = 160;
    version.addComponent(Label).text = 'Ver:1.0.0';
    canvas.addChild(bg, version);

    Object.assign(canvas.addComponent(LoadScene2), parts);
    return scene;
  });
}
