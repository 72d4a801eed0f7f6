const ids = {
  tree: '4e1f0c52-7a39-4b8e-9d16-52c8e07f3ab1',
  sequence: 'a9d3c7e4-0b65-4f12-8c7a-1e94b6d02f58',
  isLoaded: '1c7b52f0-96ad-4e83-b3d9-7f40a8c1e625',
  findNearPos: 'd05e8a13-4c2f-47b6-a1e8-93b7f6205cd4',
  walkToPos: '73f9b6d8-e15a-4d07-9b42-c6a01d8e3f97',
  wait: 'e8426a9f-3d7c-4105-86fb-0a5be9c7d213',
  findRandomPos: '5ab0d1c6-f782-4369-a4ce-28d67e9b10f3',
};

/** An action or a condition of this game, in the editor's format. */
const own = (name: string, category: string, description = '') => ({
  version: '0.3.0',
  scope: 'node',
  name,
  category,
  title: null,
  description,
  properties: {},
});

/** How heroes and pets stroll: walk to a position, rest, repeat. A behaviour tree editor can open this document. */
export const WanderTreeJson = {
  version: '0.3.0',
  scope: 'tree',
  id: ids.tree,
  title: 'wander',
  description: '',
  root: ids.sequence,
  properties: {},
  nodes: {
    [ids.sequence]: {
      id: ids.sequence,
      name: 'MemSequence',
      title: 'MemSequence',
      description: '',
      properties: {},
      display: { x: 0, y: -120 },
      children: [ids.isLoaded, ids.findNearPos, ids.walkToPos, ids.wait],
    },
    [ids.isLoaded]: {
      id: ids.isLoaded,
      name: 'isLoaded',
      title: 'isLoaded',
      description: '',
      properties: {},
      display: { x: -300, y: 0 },
    },
    [ids.findNearPos]: {
      id: ids.findNearPos,
      name: 'FindNearPos',
      title: 'FindNearPos',
      description: 'Find a Pos that can move to',
      properties: {},
      display: { x: -100, y: 0 },
    },
    [ids.walkToPos]: {
      id: ids.walkToPos,
      name: 'WalkToPos',
      title: 'WalkToPos',
      description: '',
      properties: {},
      display: { x: 100, y: 0 },
    },
    [ids.wait]: {
      id: ids.wait,
      name: 'Wait',
      title: 'Wait <milliseconds>ms',
      description: '',
      properties: { milliseconds: 5000 },
      display: { x: 300, y: 0 },
    },
    // Not connected to the tree. Kept for use in the editor.
    [ids.findRandomPos]: {
      id: ids.findRandomPos,
      name: 'FindRandomPos',
      title: 'FindRandomPos',
      description: '',
      properties: {},
      display: { x: -100, y: 120 },
    },
  },
  display: { camera_x: 0, camera_y: 0, camera_z: 1, x: 0, y: -240 },
  custom_nodes: [
    own('FindNearPos', 'action', 'Find a Pos that can move to'),
    own('WalkToPos', 'action'),
    own('FindRandomPos', 'action'),
    own('isLoaded', 'condition'),
  ],
};
