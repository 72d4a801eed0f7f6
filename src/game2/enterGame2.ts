import { Canvas, Component, GameNode, registerScene } from '../engine';
import { ResizeHandler, show } from '../framework';
import './control/Game2ScenarioCtrl';
import './view/UIGame2';
import './view/UITransitionView2';

/** Opens the battle's screen when the scene is loaded. */
class Game2Scene extends Component {
  override onLoad(): void {
    ResizeHandler.registerResizeHandler();
    show('UI_Game2');
  }
}

registerScene('game2', () => {
  const scene = new GameNode();
  const canvas = new GameNode('Canvas');
  canvas.addComponent(Canvas);
  canvas.addComponent(Game2Scene);
  scene.addChild(canvas);
  return scene;
});

/** Starts a run of the second battle mode. */
export const enterGame2 = (): void => show('UI_TransitionView2');
