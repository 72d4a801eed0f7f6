import { int, intRows, ints, ref, refs, table } from './columns';

/**
 * One row for each area line of a stage; the server sends them, the client reads them in its local-data mode.
 *
 * - a level has a boss, the last one on its last line: only its death makes the finish door
 * - lines run from 1 without gaps; the level is as long as the number of rows
 * - on a line with MinorConfig every MinorPoolConfig entry is placed as often as its weight: use one of the two
 * - stage 1 must be winnable by a beginner: no pause button before the first win
 */
export const Area = table(
  'Area',
  {
    Id: int,
    /** Stage row id (Stage.Id, not the stage number). */
    Stage: ref('Stage'),
    /** Line number, from 1. */
    Area: int,
    /** Prop rows placed on the line. */
    PropId: refs('Prop'),
    /** One count range for each PropId, [min, max] or [n]. */
    PropNum: intRows,
    /** EventPool row; 0 = no doors. */
    EventPool: ref('EventPool'),
    /** MonsterGroup rows, one is drawn; 0 = none. */
    MonsterGroupId: refs('MonsterGroup'),
    /** Pairs [Monster row, number] added to the pool and spread over the line. */
    MinorConfig: intRows,
    /** MonsterPool row; 0 = none. */
    MinorPoolConfig: ref('MonsterPool'),
    /** Number of single monsters spread over the line. */
    MinorNumConfig: int,
    /** Attack factor of the line, 1/10000; 0 = 10000. */
    AreaMinorAtkCF: int,
    /** Life factor of the line, 1/10000; 0 = 10000. */
    AreaMinorHpCF: int,
    /** 0 normal, 1 STG, 2 stop until the field is clear. */
    Mode: int,
    /** [Monster row, attack factor, life factor]; empty = no boss; sent as BossConf. */
    BossConfig: ints,
    /** MonsterSkill rows of the boss's drops. */
    DeadDrop: refs('MonsterSkill'),
  },
  [],
);
