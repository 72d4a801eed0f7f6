import { int, pairs, ref, server, table, text } from './columns';

/**
 * One row for each main-line task.
 *
 * - the server offers the tasks one after another in ascending Id
 */
export const GuideTask = table(
  'GuideTask',
  {
    Id: int,
    /** Text of the task strip, completed with progress and target. */
    Name: text,
    /** TaskTypeDesc row, an E_TaskType value. */
    TaskType: ref('TaskTypeDesc'),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Name: '通过第1关', TaskType: 7, Value: 1, Reward: [[2, 50]] },
    {
      Id: 2,
      Name: '通过第2关',
      TaskType: 7,
      Value: 2,
      Reward: [
        [2, 50],
        [1, 2000],
      ],
    },
    { Id: 3, Name: '强化3次装备', TaskType: 23, Value: 3, Reward: [[2, 50]] },
    { Id: 4, Name: '击败200只怪物', TaskType: 9, Value: 200, Reward: [[1, 3000]] },
    {
      Id: 5,
      Name: '通过第3关',
      TaskType: 7,
      Value: 3,
      Reward: [
        [2, 60],
        [25, 1],
      ],
    },
    { Id: 6, Name: '开启1次普通宝箱', TaskType: 6, Value: 1, Reward: [[2, 60]] },
    {
      Id: 7,
      Name: '通过第4关',
      TaskType: 7,
      Value: 4,
      Reward: [
        [2, 60],
        [1, 4000],
      ],
    },
    { Id: 8, Name: '提升1次核心', TaskType: 16, Value: 1, Reward: [[2, 60]] },
    {
      Id: 9,
      Name: '通过第5关',
      TaskType: 7,
      Value: 5,
      Reward: [
        [2, 80],
        [25, 1],
      ],
    },
    { Id: 10, Name: '提升5次天赋', TaskType: 14, Value: 5, Reward: [[1, 5000]] },
    { Id: 11, Name: '账号达到5级', TaskType: 1, Value: 5, Reward: [[2, 80]] },
    {
      Id: 12,
      Name: '通过第7关',
      TaskType: 7,
      Value: 7,
      Reward: [
        [2, 100],
        [26, 1],
      ],
    },
    { Id: 13, Name: '击败1000只怪物', TaskType: 9, Value: 1000, Reward: [[1, 8000]] },
    {
      Id: 14,
      Name: '通过第10关',
      TaskType: 7,
      Value: 10,
      Reward: [
        [2, 100],
        [26, 1],
      ],
    },
    { Id: 15, Name: '通过第15关', TaskType: 7, Value: 15, Reward: [[2, 150]] },
    {
      Id: 16,
      Name: '通过第20关',
      TaskType: 7,
      Value: 20,
      Reward: [
        [2, 200],
        [26, 2],
      ],
    },
    { Id: 17, Name: '通过第30关', TaskType: 7, Value: 30, Reward: [[2, 300]] },
    { Id: 18, Name: '通过第40关', TaskType: 7, Value: 40, Reward: [[2, 300]] },
    { Id: 19, Name: '通过第50关', TaskType: 7, Value: 50, Reward: [[2, 300]] },
    { Id: 20, Name: '通过第60关', TaskType: 7, Value: 60, Reward: [[2, 500]] },
  ],
);
