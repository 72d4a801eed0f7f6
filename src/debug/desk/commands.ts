// Functions without a button, for the browser's console.
import { ServerTest } from '../mock/ServerTest';

// Live pictures of the scene and of a node: `node.addComponent(desk.Target).target = other`.
export { Core, UpdateMode } from '../../battle/effect/FBONodeComponent';
export { Target } from '../../battle/effect/FBONodeTargetComponent';
// Skeletons loaded in batches, and prefabs shown over the scene: `desk.UIManager.showUI('LvBar')`.
export { SpineManager } from '../../battle/manager/SpineManager';
export { UIManager } from '../../battle/manager/UIManager';
// Pictures of nodes (`desk.ShaderUtil.snap(node)`), their colours, and materials of the table "Material".
export { Color, Material, Shader, ShaderUtil } from '../../framework';
// Overlaps of a rectangle with other shapes: `desk.RectIntersectionFactory[3](rectangle, circle)`.
export { RectIntersectionFactory } from '../../game2/skill/shapeTests';

/** Answer of the mock server. */
export function ask(id: string | number, body?: object): object | undefined {
  let answer: object | undefined;
  ServerTest.I.request(id, body, (sent) => {
    answer = sent;
  });
  return answer;
}

export * from './genMsgCode';
export * from './gifts';
export * from './reports';
export * from './swarm';
export * from './tallies';
