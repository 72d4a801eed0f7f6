import { type Component, currentScene, type GameNode, instantiate } from '../../engine';
import { game_bundle, log } from '../../framework';

/** Depths of the layers in a scene. */
export enum Z_ORDER {
  battle = 0,
  game = 100,
  page = 200,
  hub = 300,
  mask = 400,
  popUp = 500,
  notice = 600,
  alert = 700,
  guide = 1000,
}

export enum UI_TYPE {
  PAUSE = 'UIPause',
  WIN = 'UIWin2',
  FAIL = 'UIFail2',
  CHOOSE = 'UIChoose2',
}

/** Component of a screen that is told when the screen is shown or hidden. */
interface Screen extends Component {
  show?(...args: unknown[]): void;
  hide?(): void;
}

const screenOf = (node: GameNode): Screen | undefined =>
  node.components.find((component): component is Screen => 'show' in component || 'hide' in component);

const screens = new Map<string, GameNode>();
/** Names of screens that are not prefabs. */
const guiNames = new Set<string>();
let zOrder: number = Z_ORDER.game;

/** Screens that are prefabs below the scene's canvas. The one shown last lies on top. */
export const UIManager = {
  showUI(name: string, ...args: unknown[]): void {
    zOrder += 1;
    const node = screens.get(name);
    if (node?.isValid) place(node, args);
    else UIManager.loadUI(name, ...args);
  },

  loadUI(name: string, ...args: unknown[]): void {
    game_bundle.load(`prefab/ui/${name}`, 'prefab', (path) => {
      const node = instantiate(path);
      screens.set(name, node);
      place(node, args);
    });
  },

  /** With `isDestroy` the node also leaves the scene until the screen is shown again. */
  hideUI(name: string, isDestroy = false): void {
    const node = screens.get(name);
    if (!node) return;
    screenOf(node)?.hide?.();
    if (isDestroy) node.removeFromParent();
    zOrder -= 1;
  },

  showUIOnly(name: string, ...args: unknown[]): void {
    for (const other of screens.keys()) UIManager.hideUI(other);
    UIManager.showUI(name, ...args);
  },

  /** Forgets all screens. Their nodes are destroyed with the scene. */
  cleanUI(): void {
    for (const name of screens.keys()) log('cleanUI', name);
    screens.clear();
  },

  addGUI: (name: string): void => void guiNames.add(name),
  removeGUI: (name: string): void => void guiNames.delete(name),
  isGUI: (name: string): boolean => guiNames.has(name),
  guiLength: (): number => guiNames.size,
};

function place(node: GameNode, args: unknown[]): void {
  const canvas = currentScene()?.getChild('Canvas');
  if (canvas && node.parentNode !== canvas) canvas.addChild(node);
  node.depth = zOrder;
  screenOf(node)?.show?.(...args);
}
