// Functions without a button, for the browser's console.
import { ServerTest } from '../mock/ServerTest';

// The running battle's data.
export { GameData } from '../../battle/data/GameData';
// Positions of nodes: `desk.convertPos(into, from)`.
export * from '../../battle/manager/positions';
// Prefabs shown over the scene: `desk.UIManager.showUI('LvBar')`.
export { UIManager } from '../../battle/manager/UIManager';
// The updater of apps, for the running game.
export { HotUpdate2 } from '../../boot/HotUpdate2';
// All of the framework, also what no screen needs at present: `desk.f.ShaderUtil.snap(node)`, `desk.f.Str.num2money(12345)`.
export { f } from '../../framework';
// Overlaps of a rectangle with other shapes: `desk.RectIntersectionFactory[3](rectangle, circle)`.
export { RectIntersectionFactory } from '../../game2/skill/shapeTests';
// Helpers of the features.
export { AttrUtil } from '../../modules/Hero/AttrUtil';
export { ItemUtil } from '../../modules/Item/ItemUtil';
export { AnimUtil } from '../../modules/shared/AnimUtil';
export * from '../../modules/shared/entryText';
export { MathUtil } from '../../modules/shared/MathUtil';
export { RemoteUtil } from '../../modules/shared/RemoteUtil';
export * from '../../modules/shared/richText';
export * as network from '../../network';
// Live pictures of the scene and of a node: `node.addComponent(desk.Target).target = other`.
export { Core, UpdateMode } from '../console/FBONodeComponent';
export { Target } from '../console/FBONodeTargetComponent';
// Skeletons loaded in batches.
export { SpineManager } from '../console/SpineManager';

/** Answer of the mock server. */
export function ask(id: string | number, body?: object): object | undefined {
  let answer: object | undefined;
  ServerTest.I.request(id, body, (sent) => {
    answer = sent;
  });
  return answer;
}

export * from './battle';
export * from './genMsgCode';
export * from './gifts';
export * from './reports';
export * from './swarm';
export * from './tallies';
