/** Measures of the map. Some are set by the table GlobalConfig, and at the start of each battle. */
export const MapConfig = {
  /** Units a second. */
  BgMoveSpeed: 250,
  /** Speed added by doors. */
  BgMoveSpeedDoorAdd: 0,
  SingleBgHeight: 1000,
  MonsterStartPosY: 0,
  /** Distance before the first row. */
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
  /** Map units for one unit of the displayed distance. */
  MapProgressRate: 57,
  /** Lines of the level. */
  FinallyLineCount: 58,
  /** Rows that a big row of monsters takes. */
  BigLineCount: 1,
  /** Rows of a gate. */
  EventLineCount: 5,
};
