import { int, ints, ref, table, text } from './columns';

/**
 * One row for each buff that hero skills put on monsters.
 *
 * - 1007 paralysis, 1009 without visual, 1011 blizzard
 * - column names equal members of E_BuffAttributeType and are part of the contract
 */
export const Buff = table(
  'Buff',
  {
    Id: int,
    /** Name in texts. */
    Name: text,
    /** 1 weaker defence, 2 damage over time, 3 mark, 4 stun, 5 hit lock, 6 look only, 7 hit-back. */
    Type: int,
    /** Second application: 1 refreshes, 2 replaces. */
    Status: int,
    /** Ms. */
    Duration: int,
    /** Ms of stun. */
    Dizzy: int,
    /** Carried, without effect on monsters. */
    CDCF: int,
    /** Defence change per layer, 1/10000. */
    Defense: int,
    /** Damage factor, 1/10000. */
    DmgCF: int,
    /** Element. */
    DmgType: int,
    /** 3 = share of full life. */
    HurtMode: int,
    /** Ms between ticks. */
    DmgInterval: int,
    /** Monster types whose tick is capped. */
    DmgLimitType: ints,
    /** Cap, 1/10000. */
    DmgLimit: int,
    /** Marks per hit. */
    LayerNum: int,
    /** Layer cap or mark threshold. */
    MaxLayerNum: int,
    /** Skill added or fired; 0 = none. */
    CoreBulletId: int,
    /** Hit-back chance, 1/10000. */
    Rate: int,
    /** Effect row of the visual. */
    PrefabUrl: ref('Effect'),
  },
  [],
);
