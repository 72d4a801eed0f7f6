/** Measures of the map. The table GlobalConfig and each battle's start set some of them anew. */
export const MapConfig = {
  /** Units a second. */
  BgMoveSpeed: 250,
  /** Added by doors that the hero went through. */
  BgMoveSpeedDoorAdd: 0,
  SingleBgHeight: 1000,
  MonsterStartPosY: 0,
  /** Before the first row. */
  EntryHeight: 100,
  /** Rows of a line. */
  MonsterIntervalCount: 10,
  SingleMonsterHeight: 50,
  SingleMonsterWidth: 90,
  /** Cells of a row. */
  OneLineMonsterCount: 6,
  /** Rows are filled at random columns. */
  RandLine: false,
  FirstRowPosX: -350,
  /** Units of way for one unit that the player reads. */
  MapProgressRate: 57,
  /** Lines of the level. */
  FinallyLineCount: 58,
  /** Rows that a big row of monsters takes. */
  BigLineCount: 1,
  /** Rows of a gate. */
  EventLineCount: 5,
};
