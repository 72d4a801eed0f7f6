import { E_BuffAgain, E_BuffKind } from '../battleCodes';
import { code, int, ints, ref, signed, table, text } from './columns';
import { must } from './rules';

/**
 * One row for each buff that hero skills put on monsters.
 *
 * - 1007 paralysis, 1009 without visual, 1011 blizzard
 * - columns are named as in E_BuffAttributeType, because entries change them by these names
 */
export const Buff = table(
  'Buff',
  {
    Id: int,
    /** Name in texts. */
    Name: text,
    Type: code(E_BuffKind),
    /** What happens if the monster has the buff already. */
    Status: code(E_BuffAgain),
    /** Ms. */
    Duration: int,
    /** Ms of stun. */
    Dizzy: int,
    /** Without effect on monsters. */
    CDCF: int,
    /** Change of the defence for each layer, 1/10000. */
    Defense: signed(int),
    /** Damage factor, 1/10000. */
    DmgCF: int,
    DmgType: int,
    /** What lasting damage is a share of: 3 the monster's full hp, otherwise the hero's attack. */
    HurtMode: int,
    /** Ms between ticks. */
    DmgInterval: int,
    /** Monster types whose tick is capped. */
    DmgLimitType: ints,
    /** Cap for a share of the full hp: how much more than that share of the hero's attack, 1/10000. */
    DmgLimit: int,
    /** Marks per hit. */
    LayerNum: int,
    /** Layer cap or mark threshold. */
    MaxLayerNum: int,
    /** Skill added or fired; 0 = none. */
    CoreBulletId: ref('CoreBullet'),
    /** Hit-back chance, 1/10000. */
    Rate: int,
    /** Effect row of the visual. */
    PrefabUrl: ref('Effect'),
  },
  [
    {
      Id: 1001,
      Name: '燃烧',
      Type: 'Dot',
      Status: 'Replace',
      Duration: 3000,
      DmgCF: 2500,
      DmgType: 2,
      HurtMode: 1,
      DmgInterval: 500,
      PrefabUrl: 9201,
    },
    { Id: 1003, Name: '寒意', Type: 'HurtDeep', Status: 'Refresh', Duration: 4000, Defense: -500, MaxLayerNum: 5, PrefabUrl: 9202 },
    { Id: 1007, Name: '麻痹', Type: 'Stun', Duration: 1200, Dizzy: 1200, PrefabUrl: 9203 },
    { Id: 1009, Name: '剑痕', Type: 'Lock', Duration: 600 },
    {
      Id: 1011,
      Name: '冻伤',
      Type: 'Dot',
      Duration: 2000,
      DmgCF: 150,
      DmgType: 3,
      HurtMode: 3,
      DmgInterval: 500,
      DmgLimitType: [1, 2, 3],
      DmgLimit: 190000,
      PrefabUrl: 9204,
    },
    {
      Id: 1012,
      Name: '暗印',
      Type: 'Mark',
      Status: 'Refresh',
      Duration: 60000,
      LayerNum: 1,
      MaxLayerNum: 5,
      CoreBulletId: 7001013,
      PrefabUrl: 9205,
    },
    { Id: 1013, Name: '风印', Type: 'Look', Status: 'Replace', Duration: 5000, PrefabUrl: 9206 },
    { Id: 1014, Name: '带电', Type: 'HitBack', Duration: 5000, CoreBulletId: 3002011, Rate: 2500, PrefabUrl: 9207 },
  ],
);

must(Buff, 'Duration', 'a time', ({ Duration }) => Duration);
must(Buff, 'DmgInterval', 'a time between two hits of lasting damage', ({ Type, DmgInterval }) => Type !== E_BuffKind.Dot || DmgInterval);
